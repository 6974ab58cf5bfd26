import { mkdirSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { createOggEncoder } from 'wasm-media-encoders'

const BLOCK = 16384

let encoder: ReturnType<typeof createOggEncoder> | undefined

/** Writes one side or two as Ogg Vorbis; answers the name. */
export async function writeOgg(
  out: string,
  name: string,
  sides: Float32Array[],
  rate: number,
): Promise<string> {
  const ogg = await (encoder ??= createOggEncoder())
  ogg.configure({ sampleRate: rate, channels: sides.length as 1 | 2, vbrQuality: 3, oggSerialNo: 1 })
  const chunks: Uint8Array[] = []
  for (let from = 0; from < sides[0]!.length; from += BLOCK) {
    chunks.push(ogg.encode(sides.map(side => side.subarray(from, from + BLOCK)) as [Float32Array]).slice())
  }
  chunks.push(ogg.finalize().slice())
  const file = join(out, name)
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, Buffer.concat(chunks))
  return name
}
