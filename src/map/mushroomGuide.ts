import { $gameMap, $gamePlayer, $gameSwitches } from '../engine/model/game.ts'
import type { Game_Event } from '../model/Game_Event.ts'

const mushroomId = 3
const passed = 146
/** Heights on the Cloud Stairs. The mushroom has to get from its own ledge to the upper one, and there to the left. */
const exit = 1728
const upperLedge = 2210
const ownLedge = 2428
const underOpening = 578
const above = 76
/** Numbers of the texts. */
const Advice = { strikeUp: 1, strikeLeft: 2, jumpOn: 3, beginAgain: 4 } as const

/** What to do with the big mushroom next. `over` follows it, `aside` stays where it is. Asked in each step. */
export function checkMushroomGuide(over: Game_Event, aside: Game_Event): void {
  if ($gamePlayer.py <= exit && $gamePlayer._groundHitObj?.terrain) {
    over.clearFloatingGuide()
    aside.clearFloatingGuide()
    $gameSwitches.set(passed, true)
    return
  }
  const mushroom = $gameMap.event(mushroomId)
  if (!mushroom) return
  over.placeAt(mushroom.px, mushroom.py - above)
  const rests = mushroom.isGrounding() && !!mushroom._groundHitObj?.terrain
  const say = (guide: Game_Event, advice: number, arrow: string) =>
    guide.setFloatingGuide(`STATIC_TEXT_GUIDE_PHYSICS${advice}`, arrow)
  if (mushroom.py <= upperLedge && rests)
    say(over, mushroom.px < underOpening ? Advice.jumpOn : Advice.strikeLeft, 'down')
  else if (mushroom.py > ownLedge && rests) {
    over.clearFloatingGuide()
    say(aside, Advice.beginAgain, 'left')
  } else {
    aside.clearFloatingGuide()
    if (mushroom.py > upperLedge && mushroom.py <= ownLedge) say(over, Advice.strikeUp, 'down')
    else over.clearFloatingGuide()
  }
}
