import { $gameVozi } from '../engine/model/game.ts'
import {
  type HeadlessPorts,
  MemoryStorage,
  noRumble,
  StepClock,
} from '../engine/model/headless/headlessPorts.ts'
import { SceneList } from '../engine/model/headless/SceneList.ts'
import { ScriptedInput } from '../engine/model/headless/ScriptedInput.ts'
import { ScriptedMessages } from '../engine/model/headless/ScriptedMessages.ts'
import { SeededRandom } from '../engine/model/headless/SeededRandom.ts'
import { SilentSound } from '../engine/model/headless/SilentSound.ts'
import { standIns } from '../engine/model/headless/standIns.ts'
import { afterStory } from '../map/afterStory.ts'
import { backToTown } from '../map/backToTown.ts'
import { endLostGame, leaveLostGame } from '../map/lostGame.ts'
import { Achievements } from '../persist/achievements/Achievements.ts'
import { PlayerSettings } from '../persist/settings/PlayerSettings.ts'

/** Who falls asleep where nobody sees it wakes up at home, or has lost a game. */
standIns.set('Scene_Gameover', () => {
  if (!$gameVozi.isMiniGameState()) {
    backToTown()
    return
  }
  leaveLostGame()
  endLostGame()
})
standIns.set('Scene_Staff', afterStory)

/** A world without page, sound or player. A new player's settings hold. */
export function makeHeadlessPorts(seed = 1): HeadlessPorts {
  const clock = new StepClock()
  const settings = new PlayerSettings()
  return {
    sound: new SilentSound(() => clock.seconds()),
    rumble: noRumble,
    input: new ScriptedInput(),
    random: new SeededRandom(seed),
    scenes: new SceneList(),
    achievements: new Achievements(settings),
    storage: new MemoryStorage(),
    settings,
    message: new ScriptedMessages(),
    clock,
  }
}
