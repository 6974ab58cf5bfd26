import { installPorts, type Ports, ports, type SettingsPort } from '../ports.ts'
import { MemoryStorage, noRumble } from './headlessPorts.ts'
import { SceneList } from './SceneList.ts'
import { ScriptedInput } from './ScriptedInput.ts'
import { SeededRandom } from './SeededRandom.ts'
import { SilentSound } from './SilentSound.ts'

/** What is to last is forgotten. */
const unwritten = {
  recordStoryRead() {},
  recordBossScore() {},
  addHintUsage: () => 0,
  onMapChange() {},
} satisfies Partial<SettingsPort>

/** Nobody hears of what happens, nothing is recorded, and chance goes on as if nothing had been. */
const silence = (): Partial<Ports> => ({
  sound: new SilentSound(() => 0),
  rumble: noRumble,
  input: new ScriptedInput(),
  random: new SeededRandom(1),
  scenes: new SceneList(),
  achievements: { has() {}, activate() {} },
  storage: new MemoryStorage(),
  settings: Object.assign(Object.create(ports.settings), unwritten),
  message: { update() {} },
})

/** Lets the model do something in a world of its own. */
export function runApart(work: () => void, apart = silence()): void {
  const world: Ports = { ...ports }
  installPorts(apart)
  try {
    work()
  } finally {
    installPorts(world)
  }
}
