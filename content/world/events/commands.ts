import type { Game_BattleObject } from '../../../src/combatdata/Game_BattleObject.ts'
import type { SoundRecord } from '../../../src/engine/model/ports.ts'
import { Code, type Command, type Conditions, SettingsPlugin } from '../../../src/engine/model/records.ts'
import type { PictureChange } from '../../../src/engine/model/state/PictureState.ts'
import { fadeTypes } from '../../../src/map/fadeTypes.ts'
import type { CardName } from '../../../src/ui/guides/cards.ts'

/** One command, or several that belong together, such as a branch with what it holds, or what makes somebody of an event. */
export type Commands = readonly (Command | Commands | Kind)[]

const command = (code: Command['code'], ...parameters: unknown[]): Command => ({ code, parameters })

/** Characters that are no events of the map. */
export const who = { self: 0, tobrel: -1, zozuz: -2 } as const

type Colour = [red: number, green: number, blue: number, strength: number]
interface Sound {
  volume?: number
  pitch?: number
  pan?: number
}

export const sound = (name: string, { volume = 90, pitch = 100, pan = 0 }: Sound = {}): SoundRecord => ({
  name,
  volume,
  pitch,
  pan,
})

// what is said and remembered
export const story = (id: number) => command('story', id)
export const common = (id: number) => command('common', id)
export const setSwitch = (id: number, on: boolean) => command('switch', id, on)
export const setOwnSwitch = (letter: 'A' | 'B' | 'C' | 'D', on: boolean) => command('selfSwitch', letter, on)
export const setVariable = (id: number, value: number) => command('variable', id, value)
export const script = (text: string) => command('script', text)

/** Into the album on the title screen; each picture is an entry of `src/persist/settings/collections.ts`. */
export const remember = (name: string) => script(`ConfigManager.unlockCG('${name}')`)

// what the player is taught. `text` is a key of `texts/ui.tsv`, in which "#jump#" shows what Jump is on
/** At the lower edge, until the player presses one of the keys that it shows; or, with `doneBy`, does just that. */
export const tip = (text: string, doneBy?: 'talk' | 'interact') =>
  script(`$gameSystem.setupSoftGuide('${doneBy ? `~${doneBy}~` : ''}${text}')`)
type Arrow = 'up' | 'down' | 'left' | 'right'
/** Beside a character, until `hint(who, '')` takes it away. `arrow`: its way to the character; `away`: pixels more. */
export const hint = (id: number, text: string, arrow: Arrow = 'up', away = 0) =>
  character(id, text ? `setFloatingGuide('${text}', '${arrow}', ${away})` : 'clearFloatingGuide()')
/** A few words that rise over the heroine's head. */
export const remark = (text: string) => script(`$gamePlayer.addPlayerFloatingTips('${text}')`)
/** Over the whole screen, until any key is pressed: one of `src/ui/guides/cards.ts`. */
export const card = (name: CardName) => script(`$gameSystem.setHardGuide('${name}')`)

export const addTask = (id: number) => script(`$gamePlayer.actor().addTask(${id})`)
/** Pays for it, and gives the next one. */
export const completeTask = (id: number) => script(`$gamePlayer.actor().completeTask(${id})`)

// what she gets and buys
export type Find =
  | { coins: number }
  | { type: 'bell' | 'joycoin' | 'skillst' }
  | { type: 'hpst'; num: 2 | 3 }
  | { type: 'consumables' | 'weapons' | 'stones' | 'ornaments'; idx: number }
const utils = (name: string, values: Record<string, string> = {}) =>
  command(Code.plugin, 'KOV.Utils', name, '', values)
/** Practice beads lie about in strings of so many. */
const beads = 5
/** Turns on the event's own switch A: the map of the world counts by it. */
export const give = (find: Find): Commands => {
  if ('coins' in find) return [utils('add_coin', { num: `${find.coins}` })]
  const { type, ...more } = find
  return [utils('addItem', { type, ...texts(type === 'skillst' ? { num: beads } : more) })]
}
export const openShop = () => utils('shop')
export const openScene = (name: 'Scene_SkillSt' | 'Scene_Transport') => script(`SceneManager.push(${name})`)
export const openSaves = () => command(Code.openSaveScreen)

