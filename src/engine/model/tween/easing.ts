import bezier from 'bezier-easing'

export type Easing = (x: number) => number

/** Timing curves by name. The motions of the game are tuned to these very numbers. */
export const easings = {
  easeOutQuart: bezier(0.165, 0.84, 0.44, 1),
  easeInQuart: bezier(0.895, 0.03, 0.685, 0.22),
  easeOutExpo: bezier(0.19, 1, 0.22, 1),
  easeInExpo: bezier(0.95, 0.05, 0.795, 0.035),
  easeOutQuad: bezier(0.25, 0.46, 0.45, 0.94),
  /** Draws back before it starts. */
  easeInQuad: bezier(0.6, -0.28, 0.735, 0.045),
  easeInBack: bezier(0.55, 0.085, 0.68, 0.53),
  easeOutBack: bezier(0.175, 0.885, 0.32, 1.275),
  easeOutBackCat: bezier(0.36, 1.25, 1, 1.78),
  easeOutCubic: bezier(0.33, 1, 0.68, 1),
  easeInCubic: bezier(0.55, 0.055, 0.675, 0.19),
  linear: (x: number) => x,
} satisfies Record<string, Easing>

export type EasingName = keyof typeof easings
