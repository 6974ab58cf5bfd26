/** A box on the screen. */
export interface Area {
  left: number
  top: number
  right: number
  bottom: number
}

const gap = 4

/** How far up a box has to move to be clear of all that is there already. */
export function liftOver(taken: readonly Area[], { left, top, right, bottom }: Area): number {
  const height = bottom - top
  let end = bottom
  const isInWay = (area: Area) =>
    area.left < right && area.right > left && area.top < end && area.bottom > end - height
  for (let way = taken.find(isInWay); way; way = taken.find(isInWay)) end = way.top - gap
  return bottom - end
}
