import { harder } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { appear, vanish } from '../bosses/blink.ts'
import { Enemy, giveSign } from './Enemy.ts'

const reach = 460
const tooNear = 160
const leap = 300
const blinkTime = 60
const windUp = () => harder(45, -15)
const blinksEvery = () => harder(180, 30)
const anger = 5
const vanishing = 122

/** Sends sparks to all sides. When the heroine comes too near it vanishes, and appears a little way off. */
export class ElectricCat extends Enemy {
  /** Steps until it is back; until it may vanish again; since it thought of it. */
  blinkTime = 0
  blinkCD = 0
  blinkStartDelay = 0

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (this.blinkTime > 0) {
      this.blinkTime -= user.deltaTime()
      if (this.blinkTime <= 0) this.appear(user)
      return
    }
    if (this.blinkCD > 0) this.blinkCD -= user.deltaTime()
    const distance = user.pixelDistanceToPlayer()
    const isAlarmed = this.blinkStartDelay > 0
    if (distance < reach && (distance > tooNear || this.blinkCD > 0) && !isAlarmed) this.attack(user)
    else if ((distance < tooNear || isAlarmed) && this.blinkCD <= 0) this.prepareToVanish(user)
  }

  attack(user: Game_Event): void {
    if (user.requestBodyAttack(user.difficultySkillName('electron_cat_attack'))) giveSign(user)
  }

  prepareToVanish(user: Game_Event): void {
    if (this.blinkStartDelay === 0) user.requestBalloon(anger)
    this.blinkStartDelay += user.deltaTime()
    if (this.blinkStartDelay < windUp()) return
    vanish(user, vanishing)
    this.blinkTime = blinkTime
    this.blinkCD = blinksEvery()
    user.requestBodyAttack('electron_cat_blink_attack')
  }

  /** Behind where it was, else before it, if there is room to stand. */
  appear(user: Game_Event): void {
    const isLeft = user.direction() === Direction.left
    const behind = isLeft ? leap : -leap
    const hasRoom = (x: number) => user.hitPreviewFixObject(x, 1) && !user.hitPreviewFixObject(x, 0)
    const way = [behind, -behind].find(hasRoom) ?? 0
    if (way === 0) user.setDirection(isLeft ? Direction.right : Direction.left)
    appear(user, user.px + way, user.py)
    this.blinkStartDelay = 0
  }
}
