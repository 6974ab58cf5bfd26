/** Four bytes as the graphics card reads them, the first one lowest. Fractions are cut off. */
export function packBytes(a: number, b: number, c: number, d: number): number {
  return (((d & 255) << 24) | ((c & 255) << 16) | ((b & 255) << 8) | (a & 255)) >>> 0
}
