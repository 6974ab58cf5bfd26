import { BlockGame } from '../behaviors/blocks/BlockGame.ts'
import { Game_TumbloxObtainItem } from '../behaviors/blocks/cells.ts'
import type { AttackFrameData } from '../combatdata/skills/AttackFrameData.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { Game_Vozi } from '../model/Game_Vozi.ts'
import { Axis, PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { Move } from '../physics/paths/PathFollower.ts'
import { AiState } from './aiStates.ts'
import { type DuelBlow, duelBlows } from './blockSkills.ts'
import { IceFighter } from './IceFighter.ts'

/** The events of the map that run the game, and have her HP in it. */
const events = { controller: 1, hp: 2 } as const
const opponents = 1
const nodsOff = 34

/** Steps in which she runs after items. Then she leaves them alone until one of them is gone. */
const patience = 300
const stepsToJump = 40
/** Pixels from the top of the blocks that are near enough. */
const onTop = { x: 48, y: 72 } as const
const nearHer = 48
const gap = { ahead: 18, below: 1 } as const

/** Plays falling blocks against the heroine. */
export class BlockPlayer extends IceFighter {
  /** Steps that she has run after items. */
  declare tumbloxFollowTime: number
  /** Steps until she jumps again. */
  declare jumpCd: number

  override initMembers(): void {
    super.initMembers()
    this.tumbloxFollowTime = 0
    this.jumpCd = 0
  }

  startTumblox(this: Game_Vozi): void {
    this._aiState = AiState.fallingBlocks
    this._physicsFlag = PhysicsFlag.unit
    this.tumbloxFollowTime = 0
    this.jumpCd = 0
    this.battleObject().team = opponents
  }

  resetTumbloxFollowTime(): void {
    if (this._aiState === AiState.fallingBlocks) this.tumbloxFollowTime = 0
  }

  /** Her own HP never end: those of the game do. */
  tumbloxAddHp(this: Game_Vozi, hp: number): void {
    const event = $gameMap.mapEvent(events.hp)
    if (!event || event.isDeath()) return
    event.battleObject()?.addHp(hp)
    if (event.isDeath()) this.requestAnimation(nodsOff, { physicsPosition: true, z: this.screenZ() + 1 })
  }

  /** She has come down from her leap past the blocks: they hold her again. */
  override checkSpecialActionEnd(this: Game_Vozi, info: AttackFrameData): void {
    super.checkSpecialActionEnd(info)
    if (info.specialAction === 'vozi_zxc_next_tumblox') this._physicsFlag = PhysicsFlag.unit
  }

  /** Items first, then the top of the blocks when the piece comes near it, and else the heroine. */
  processTumblox(this: Game_Vozi): void {
    if (this.jumpCd > 0) this.jumpCd -= this.deltaTime()
    const item = $gameMap
      .madeOf(Game_TumbloxObtainItem)
      .find(({ _immuePhysicsObject }) => !_immuePhysicsObject)
    if (!item) this.tumbloxFollowTime = 0
    else if (this.tumbloxFollowTime <= patience) {
      const move = this.wayTo(item, 0, 0)
      if (move === Move.none) this.updateMoveSimple(item.px < this.px)
      else this.processFinderResult(move)
      this.tumbloxFollowTime++
      return
    }
    const game = $gameMap.mapEvent(events.controller)?.statemBehavior()
    const top = game instanceof BlockGame ? game.activeItemHalfYDistanceInfo() : null
    if (top?.half) this.holdTop(BlockGame.cellPosToRealPos(top.x, top.maxY, true))
    else this.hunt()
  }

  private holdTop(this: Game_Vozi, top: { x: number; y: number }): void {
    const isBeside = Math.abs(this.px - top.x) > onTop.x
    const isBelow = this.py - top.y > onTop.y
    if (isBeside) this.updateMoveSimple(this.px > top.x)
    if (isBelow) this.jumpNow()
    if (!isBeside && !isBelow) this.strikeWith(duelBlows.onTop)
  }

  private hunt(this: Game_Vozi): void {
    if (this.strikeWith(duelBlows.hunting)) return
    const way = $gamePlayer.px > this.px ? 1 : -1
    if (Math.abs($gamePlayer.px - this.px) <= nearHer) return
    this.updateMoveSimple(way < 0)
    const isBlocked = this.impactObject() !== null && this._impactDirection === Axis.horizontal
    if (isBlocked || !this.hitPreview(way * gap.ahead, gap.below)) this.jumpNow()
  }

  private jumpNow(this: Game_Vozi): void {
    if (!this.isGrounding() || this.jumpCd > 0) return
    this.jump()
    this.jumpCd = stepsToJump
  }

  /** Answers whether one of them fits and is ready. */
  private strikeWith(this: Game_Vozi, blows: readonly DuelBlow[]): boolean {
    const sight = this.sightOf($gamePlayer)
    const blow = blows.find(
      ({ skill, fits, needsGround }) =>
        (!needsGround || this.isGrounding()) &&
        fits(sight) &&
        !this.isAttackCD(this.difficultySkillName(skill)),
    )
    if (!blow) return false
    if (!blow.keepsFacing) this.faceToPlayer()
    this.requestBodyAttack(this.difficultySkillName(blow.skill))
    return true
  }
}
