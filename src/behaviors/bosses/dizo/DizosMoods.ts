import { endless } from '../../../combatdata/BuffedObject.ts'
import { $gameMap, $gameTemp } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { BlinkingBoss } from '../BlinkingBoss.ts'

/** Each has a pillar; its number is that of the pillar in `factorB`. */
export const Mood = { good: 0, bad: 1 } as const

const marks = { [Mood.good]: 239, [Mood.bad]: 240 } as const
const turns = { [Mood.good]: 241, [Mood.bad]: 242, begins: 243 } as const
const face = 'map_player_face14'
const badMood = {
  standingImage: ';dizo_n_stand',
  movingImage: ';dizo_n_move',
  staggerImage: ';dizo_n_stagger',
  jumpUpImage: ';dizo_n_jumpup',
  jumpDownImage: ';dizo_n_jumpdown',
  jumpMiddleImage: ';dizo_n_jumpup',
  faceName: face,
  dangerFaceName: face,
}
const looks = Object.keys(badMood) as (keyof typeof badMood)[]

const moodLasts = 2000
/** Steps of a change of mood. */
const Change = { darkens: 0, waits: 1, brightens: 2, ends: 3 } as const
const changing = { by: 5, dark: 255, poses: 175, waits: 120 } as const
const inPlace = { physicsPosition: true } as const

/** In a good mood for half a minute, then in a bad one, and so on. */
export abstract class DizosMoods extends BlinkingBoss {
  mode: number = Mood.good
  modeChangeCounter = 0
  modeChanging = false
  modeChangingStep: number = Change.darkens
  modeChangingCounter = 0

  private showMark(user: Game_Event, mood: number): void {
    const options = { physicsPosition: true, unique: true, z: 0.95, fadeOut: 30 }
    user.requestAnimation(marks[mood as 0 | 1], options)
  }

  checkHeadEffect(user: Game_Event): void {
    if (!this.modeChanging) this.showMark(user, this.mode)
  }

  changeHeadEffect(user: Game_Event): void {
    $gameTemp.requestRemoveAnimation([user], marks[this.mode === Mood.good ? Mood.bad : Mood.good])
    this.showMark(user, this.mode)
  }

  checkModeChange(user: Game_Event, good: Game_Event, bad: Game_Event): void {
    if (!this.modeChanging) {
      if (this.modeChangeCounter < moodLasts) {
        this.modeChangeCounter += user.deltaTime()
        $gameMap.setSpecProgress(Math.min(1, this.modeChangeCounter / moodLasts))
      } else if (!user.isBodyAttacking() && !user.isStagger()) this.beginModeChange(user)
    }
    if (!this.modeChanging) return
    user._vx = 0
    if (user.isGrounding()) user._vy = 0
    this.updateModeChange(user, good, bad)
  }

  private beginModeChange(user: Game_Event): void {
    this.modeChangeCounter = 0
    $gameMap.clearSpecProgress()
    this.modeChanging = true
    user.battleObject()!.addBuff('unvisible_invincible', endless)
    user._physicsFlag = PhysicsFlag.ghost
    this.modeChangingStep = Change.darkens
    this.modeChangingCounter = 0
    $gameMap.setHiddenBossHpBar(true)
  }

  private updateModeChange(user: Game_Event, good: Game_Event, bad: Game_Event): void {
    const blend = user._blackBlend
    const step = changing.by * user.deltaTime()
    switch (this.modeChangingStep) {
      case Change.darkens:
        if (blend < changing.dark) {
          user.setBlackBlend(Math.min(changing.dark, blend + step))
          return
        }
        this.modeChangingStep = Change.waits
        user.requestAnimation(turns.begins, { ...inPlace, z: 3.5 })
        return
      case Change.waits:
        if (this.modeChangingCounter < changing.waits) {
          this.modeChangingCounter += user.deltaTime()
          return
        }
        this.modeChangingStep = Change.brightens
        this.modeChangingCounter = 0
        return
      case Change.brightens:
        if (blend > 0) {
          if (blend < changing.poses && this.modeChangingCounter === 0) {
            user.requestBodyAttack('dizo_mode_change')
            this.modeChangingCounter = 1
          } else if (this.modeChangingCounter === 1) {
            user.requestAnimation(turns[this.mode === Mood.bad ? Mood.good : Mood.bad], inPlace)
            this.modeChangingCounter = 2
          }
          user.setBlackBlend(Math.max(0, blend - step))
          return
        }
        this.executeModeChange(user)
        this.modeChangingStep = Change.ends
        $gameMap.setHiddenBossHpBar(false)
        $gameMap.setSyncBossEventHp()
        this.changeHeadEffect(user)
        user.battleObject()!.hp = (this.mode === Mood.good ? good : bad).battleObject()!.hp
        return
      default:
        if (user.isBodyAttacking()) return
        this.modeChanging = false
        user.battleObject()!.delBuff('unvisible_invincible')
        user._physicsFlag = PhysicsFlag.unit
    }
  }

  executeModeChange(user: Game_Event): void {
    this.mode = this.mode === Mood.good ? Mood.bad : Mood.good
    const battleObject = user.battleObject()!
    if (this.mode === Mood.bad) Object.assign(battleObject, badMood)
    else for (const name of looks) battleObject[name] = battleObject.templateData()![name] ?? ''
    user.requestStateChange()
  }

  hideMarks(user: Game_Event): void {
    for (const mark of Object.values(marks)) $gameTemp.requestRemoveAnimation([user], mark)
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    $gameMap.setHiddenBossHpBar(false)
    user.setBlackBlend(0)
  }
}
