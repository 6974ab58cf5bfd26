import { switches } from '../switches.ts'
import { type Commands, type Kind, lamp, moved, numbers, path, script, wait } from './commands.ts'
import * as enemies from './kinds/enemies.ts'
import { catCrabsBody, driedFish } from './kinds/parts.ts'
import * as things from './kinds/things.ts'
import { type EventSource, event, page } from './records.ts'

// Bay 2 of the test range: everybody and everything that has a name in the tables, one at a time.

type Named<Table> = Extract<keyof Table, string>
export type GuestName = Named<typeof enemies> | Named<typeof things>

/** The variable that says who is there, by number; 0 is nobody. */
export const guest = 403
export const guestId = 10
const fishId = 32
const crabsBodyId = 33

const kinds: Record<GuestName, Kind> = { ...enemies, ...things }
/** Whoever is new is to be tried first. */
const newestFirst = <Name extends GuestName>(table: Record<Name, Kind>) =>
  (Object.keys(table) as Name[]).sort((a, b) => table[b].behavior - table[a].behavior)

export const everyEnemy: GuestName[] = newestFirst(enemies)
export const everyThing: GuestName[] = newestFirst(things)
const everybody = [...everyEnemy, ...everyThing]
export const guestNumber = (name: GuestName): number => 1 + everybody.indexOf(name)

const up = (pixels: number) => moved(0, -pixels)

/** Where some of them have to be, and what they have to know. */
const here: Partial<Record<GuestName, Commands>> = {
  calicoCat: [numbers('factorA', fishId)],
  catCrab: [numbers('factorA', crabsBodyId)],
  pathogen: [up(40)],
  contaminant: [up(479)],

  lift: [path([1296, 1000], [1296, 700])],
  tallLift: [path([1296, 1150], [1296, 850])],
  trackBoard: [up(40), path([200, -300], [0, 0])],
  smokingBoard: [up(150)],
  bouncyCloud: [up(150)],
  toggleCloud: [up(150)],
  setOffCloud: [up(150), numbers('factorB', [0, -2, 0, 400])],
  gravityZone: [numbers('factorB', [-0.24, -8])],
  gasVent: [numbers('factorB', [80, 22, 0])],
  waterVent: [numbers('factorB', [400, 5, 0, 90, 442])],
  fallingBoulder: [up(400)],
  stoneSpike: [up(400), numbers('factorA', 200)],
  thrustingSpike: [numbers('factorA', 2), numbers('factorB', [0, 1])],
  nailBoard: [up(400), numbers('factorB', [90])],
  shuttlingUrchin: [up(150), numbers('factorB', [300, 3])],
  droppingUrchin: [up(444)],
  dashingUrchin: [up(60)],
  stickyFloor: [moved(0, 19)],
  mine: [],
  lava: [],
  liveWire: [],
  rayGenerator: [up(60), numbers('factorB', [-1, 0])],
  floatingShell: [up(200), numbers('factorB', [60, 1])],
  floatingBucket: [up(200), numbers('factorB', [60, 1])],
  sealedSlab: [up(100)],
  roundStone: [up(300)],
  gravityStaff: [],
  // any nearer, and it has flown
  sittingCrow: [moved(150)],
  firefly: [numbers('factorB', [-150, -300, 150, -50]), lamp({ radius: 70, upper: true })],
  stroller: [numbers('factorB', [0, 1]), path([1200, 960, 24], [1392, 960, 24])],
}

/** All others hang if they are made for it, or stand on the floor. */
const usually = ({ body }: Kind) => (body.skipSmoothfloor && !body.fix ? [up(200)] : [])

/** Of several pages the last that may is taken. */
export const guestPages = everybody.map(name =>
  page({ when: { variable: [guest, guestNumber(name)] } }, [kinds[name], here[name] ?? usually(kinds[name])]),
)

/** There with this guest alone. */
const beside = (of: GuestName, name: string, x: number, y: number, kind: Kind): EventSource => {
  const number = guestNumber(of)
  return event(
    name,
    [x, y],
    page({}),
    page({ when: { variable: [guest, number] } }, [kind]),
    page({ when: { variable: [guest, number + 1] } }),
  )
}

const eyes = [enemies.bigEye.template, enemies.smallEye.template]
const hangers = [
  ...eyes,
  enemies.groundhog.template,
  enemies.contaminant.template,
  things.droppingUrchin.template,
]

/** What some of the guests need around them. */
export const company: Record<number, EventSource> = {
  [crabsBodyId]: beside('catCrab', 'Soft part of the crab', 13, 7, catCrabsBody),
  [fishId]: beside('calicoCat', 'Dried fish for the calico cat', 11, 9, driedFish),
  // some need a ceiling; the eyes watch until somebody wakes them
  31: event(
    'Ceiling, and who wakes the eyes',
    [0, 0],
    page({ trigger: 'parallel' }, [
      script(`const guest = this.findEventById(${guestId})
        const template = guest.battleObject()?.templateId()
        $gameSwitches.set(${switches.guestsCeiling}, ${JSON.stringify(hangers)}.includes(template))
        if (${JSON.stringify(eyes)}.includes(template)) guest.statemBehavior().isStarted = true`),
      wait(60),
    ]),
  ),
}
