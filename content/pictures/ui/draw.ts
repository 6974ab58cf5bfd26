import { GlobalFonts } from '@napi-rs/canvas'
import { numberFont } from '../../fonts/files.ts'
import { pictureNames } from '../../names/pictures.ts'
import { type Picture, save } from '../kit/canvas.ts'
import { achievements } from './achievements.ts'
import { buffIcons, things } from './icons.ts'
import { icons } from './itemIcons.ts'
import { draw, looks } from './looks.ts'
import { balloons, windowSkin } from './system.ts'

/** Plates, bars, buttons and marks: every picture of the interface that has a look of its own. */
export function drawInterface(out: string): Promise<string[]> {
  GlobalFonts.registerFromPath(numberFont, 'number')
  const pictures: Record<string, Picture> = {
    'system/Window': windowSkin(),
    'system/balloons': balloons(),
    ...achievements(),
  }
  const special: Record<string, Picture> = { icons: icons(), buff_icons: buffIcons(), ...things }
  for (const { path, width, height } of pictureNames) {
    const name = path.replace('ui/', '')
    if (!path.startsWith('ui/')) continue
    const picture = special[name] ?? (looks[name] && draw(looks[name], width, height))
    if (picture) pictures[path] = picture
  }
  return save(out, pictures)
}
