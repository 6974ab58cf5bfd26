import { randomElement } from '../core/UtilsRandom.ts'
import { $gamePlayer, $gameVariables } from '../engine/model/game.ts'
import { regionId } from '../map/worldgrid/places.ts'
import type { Game_Vozi } from './Game_Vozi.ts'

/** She doesn't shout. */
const earshot = 600
const pause = 1500
/** Of the story, as far as her talk goes. */
const stageVariable = 6
const nothing = 0

/** Stories that she may tell, by stage and region. */
const remarks: Readonly<Record<number, Readonly<Record<number, readonly number[]>>>> = {
  1: {
    1: [152, 153, 154, 130, 131, 132],
    2: [139, 140, 141, 130, 131, 132],
    3: [145, 146, 147, 130, 131, 132],
    4: [133, 134, 135, 130, 131, 132],
  },
  2: { 5: [230, 231, 232, 233, 234] },
  3: { 7: [276, 278, 279, 280] },
  4: { 9: [454, 455, 456, 457] },
  5: { 11: [458, 459, 460, 461] },
}
/** In this stage she is patient where she has nothing to say; later it comes out as soon as there is something. */
const patientStage = 1

/** Says something now and then, whatever she is doing. */
export class Talking {
  /** Steps that she has been silent. */
  declare _floatMessageCounterBase: number
  /** Stories that she tells only once, and has told. */
  declare _floatMessageUniqueRecord: number[]
  /** The next of them; 0 for none. */
  declare _nextUniqueFloatMessage: number

  initFloatMessageMembers(): void {
    this._floatMessageCounterBase = 0
    this._floatMessageUniqueRecord = []
    this._nextUniqueFloatMessage = nothing
  }

  updateCreateFloatMessage(this: Game_Vozi): void {
    const stage = $gameVariables.value(stageVariable)
    const ofStage = remarks[stage]
    if (!ofStage || !this.commonFloatMessageProcess()) return
    const stories = ofStage[regionId()]
    if (stories) this.requestFloatMessage(randomElement(stories)!)
    if (stories || stage === patientStage) this.resetNormalFloatMessageCounter()
  }

  /** Whether she has been silent for long enough. What has to come out comes out first. */
  commonFloatMessageProcess(this: Game_Vozi): boolean {
    if (!this.isInEarshot() || this.floatMessage()) return false
    const exclamation = this.pollUniqueFloatMessage()
    if (exclamation !== nothing) this.requestFloatMessage(exclamation)
    else if (this._floatMessageCounterBase >= pause) return true
    else this._floatMessageCounterBase += this.deltaTime()
    return false
  }

  isInEarshot(this: Game_Vozi): boolean {
    return this.pixelDistanceToCharacter($gamePlayer) <= earshot
  }

  resetNormalFloatMessageCounter(): void {
    this._floatMessageCounterBase = 0
  }

  requestUniqueFloatMessage(this: Game_Vozi, storyId: number): void {
    if (!this._floatMessageUniqueRecord.includes(storyId) && this.isInEarshot())
      this._nextUniqueFloatMessage = storyId
  }

  /** For whatever happens to her on the map. */
  triggerUniqueFloatMessage(this: Game_Vozi, storyId: number): void {
    if (!this.isRemove()) this.requestUniqueFloatMessage(storyId)
  }

  /** It counts as told. */
  pollUniqueFloatMessage(): number {
    const storyId = this._nextUniqueFloatMessage
    this._nextUniqueFloatMessage = nothing
    if (storyId !== nothing) this._floatMessageUniqueRecord.push(storyId)
    return storyId
  }
}
