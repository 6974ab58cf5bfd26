type Channels = readonly number[]

/** -255 to 255 for each channel: where the tone leaves one alone, the flash shows. Grey has no effect. */
export function screenColour(tone: Channels, flash: Channels, out: number[]): void {
  for (let i = 0; i < 3; i++) out[i] = Math.trunc(tone[i] || Math.round((flash[i]! * flash[3]!) / 255))
}

/** What is added to the picture. */
export function addedColour([r = 0, g = 0, b = 0]: Channels): number {
  return pack(Math.max(r, 0), Math.max(g, 0), Math.max(b, 0))
}

/** What the picture is multiplied with. */
export function multipliedColour([r = 0, g = 0, b = 0]: Channels): number {
  return pack(255 + Math.min(r, 0), 255 + Math.min(g, 0), 255 + Math.min(b, 0))
}

function pack(r: number, g: number, b: number): number {
  return r * 65536 + g * 256 + b
}
