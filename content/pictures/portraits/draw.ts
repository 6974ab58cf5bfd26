import { type Picture, save, soft } from '../kit/canvas.ts'
import { medallion } from '../kit/medallion.ts'
import { gold, rose } from '../kit/palette.ts'
import { dollsFace } from '../props/dollsHead.ts'
import { wallsFace } from '../props/theWall.ts'
import { authorPortrait } from './author.ts'
import { bakerPortrait } from './baker.ts'
import { boyPortrait } from './boy.ts'
import { butlerPortrait } from './butler.ts'
import { countPortrait } from './count.ts'
import { cutIn } from './cutIn.ts'
import { dizoPortrait } from './dizo.ts'
import { dodePortrait } from './dode.ts'
import { dovoPortrait } from './dovo.ts'
import { durodPortrait } from './durod.ts'
import { fishwifePortrait } from './fishwife.ts'
import { floristPortrait } from './florist.ts'
import { gatepostPortrait } from './gatepost.ts'
import { grannyPortrait } from './granny.ts'
import { heartPortrait } from './heart.ts'
import { marigoldPortrait } from './marigold.ts'
import { flatten, saveModel } from './model.ts'
import { facesOf, moods, motions } from './moods.ts'
import type { Portrait } from './parts.ts'
import { pennyPortrait } from './penny.ts'
import { principalPortrait } from './principal.ts'
import { knittedRabbit } from './rabbit.ts'
import { sootPortrait } from './soot.ts'
import { suvikaPortrait } from './suvika.ts'
import { tabbyPortrait } from './tabby.ts'
import { teacherPortrait } from './teacher.ts'
import { otherSelfPortrait, tobrelPortrait } from './tobrel.ts'
import { volmiraPortrait } from './volmira.ts'
import { watchmanPortrait } from './watchman.ts'
import { yuroPortrait } from './yuro.ts'
import { nightmarePortrait, zozuzPortrait } from './zozuz.ts'

/** Folder names below "live2d/": the actors' aliases. */
export const people: Record<string, Portrait> = {
  tobrel: tobrelPortrait,
  zozuz: zozuzPortrait,
  granny: grannyPortrait,
  penny: pennyPortrait,
  tabby: tabbyPortrait,
  soot: sootPortrait,
  marigold: marigoldPortrait,
  author: authorPortrait,
  gatepost: gatepostPortrait,
  baker: bakerPortrait,
  boy: boyPortrait,
  fishwife: fishwifePortrait,
  florist: floristPortrait,
  teacher: teacherPortrait,
  volmira: volmiraPortrait,
  dizo: dizoPortrait,
  dode: dodePortrait,
  suvika: suvikaPortrait,
  yuro: yuroPortrait,
  dovo: dovoPortrait,
  principal: principalPortrait,
  durod: durodPortrait,
  heart: heartPortrait,
  herself: otherSelfPortrait,
  butler: butlerPortrait,
  dracula: countPortrait,
  watchman: watchmanPortrait,
  nightmare: nightmarePortrait,
}

const belowTheHead = ['body', 'scarf', 'load', 'collar']

/** The head alone, as bars and lists show it. */
const face = (portrait: Portrait, mood: string): Picture => {
  const parts = portrait.parts
    .filter(({ name }) => !belowTheHead.includes(name))
    .map(part => (part.parent === 'body' ? { ...part, parent: undefined } : part))
  const whole = flatten({ ...portrait, parts }, 0.36, facesOf(mood))
  return medallion(pen => {
    pen.drawImage(whole, 50 - 222 * 0.36, 104 - (portrait.above + 322) * 0.36 - 2)
  })
}

/** Penny behind her counter, seen from the waist up. The pictures end at the lower edge of the screen, or below it. */
const shopkeeper = { scale: 1.12, x: 80, y: 8, width: 660, height: 930, cut: 530 }
const shopkeeperMoods = {
  shop_normal: 'normal',
  shop_disable: 'startled',
  shop_coin_not_enough: 'sly',
  shop_normal2: 'sly',
  shop_coin_not_enough2: 'cross',
  shop_normal3: 'happy',
}

function atTheCounter(name: string, mood: string): Picture {
  const { scale, x, y, width, height, cut } = shopkeeper
  const whole = flatten(pennyPortrait, scale, facesOf(mood))
  return soft(width, name === 'shop_normal3' ? cut : height, pen => pen.drawImage(whole, x, y))
}

export async function drawPortraits(out: string): Promise<string[]> {
  const pictures: Record<string, Picture> = {
    'ui/map_player_face1': face(tobrelPortrait, 'normal'),
    'ui/map_player_face_danger1': face(tobrelPortrait, 'yawn'),
    'ui/map_player_face3': face(zozuzPortrait, 'normal'),
    'ui/map_player_face4': face(marigoldPortrait, 'normal'),
    'ui/map_player_face5': face(volmiraPortrait, 'normal'),
    'ui/map_player_face6': wallsFace(),
    'ui/map_player_face7': face(otherSelfPortrait, 'cross'),
    'ui/map_player_face8': face(durodPortrait, 'normal'),
    'ui/map_player_face9': face(butlerPortrait, 'normal'),
    'ui/map_player_face10': face(countPortrait, 'normal'),
    'ui/map_player_face11': face(nightmarePortrait, 'normal'),
    'ui/map_player_face15': face(heartPortrait, 'normal'),
    'ui/map_player_face12': dollsFace(),
    'ui/map_player_face13': face(dizoPortrait, 'happy'),
    'ui/map_player_face14': face(dizoPortrait, 'cross'),
    'ui/map_player_face16': face(dodePortrait, 'yawn'),
    'ui/map_player_face17': face(suvikaPortrait, 'normal'),
    'ui/map_player_face18': face(dovoPortrait, 'asleep'),
  }
  // the knitted rabbit can only be laid over still portraits
  for (const mood of Object.keys(moods)) {
    pictures[`artwork/tobrel/${mood}`] = flatten(tobrelPortrait, 1, facesOf(mood))
    pictures[`artwork/rabbit/${mood}`] = knittedRabbit(false)
  }
  for (const [name, mood] of Object.entries(shopkeeperMoods))
    pictures[`artwork/${name}`] = atTheCounter(name, mood)
  pictures['artwork/zxc1'] = cutIn(tobrelPortrait, rose, 'cross')
  pictures['artwork/zxc_zozuz'] = cutIn(zozuzPortrait, gold, 'sly')
  pictures['artwork/rabbit/extra'] = knittedRabbit(true)
  const files: string[] = []
  for (const [alias, portrait] of Object.entries(people))
    files.push(...(await saveModel(out, alias, portrait, 1, motions)))
  return [...files, ...(await save(out, pictures))]
}
