/** A box on the screen. */
export interface Area {
  left: number
  top: number
  right: number
  bottom: number
}

const gap = 4

/** A box that is given from some place, as it lies on the screen. */
export const areaAt = (x: number, y: number, { left, top, right, bottom }: Area): Area => ({
  left: x + left,
  top: y + top,
  right: x + right,
  bottom: y + bottom,
})

/** How far a box has to move up, or down, to be clear of all that is there already. */
export function wayClear(way: 'up' | 'down', taken: readonly Area[], box: Area): number {
  let shift = 0
  const isInWay = ({ left, top, right, bottom }: Area) =>
    left < box.right && right > box.left && top < box.bottom + shift && bottom > box.top + shift
  for (let area = taken.find(isInWay); area; area = taken.find(isInWay))
    shift = way === 'up' ? area.top - gap - box.bottom : area.bottom + gap - box.top
  return shift
}
