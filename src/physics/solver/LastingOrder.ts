/** Sorts things whose keys hardly change from step to step: the last order is almost right, and no garbage is left. */
export class LastingOrder {
  private count = 0
  /** By the index of the thing; whoever sorts fills it first. */
  keys = new Float64Array(64)
  private places = new Int32Array(64)

  makeRoom(count: number): void {
    if (count <= this.keys.length) return
    this.keys = new Float64Array(2 * count)
    this.places = new Int32Array(2 * count)
    this.count = 0
  }

  /** The indices of so many things, the smallest key first; equal keys keep the order of the indices. */
  sort(count: number): Int32Array {
    const { keys, places } = this
    if (count !== this.count) for (let i = 0; i < count; i++) places[i] = i
    this.count = count
    for (let i = 1; i < count; i++) {
      const index = places[i]!
      const key = keys[index]!
      let place = i
      for (; place > 0; place--) {
        const before = places[place - 1]!
        if (keys[before]! < key || (keys[before] === key && before < index)) break
        places[place] = before
      }
      places[place] = index
    }
    return places
  }
}
