import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Who may pull others in this step: nearly always nobody, so that nobody has to ask everybody. */
let sources: Game_CharacterBase[] = []

/** At the beginning of each step. */
export function findDragSources(bodies: readonly Game_CharacterBase[]): void {
  sources = bodies.filter(body => body.mayDrag())
}

/** Currents, magnets and whirls: what pulls a character aside. */
export class Dragging {
  /** The speed that all of them together force on it. Worked out once a step. */
  attackDragFx(this: Game_CharacterBase): number {
    const fight = this.fightState
    if (fight._hasCacheDragFx) return fight._cacheDragFx
    if (fight._bodyAttacking && AttackFrame.info(fight._bodyAttacking)?.enableFx) return 0
    let speed = this.isGrounding() ? (this._groundHitObj?.groundDragFx() ?? 0) : 0
    for (const source of sources) speed += dragOf(this, source)
    fight._cacheDragFx = speed
    fight._hasCacheDragFx = true
    return speed
  }

  clearAttackDragFx(this: Game_CharacterBase): void {
    this.fightState._hasCacheDragFx = false
  }

  /** For who hasn't moved by itself in this step. */
  updateAttackDragFx(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    if (fight._hasCacheDragFx || body._fix || body._suspendPhysicsHitTest) return
    const speed = this.attackDragFx()
    const isSlower = speed < 0 ? body._vx > speed : body._vx < speed
    if (speed === 0 || !isSlower) return
    body._vx = speed
    body._moveSuspendFriction = true
  }

  /** Whether it could pull anybody in this step. */
  mayDrag(this: Game_CharacterBase): boolean {
    return this.fightState._bodyAttacking !== '' && runsDragSkill(this)
  }

  /** Its skill has begun in the midst of a step. */
  joinDragSources(this: Game_CharacterBase): void {
    if (runsDragSkill(this) && !this._fix && !sources.includes(this)) sources.push(this)
  }

  /** Towards the source, but not when it is near enough. */
  calcDragFx(this: Game_CharacterBase, source: Game_CharacterBase, fx: number): number {
    if (Math.abs(source.px - this.px) < 2 * fx) return 0
    return source.px > this.px ? fx : -fx
  }

  /** What it does to those who stand on it, to anybody, and to its enemies. */
  groundDragFx(): number {
    return 0
  }

  rangeDragFx(_target: Game_CharacterBase): number {
    return 0
  }

  dragFx(_target: Game_CharacterBase): number {
    return 0
  }
}

function runsDragSkill({ fightState }: Game_CharacterBase): boolean {
  return AttackFrame.info(fightState._bodyAttacking)?.specialAction === 'drag_fx'
}

function dragOf(character: Game_CharacterBase, source: Game_CharacterBase): number {
  let speed = 0
  if (source !== character) {
    speed += source.rangeDragFx(character)
    if (runsDragSkill(source))
      for (const { delay, time, onHit } of source.fightState._bodyHit)
        if (delay <= 0 && time !== 0) speed += character.calcDragFx(source, onHit.metaData.fx)
  }
  const pull = source.dragFx(character)
  if (pull !== 0 && !$gameMap.checkSameTeam(source, character)) speed += character.calcDragFx(source, pull)
  return speed
}
