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

/** Lets the model do something of which nobody outside hears: no sound, no scene, no record, and no use of chance. */
export function runApart(work: () => void): void {
  const world: Ports = { ...ports }
  installPorts({
    sound: new SilentSound(() => 0),
    rumble: noRumble,
    input: new ScriptedInput(),
    random: new SeededRandom(1),
    scenes: new SceneList(),
    achievements: { has() {}, activate() {} },
    storage: new MemoryStorage(),
    settings: Object.assign(Object.create(world.settings), unwritten),
    message: { update() {} },
  })
  try {
    work()
  } finally {
    installPorts(world)
  }
}
