import type { Game_BattleObject } from '../combatdata/Game_BattleObject.ts'
import { $gameSystem } from '../engine/model/game.ts'
import type { Game_Vozi } from './Game_Vozi.ts'

const unease = { balloon: 3, every: 120 } as const

/** She in the heroine's clothes. */
const costume = {
  standingImage: ';quarn_standing',
  movingImage: ';quarn_move',
  jumpUpImage: ';quarn_jump_up',
  jumpDownImage: ';quarn_jump_down',
  jumpMiddleImage: ';quarn_jump_middle',
  doubleJumpUpImage: ';vozi_jump_up',
  staggerImage: ';quarn_stagger',
  coldImage: ';quarn_cold',
} satisfies Partial<Game_BattleObject>

/** For a story she wears the heroine's clothes, and fights no more than those do. */
export class Costume {
  declare _tobrelMode: boolean

  isTobrelMode(): boolean {
    return this._tobrelMode
  }

  enterTobrelMode(this: Game_Vozi): void {
    this._tobrelMode = true
    this.dress(costume)
  }

  exitTobrelMode(this: Game_Vozi): void {
    this._tobrelMode = false
    const own = this.battleObject().templateData()
    const names = Object.keys(costume) as (keyof typeof costume)[]
    this.dress(Object.fromEntries(names.map(name => [name, own?.[name] ?? ''])))
  }

  dress(this: Game_Vozi, looks: Partial<Game_BattleObject>): void {
    Object.assign(this.battleObject(), looks)
    if (this.isBodyAttacking()) this.endBodyAttack(false)
    else this.requestStateChange()
  }

  /** In a fight, that is all she does. */
  showUnease(this: Game_Vozi): void {
    if ($gameSystem.frameCount() % unease.every === 0) this.requestBalloon(unease.balloon)
  }
}
