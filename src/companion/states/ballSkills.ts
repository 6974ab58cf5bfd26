/** Corners of a box in pixels from her middle; to the right and down is more. */
type Box = readonly [left: number, top: number, right: number, bottom: number]

export interface BallBlow {
  skill: string
  /** Whoever or whatever is in it gets the blow. */
  box: Box
  needsGround?: true
  /** She doesn't turn to it. */
  keepsFacing?: true
  /** Only while the ball flies away from her. */
  whileItLeaves?: true
}

/** With the ball on her side, and with the heroine near when it isn't. The first that reaches counts. */
export const ballBlows: Readonly<Record<'ball' | 'heroine', readonly BallBlow[]>> = {
  ball: [
    { skill: 'vozi_fan_down_hard', box: [-170, 0, 70, 110], keepsFacing: true },
    { skill: 'vozi_fan_normal_hard', box: [-210, -100, 0, -50] },
    { skill: 'vozi_pan_jump_attack_hard', box: [-320, -180, -180, -100], needsGround: true },
    { skill: 'vozi_fan_dash_hard', box: [0, -90, 1200, 90] },
    { skill: 'vozi_zxc_hard', box: [-220, -500, -40, 0], needsGround: true, keepsFacing: true },
    { skill: 'vozi_fan_dash_hard', box: [-400, -140, 0, 0] },
    { skill: 'vozi_zxc_next', box: [-170, 200, 40, 1000], keepsFacing: true },
  ],
  heroine: [
    { skill: 'vozi_pan_attack', box: [-100, -40, 100, 40], needsGround: true, whileItLeaves: true },
    { skill: 'vozi_pan_jump_attack_hard', box: [-150, -160, 150, 0], needsGround: true },
    { skill: 'vozi_fan_down_hard', box: [-120, 0, 120, 110], keepsFacing: true },
    { skill: 'vozi_fan_normal_hard', box: [-170, -140, 170, -60] },
  ],
}

/** She strikes these on the spot. */
export const strokesOnTheSpot: readonly string[] = ['vozi_fan_normal', 'vozi_fan_dash'].flatMap(skill => [
  skill,
  `${skill}_easy`,
  `${skill}_hard`,
])