// the course of a list
export const wait = (steps: number) => command('wait', steps)
/** After a talk, until the portraits have left the picture that is told of next. */
export const portraitsLeave = wait(20)
export const closingWords = (id: number): Commands => [portraitsLeave, story(id)]
/** After `give`, until each find has been shown: a talk that had begun by then would lose a portrait. */
export const findsSeen = wait(5)
export const when = (condition: Conditions | string, then: Commands, otherwise?: Commands): Commands => [
  command('if', condition),
  then,
  otherwise ? [command('else'), otherwise] : [],
  command('end'),
]
export const repeat = (list: Commands): Commands => [command('loop'), list, command('end')]

// people and places
export const transfer = (map: number, x: number, y: number, facing?: 'left' | 'right', fade = 0) =>
  command('transfer', map, x, y, facing ? { left: 4, right: 6 }[facing] : 0, fade)
/** How the next transfer looks: one of `src/map/fadeTypes.ts`. */
export const fadeBy = (type: keyof typeof fadeTypes) =>
  script(`$gamePlayer.reserveTransferFade(${fadeTypes[type]})`)
export const balloon = (character: number, icon: 1 | 3 | 5 | 7 | 10, waits = false) =>
  command('balloon', character, icon, waits)
export const effect = (character: number, id: number, waits = false) =>
  command('effect', character, id, waits)
const character = (id: number, does: string) => script(`this.findEventById(${id}).${does}`)
export const turn = (id: number, to: 'left' | 'right') =>
  character(id, `setDirection(${{ left: 4, right: 6 }[to]})`)
export const looksAt = (one: number, other: number) =>
  character(one, `setDirection(this.findEventById(${other}).px > this.findEventById(${one}).px ? 6 : 4)`)
export const show = (id: number, image: string) => character(id, `setImage('${image}', 0)`)
export const erase = () => command('erase')

// the screen; a last `true` waits until it is done
export const picture = (number: number, name: string, x: number, y: number, opacity = 255, scale = 100) =>
  command(Code.showPicture, number, name, x, y, 1, scale, opacity, 0)
export const movePicture = (number: number, change: PictureChange, steps: number, waits = false) =>
  command('movePicture', number, change, steps, waits)
export const removePicture = (number: number) => command('removePicture', number)
export const tone = (colour: Colour, steps: number, waits = false) => command('tone', colour, steps, waits)
export const fadeOut = (steps: number, waits = false) => command('fadeOut', steps, waits)
export const fadeIn = (steps: number, waits = false) => command('fadeIn', steps, waits)
export const flash = (colour: Colour, steps: number, waits = false) => command('flash', colour, steps, waits)
export const shake = (power: number, speed: number, steps: number, waits = false) =>
  command('shake', power, speed, steps, waits)

// sound
export const music = (name: string, more?: Sound) => command(Code.playMusic, sound(name, more))
export const playSound = (name: string, more?: Sound) => command(Code.playSound, sound(name, more))
export const jingle = (name: string, more?: Sound) => command('me', sound(name, more))
export const fadeMusic = (seconds: number) => command('fadeBgm', seconds)

interface Range {
  /** Text key of the prompt; without one no key starts the event. */
  tips?: string
  se?: string
  /** Reach beyond the body, in tiles. */
  left?: number
  top?: number
  right?: number
  bottom?: number
  /** Started by Down instead of Up. */
  down?: boolean
}

/** How near she must come. Read when the page is set up; does nothing in its place of the list. */
export const range = ({ tips = '', se = '', left = 0.5, top = 0.5, right = 0.5, bottom = 0, down }: Range) =>
  command(Code.plugin, SettingsPlugin.trigger, 'range', '', {
    l: `${left}`,
    t: `${top}`,
    r: `${right}`,
    b: `${bottom}`,
    tips,
    se,
    ...(down && { dir: 'true' }),
  })

/** A hint beside the event as long as the page lasts. Read when the page is set up. */
export const pageHint = (text: string, arrow: Arrow = 'up') =>
  command(Code.plugin, SettingsPlugin.trigger, 'floating_guide', '', { message: text, dir: arrow })

/** Drawn before whoever is lower; people have 3. */
export const depth = (z: number) =>
  command(Code.plugin, SettingsPlugin.trigger, 'setTemporaryScreenZ', '', { z: `${z}` })
/** This effect shows on it for as long as the page lasts. */
export const wears = (effectId: number) =>
  command(Code.plugin, SettingsPlugin.trigger, 'effect', '', {
    effectId: `${effectId}`,
    physicsPosition: 'true',
  })
