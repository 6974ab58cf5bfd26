/** A block of water or fire in a sheet of 16 columns: its first tile, its size, and where its next pictures stand. */
const block = { first: 11, width: 2, height: 1, columns: 16, frames: 8, stride: 16, duration: 160 }

/** Tiled's description of the block, for a tile set's file. */
export function tiledAnimation(): string {
  const lines: string[] = []
  for (let row = 0; row < block.height; row++)
    for (let column = 0; column < block.width; column++) {
      const id = block.first + column + block.columns * row
      lines.push(` <tile id="${id}">`, '  <animation>')
      for (let frame = 0; frame < block.frames; frame++)
        lines.push(`   <frame tileid="${id + block.stride * frame}" duration="${block.duration}"/>`)
      lines.push('  </animation>', ' </tile>')
    }
  return lines.map(line => `\r\n${line}`).join('')
}
