import type { Game_BattleObject } from '../../combatdata/Game_BattleObject.ts'
import type { Game_Player } from '../../model/Game_Player.ts'

/** Pictures of a form; those that it lacks stay as they are. */
type Looks = Partial<
  Pick<
    Game_BattleObject,
    | 'standingImage'
    | 'movingImage'
    | 'staggerImage'
    | 'jumpUpImage'
    | 'jumpDownImage'
    | 'doubleJumpUpImage'
    | 'jumpMiddleImage'
    | 'jumpGroundImage'
    | 'coldImage'
    | 'slowDownImage'
    | 'getDownImage'
    | 'getDownMoveImage'
    | 'faceName'
    | 'dangerFaceName'
    | '_jumpStrength'
  >
>

interface Form {
  looks: Looks
  /** Absent: as before. */
  forbidsJumps?: boolean
}

const flying = (up: string, down: string): Looks => ({
  jumpUpImage: up,
  jumpDownImage: down,
  doubleJumpUpImage: up,
  jumpMiddleImage: up,
})

/** One picture for everything but walking. */
const still = (standing: string, moving: string): Form => ({
  forbidsJumps: true,
  looks: {
    standingImage: standing,
    movingImage: moving,
    staggerImage: standing,
    jumpGroundImage: standing,
    ...flying(standing, standing),
  },
})

const cat = (moving: string): Form => ({
  forbidsJumps: false,
  looks: {
    standingImage: ';angora_cat_standing',
    movingImage: moving,
    staggerImage: ';angora_cat_standing',
    jumpGroundImage: ';angora_cat_jump_down',
    ...flying(';angora_cat_jump_up', ';angora_cat_jump_down'),
  },
})

const companionFace = 'map_player_face3'

/** Whom the heroine can be, by number; 0 is herself. */
const forms: ReadonlyMap<number, Form> = new Map([
  [1, cat(';angora_cat_move')],
  [2, still(';yuro_standing', ';yuro_move')],
  [3, still(';yuro_and_dunmoth', ';yuro_and_dunmoth')],
  [4, cat(';angora_cat_move2')],
  [5, still(';yuro_with_rabbit_doll_standing', ';yuro_with_rabbit_doll')],
  [
    6,
    {
      looks: {
        standingImage: ';vozi_standing',
        movingImage: ';vozi_move',
        staggerImage: ';vozi_stagger',
        ...flying(';vozi_jump_up', ';vozi_jump_down'),
        coldImage: ';vozi_cold',
        slowDownImage: ';vozi_floating',
        getDownImage: ';vozi_get_down',
        getDownMoveImage: ';vozi_get_down',
        faceName: companionFace,
        dangerFaceName: companionFace,
        _jumpStrength: -17,
      },
    },
  ],
])

/** What she may look like from one step to the next, by picture. */
export const picturesOfForms: readonly string[] = [...forms.values()].flatMap(({ looks }) =>
  Object.values(looks).filter(look => typeof look === 'string'),
)

/** For parts of the story the heroine turns into somebody else. */
export class Transforming {
  isAngoraCat(this: Game_Player): boolean {
    return this._isAngoraCat
  }

  /** Nothing happens between two other forms: she has to be herself in between. */
  setAngoraCat(this: Game_Player, type: number): void {
    const isOther = type !== 0
    if (isOther === this._isAngoraCat) return
    this._isAngoraCat = isOther
    this.changeAngoraCatType(type)
  }

  changeAngoraCatType(this: Game_Player, type: number): void {
    const battleObject = this.battleObject()
    const form = forms.get(type)
    Object.assign(battleObject, form?.looks ?? ownLooks(battleObject))
    this._angoraCatShouldPreventJump = form ? (form.forbidsJumps ?? this._angoraCatShouldPreventJump) : false
    if (this.isBodyAttacking()) this.endBodyAttack(false)
    else this.doPStateChange(this.pstate(), this.pstate())
  }

  /** What she can do in another form. False: she is herself. */
  controlAngoraCat(this: Game_Player): boolean {
    if (!this._isAngoraCat) return false
    const isSuppressed = this.controlPlayerVoziAttack()
    if (!isSuppressed && !this._angoraCatShouldPreventJump) {
      this.controlJump()
      this.controlBreakJump()
    }
    this.controlMove()
    if (!this.isVoziMode()) return true
    this.controlFastMove()
    this.controlGetDown()
    return true
  }
}

/** All that any form changes, as her template has it. */
function ownLooks(battleObject: Game_BattleObject): Looks {
  const template = battleObject.templateData() ?? {}
  const names = new Set([...forms.values()].flatMap(({ looks }) => Object.keys(looks) as (keyof Looks)[]))
  return Object.fromEntries([...names].map(name => [name, template[name] ?? '']))
}
