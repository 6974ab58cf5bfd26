/*
 * Paints the whole interface and hands it to save in one record, keyed by path. The looks are
 * functions that run here, while some other pictures arrive ready made.
 */
import { GlobalFonts } from '@napi-rs/canvas'
import { numberFont } from '../../fonts/files.ts'
import { type Picture, save } from '../kit/canvas.ts'
import { achievements } from './achievements.ts'
import { buffIcons, things } from './icons.ts'
import { icons } from './itemIcons.ts'
import { looks } from './looks.ts'
import { balloons, windowSkin } from './system.ts'

/** Plates, bars, buttons and marks: every picture of the interface that has a look of its own. */
export function drawInterface(out: string): Promise<string[]> {
  // Must come before the looks are painted: some of them write and measure text in the font called
  // number.
  GlobalFonts.registerFromPath(numberFont, 'number')
  const plates = Object.entries(looks).map(([name, paint]) => [name, paint()] as const)
  return save(out, {
    'system/Window': windowSkin(),
    'system/balloons': balloons(),
    ...achievements(),
    ...ofInterface({ icons: icons(), buff_icons: buffIcons(), ...things, ...Object.fromEntries(plates) }),
  })
}

const ofInterface = (pictures: Record<string, Picture>) =>
  Object.fromEntries(Object.entries(pictures).map(([name, picture]) => [`ui/${name}`, picture]))
