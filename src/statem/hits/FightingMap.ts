import { MarkedMap } from '../../combatdata/MarkedMap.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import type { Game_BodyOnHit } from '../../combatdata/skills/Game_BodyOnHit.ts'
import type { Point } from '../../core/UtilsGeometry.ts'
import type { Game_RangeRandPoint } from '../../core/UtilsRandom.ts'
import { $dataMap } from '../../engine/model/data.ts'
import { $gamePlayer, $gameTemp, $gameVozi } from '../../engine/model/game.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Terrain } from '../../model/Game_Terrain.ts'
import { PhysicsFlag, TerrainType } from '../../physics/body/collisionClasses.ts'
import { hasBody } from '../../physics/map/MapBodies.ts'
import { emptyPhysicsGrid } from '../../physics/solver/PhysicsGrid.ts'
import { findDragSources } from './Dragging.ts'
import { tempCharacter } from './tempCharacter.ts'

type OnHit = (onHit: Game_BodyOnHit, target: Game_CharacterBase, effectPos: Game_RangeRandPoint) => void

/** The blow of a special thing that was destroyed, some steps after its end. */
interface CircleHit {
  id: number
  time: number
  flag: number
}

const circleHitDelay = 6
/** What it strikes with. */
const circleHitSkill = 'fake_terrain'

/** Who strikes whom on this map. */
export class FightingMap extends MarkedMap {
  declare _specialCircleHit: CircleHit[]
  /** The picture of the heroine's special move has been shown here. */
  declare _zxcOnce: boolean

  override initialize(): void {
    super.initialize()
    this._specialCircleHit = []
    this._zxcOnce = false
  }

  override clearSpecialHits(): void {
    super.clearSpecialHits()
    this._specialCircleHit = []
    this._zxcOnce = false
  }

  /** A save holds no effects: those that tell what the heroine's next move will be begin anew. */
  override completeLoadOther(): void {
    super.completeLoadOther()
    for (const body of [$gamePlayer, $gameVozi]) stopSliding(body)
    $gameVozi.clearCurrentFollowFinding()
    $gamePlayer.restartChargeAnimation()
    $gamePlayer.restartHyperAnimation()
  }

  override updateSpeech(): void {
    super.updateSpeech()
    $gameTemp.updateZXCArtwork()
  }

  playerZXCOnce(): boolean {
    return this._zxcOnce
  }

  setPlayerZXCOnce(on = true): void {
    this._zxcOnce = on
  }

  isSnowy(): boolean {
    return 'snow' in $dataMap.meta
  }

  /** Whether all events have come to the end of what a script has them do. Who is fixed, or has died on the way, never will. */
  allEventCommandComplete(): boolean {
    return this.updatingEvents().every(
      event => !event._commonCommand || !event._statemPause || event.fix || !hasBody(event, event.bodyState),
    )
  }

  checkSameTeam(a: Game_CharacterBase, b: Game_CharacterBase): boolean {
    return a.checkSameTeam(b)
  }

  override updatePhysicsOther(): void {
    super.updatePhysicsOther()
    findDragSources(this._physicsDynamicObject)
    if (this._specialCircleHit.length > 0) this.updateSpecialCircleHit()
  }

  /** Strikes everybody in the shape who can be struck and hasn't been yet. */
  isAttackHit(
    onHit: Game_BodyOnHit,
    polygon: readonly Point[],
    callback: OnHit,
    attacker: Game_CharacterBase,
  ): void {
    const shape = attackShape(attacker, polygon)
    shape.setAntiVground(true)
    const targets = this.hitTest(shape, this._physicsGrid, false)
    const points = shape.vertices!
    this.debugAttackHitBoxInfo(points)
    if (!targets) return
    for (const target of targets) {
      const battleObject = target === attacker ? null : target.battleObject()
      if (!battleObject || battleObject.hp <= 0 || target.isRemove()) continue
      if (target.fix && !battleObject.canBeAttackWithFix) continue
      if (this.checkSameTeam(attacker, target) || target.isInvincible()) continue
      strikeOnce(onHit, target, points, callback)
    }
    onHit.updateHitObjCD()
  }

  /** Strikes the nearest piece of solid ground, unless some of it is not to be struck. */
  isTerrainAttackHit(
    onHit: Game_BodyOnHit,
    polygon: readonly Point[],
    callback: OnHit,
    attacker: Game_CharacterBase,
  ): void {
    const shape = attackShape(attacker, polygon)
    shape.setImmueVground(true)
    const found = this.hitTest(shape, emptyPhysicsGrid) ?? []
    const pieces = found.filter(piece => piece.type === TerrainType.solid)
    if (pieces.some(piece => (piece as Game_Terrain).antiWallJump || piece.triggerDamage)) return
    const [x, y] = [attacker.physicsCenterX(), attacker.physicsCenterY()]
    const distance = (piece: Game_CharacterBase) =>
      Math.hypot(piece.physicsCenterX() - x, piece.physicsCenterY() - y)
    let nearest = pieces[0]
    for (const piece of pieces) if (distance(piece) < distance(nearest!)) nearest = piece
    if (nearest) strikeOnce(onHit, nearest, shape.vertices!, callback)
  }

  addSpecialCircleHit(id: number, flag: number): void {
    this._specialCircleHit.push({ id, time: 0, flag })
  }

  circleHitDelayTime(): number {
    return circleHitDelay
  }

  updateSpecialCircleHit(): void {
    const due = this._specialCircleHit.filter(({ time }) => time >= this.circleHitDelayTime())
    this._specialCircleHit = this._specialCircleHit.filter(hit => !due.includes(hit))
    for (const hit of this._specialCircleHit) hit.time++
    for (const { id, flag } of due) {
      const event = this.event(id)
      if (event) this.requestCircleHit(event, flag)
    }
  }

  requestCircleHit(event: Game_CharacterBase, _flag: number): void {
    const box = AttackFrame.info(circleHitSkill)?.hit[0]
    if (box) event.bodyAttackHit(new Game_BodyHit(box))
    else warnOnce(`The skill "${circleHitSkill}" has no hit box`)
  }
}

/** Only a skill may keep her from coming to rest. Older saves hold some whom a string has left sliding for ever. */
function stopSliding(body: Game_CharacterBase): void {
  if (!AttackFrame.info(body._bodyAttacking)?.suspendFriction) body.resumeFriction()
}

/** As flat or narrow as the attacker is. */
function attackShape(attacker: Game_CharacterBase, polygon: readonly Point[]): Game_CharacterBase {
  const points = attacker.isSquash() ? attacker.modifyVerticesForSquash(polygon) : polygon
  return tempCharacter(PhysicsFlag.skill, points)
}

/** Once, or again when its time has come. Who refuses the blow counts as struck all the same. */
function strikeOnce(
  onHit: Game_BodyOnHit,
  target: Game_CharacterBase,
  polygon: readonly Point[],
  callback: OnHit,
): void {
  const repeats = onHit.metaData.noHitOnce
  const id = target.eventId()
  if (repeats ? onHit.isObjectInHitCD(target) : onHit.hitObjs.includes(id)) return
  callback(onHit, target, target.randAttackPos(polygon))
  if (repeats) onHit.enterObjectHitCD(target)
  else onHit.hitObjs.push(id)
}
