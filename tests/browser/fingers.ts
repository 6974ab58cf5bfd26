/** Runs in the page: fingers on its screen, as many as wanted. */
const down = new Map<number, Touch>()

/** Places are those of the page. */
export function finger(
  type: 'touchstart' | 'touchmove' | 'touchend' | 'touchcancel',
  identifier: number,
  pageX: number,
  pageY: number,
): void {
  const touch = new Touch({ identifier, target: document.body, pageX, pageY })
  if (type === 'touchend' || type === 'touchcancel') down.delete(identifier)
  else down.set(identifier, touch)
  document.dispatchEvent(new TouchEvent(type, { touches: [...down.values()], changedTouches: [touch] }))
}