/** Its picture is added to what lies behind it. */
export const shines = () =>
  command(Code.plugin, SettingsPlugin.trigger, 'setBlendMode', '', { blendMode: '1' })

/** Another of the settings in `src/map/triggers/triggerSettings.ts` that need no numbers. */
export const trigger = (name: 'enableExecuteAfterDeath') =>
  command(Code.plugin, SettingsPlugin.trigger, name, '', {})

const behaviorSetting = (name: string, values: Record<string, string>) =>
  command(Code.plugin, SettingsPlugin.behavior, name, '', values)
const texts = (values: Record<string, number | boolean>) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, `${value}`]))

export interface Body {
  /** Never pushed. */
  fix?: boolean
  /** Comes down to the floor from where it is placed, up to a tile. */
  smoothfloor?: boolean
  /** Stays in the air where it is placed. */
  skipSmoothfloor?: boolean
  /** To the left unless said. */
  facing?: 'left' | 'right'
}

/** Hangs there, or flies; everybody else stands on the floor under their tile. */
export const inAir: Body = { skipSmoothfloor: true }
export const fixed: Body = { fix: true, ...inAir }

/** A kind of enemy or thing: the tables of `kinds/` give each a name. First of the settings of its page. */
export interface Kind {
  behavior: number
  template: number
  body: Body
  /** What all of them have besides. */
  settings: Commands
  /** For who looks as the page says: nearly all others know by themselves how they look. */
  image?: string
}

/** Makes a body of the event, with a behaviour and the template of its size and speed. Maps say it by a name of `kinds/`. */
export const behaves = (type: number, battleObject: number, { facing, ...body }: Body = {}) =>
  behaviorSetting('ai', texts({ type, battleObject, ...body, ...(facing === 'right' && { direction: 6 }) }))

/** Whoever touches it is struck, as long as it lives. */
export const hurts = (damage: number) =>
  behaviorSetting('terrain_damage', texts({ damage, staggerTime: 35, alive: true }))

/** For who has no look of its own: its template has nothing to say of that. */
export const looksLike = (characterName: string) =>
  behaviorSetting('setImage', { characterName, frameStart: '0', frameEnd: '0' })

/** So many pixels beside its tile. */
export const moved = (ox: number, oy = 0) => behaviorSetting('eventOffset', texts({ ox, oy }))

/** Its body is the shape with this `id` on the Tiled map, and it stands where that is drawn. */
export const drawnShape = (id: number) => behaviorSetting('attach_vertices', texts({ verticesId: id }))

/** In pixels of the map. `near`: as good as there; who walks needs a step's length of it. */
export const path = (...points: [x: number, y: number, near?: number][]) =>
  behaviorSetting(
    'setPath',
    texts(
      Object.fromEntries(
        points.flatMap(([x, y, near = 0], i) => [
          [`x${i + 1}`, x],
          [`y${i + 1}`, y],
          [`smooth${i + 1}`, near],
        ]),
      ),
    ),
  )

/** Another value than the template's. */
export const numbers = (name: keyof Game_BattleObject, para: number | number[] | boolean | string) =>
  behaviorSetting('setBattleObjectPara', { name, para: JSON.stringify(para) })

/** What it drops when it breaks: so many coins, each worth so much. */
export const drops = (count: number, num: number) =>
  behaviorSetting('setBattleObjectPara', { name: 'coin', para: JSON.stringify([{ num, count }]) })

export interface Lamp {
  /** Pixels. */
  radius: number
  night?: boolean
  /** Steps of one swing of the radius, and how far it swings. */
  cycle?: number
  swing?: number
  /** Before everything else, not only behind people. */
  upper?: boolean
  /** Less on snow, which would lose its drawing. */
  glow?: number
}

/** Takes the darkness away around the event, and adds a warm glow. */
export const lamp = ({
  radius,
  night = false,
  cycle = 0,
  swing = 0,
  upper = false,
  glow = 1,
}: Lamp): Commands => {
  const light = (type: number, [r, g, b]: [number, number, number], reach: number) =>
    behaviorSetting(
      'setLight',
      texts({
        type,
        r,
        g,
        b,
        radius: reach,
        night,
        upper,
        animationCycle: cycle,
        animationRadius: swing,
        animationCycleOffset: 0,
      }),
    )
  return [
    light(0, [1, 1, 1], radius),
    light(1, [0.35 * glow, 0.25 * glow, 0.13 * glow], Math.round(radius * 0.8)),
  ]
}
