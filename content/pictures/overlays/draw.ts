import { save } from '../kit/canvas.ts'
import { adrift } from './adrift.ts'
import { air } from './air.ts'

/** Drawn at half the size they are shown, as all scenery is. */
export function drawOverlays(out: string): Promise<string[]> {
  const pictures = Object.entries({ ...air(), ...adrift() })
  return save(out, Object.fromEntries(pictures.map(([name, picture]) => [`overlays/${name}`, picture])))
}
