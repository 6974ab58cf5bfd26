/*
 * Starts an event when the heroine's hit box meets its own, widened by the range that its page
 * names, and ties its place, its death and one lasting effect to ids kept here. The page's
 * commands fill these fields through triggerSettings, and the clearing methods put them back to
 * neutral. The update methods then only read the ids, where 0 means that there is nothing to do. A
 * start by range passes through rangeStart, while a physical touch calls start directly.
 */
import { BehavingEvent } from '../../behaviors/BehavingEvent.ts'
import { $dataMap } from '../../engine/model/data.ts'
import { $gameMap, $gamePlayer, $gameSystem, $gameTemp } from '../../engine/model/game.ts'
import { type Command, SettingsPlugin, Trigger } from '../../engine/model/records.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { isRectOutBound } from '../../physics/geometry/physicsASM.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { Hold, type TriggerRange } from './TriggerRange.ts'
import { triggerSettings } from './triggerSettings.ts'

/** Behaviour of what hides a place until it is struck down. */
const hiddenTerrain = '61'
/**
 * Event ids begin at 1, so 0 can't name a real event.
 */
const nobody = 0

/** An event that begins when the heroine is in its range, and may follow others: their place, their death. */
export class TriggeringEvent extends BehavingEvent {
  /**
   * A declared field emits no code, so the value given in initMembers stands; a plain field would
   * be set again after the parent constructor has returned.
   */
  declare triggerRange: TriggerRange | null
  /** Whom it follows: 0 for nobody. */
  declare _syncEventId: number
  declare _syncDeathEventId: number
  /** An effect that it keeps alive. */
  declare _syncEffectId: number
  declare _syncEffectScale: number
  declare _syncEffectPhysicsPosition: boolean

  override initMembers(this: Game_Event): void {
    super.initMembers()
    this.triggerRange = null
    this._syncEventId = nobody
    this._syncDeathEventId = nobody
    this._syncEffectId = 0
    this._syncEffectScale = 1
    this._syncEffectPhysicsPosition = false
  }

  // ---- what its page says

  override clearTriggerSettings(this: Game_Event): void {
    this.triggerRange = null
    this.clearEffectSync()
    this._shouldExecuteAfterDeath = false
    this.clearFloatingGuide()
  }

  /**
   * Undoes both halves of syncDeathAround, and also the hibernation that an all-zero range turns
   * on.
   */
  override clearTriggerLinks(this: Game_Event): void {
    this._syncEventId = nobody
    this._syncDeathEventId = nobody
    this._enableHibernate = false
  }

  /**
   * Settings are applied in the order of the list, so a later one overrides an earlier one of the
   * same name. A name that the map doesn't know is passed over. The plugin's name in the first
   * parameter isn't compared here.
   */
  override buildEventTriggerInfo(this: Game_Event, commands: readonly Command[]): void {
    for (const { parameters } of commands) {
      triggerSettings.get(parameters[1] as string)?.(this, (parameters[3] ?? {}) as Record<string, string>)
      // A star condition may have erased the event, and what follows it on the page must not be
      // set up any more.
      if (this._erased) return
    }
  }

  setPositionSync(eventId: number): void {
    this._syncEventId = eventId
  }

  enableExecuteAfterDeath(): void {
    this._shouldExecuteAfterDeath = true
  }

  enableHibernate(this: Game_Event): void {
    this._enableHibernate = true
  }

  /** It goes with what hides it. */
  syncDeathAround(this: Game_Event): void {
    this.enableHibernate()
    this._syncDeathEventId = this.findNearestEventId()
  }

  /**
   * Takes the first match in the order of the map's records, not the closest one. One tile off
   * counts in both directions, diagonals too: from (5, 9) a cover at (6, 8) is found, one at (7,
   * 9) isn't. The places are those of the map data, not where events have moved since.
   */
  findNearestEventId(this: Game_Event): number {
    const own = this.record()!
    const cover = $dataMap.events.find(
      record =>
        record &&
        Math.abs(record.x - own.x) <= 1 &&
        Math.abs(record.y - own.y) <= 1 &&
        record.pages.some(({ list }) => list.some(hidesTerrain)),
    )
    return cover?.id ?? nobody
  }

  override enableFloatMessage(this: Game_Event): boolean {
    return this.battleObject()?.enableFloatMessage ?? false
  }

  // ---- how it begins

  /** Unless something runs already, or the heroine is on her way to another place. */
  rangeStart(this: Game_Event): void {
    // Returning here also keeps the sound from playing and the guide from being ticked off.
    if ($gameMap.isEventBusy() || $gamePlayer.isTransferPending()) return
    playNormalSe(this.triggerRange?.se ?? '')
    this.start()
    $gameSystem.setGuideCompleted('interact')
  }

  /**
   * Offsets are distances outward from the position, so adding the range pushes each edge out: 20
   * pixels of its own and 96 of range put the left edge 116 pixels left of px. Without a range the
   * bare hit box counts.
   */
  isCharacterInTriggerRect(this: Game_Event, character: Game_CharacterBase): boolean {
    const own = this.hitOffsets()
    const range = this.triggerRange ?? { l: 0, t: 0, r: 0, b: 0 }
    const [l, t, r, b] = [own.l + range.l, own.t + range.t, own.r + range.r, own.b + range.b]
    const { px, py } = character
    const other = character.hitOffsets()
    return !isRectOutBound(this.px, this.py, l, t, r, b, px, py, other.l, other.t, other.r, other.b)
  }

  isPlayerInTriggerRect(this: Game_Event): boolean {
    return this.isCharacterInTriggerRect($gamePlayer)
  }

  /** `trigger`: -1 for any. */
  isPlayerHitEvent(this: Game_Event, trigger: number): boolean {
    if (trigger !== -1 && trigger !== this._trigger) return false
    const hold = this.triggerRange?.hold
    // Negative vy is upward. At 0 she neither rises nor falls, so both kinds of hold refuse her
    // while she stands. The side holds aren't tested here.
    if (hold === Hold.movingUp && $gamePlayer.vy >= 0) return false
    if (hold === Hold.movingDown && $gamePlayer.vy <= 0) return false
    return this.isPlayerInTriggerRect()
  }

  /**
   * An event without a range never begins this way, although the rectangle test alone would accept
   * its bare hit box.
   */
  override checkPlayerHitEvent(this: Game_Event, trigger: number): void {
    if (this.triggerRange && !$gameMap.isEventBusy() && this.isPlayerHitEvent(trigger)) this.rangeStart()
  }

  /** The heroine has run into it, or stands on it. */
  override physicsTriggerTouch(this: Game_Event): void {
    if (this._trigger === Trigger.PlayerTouch && !$gameMap.isEventBusy()) this.start()
  }

  // ---- an effect that it keeps

  setEffectSync(this: Game_Event, id: number, physicsPosition = true): void {
    // Has to come before the new id is stored, since the removal of the old effect needs the old
    // id. It also sets the scale back to 1.
    this.clearEffectSync()
    this._syncEffectId = id
    this._syncEffectPhysicsPosition = physicsPosition
  }

  clearEffectSync(this: Game_Event): void {
    if (this._syncEffectId !== 0) $gameTemp.requestRemoveAnimation([this], this._syncEffectId)
    this._syncEffectId = 0
    this._syncEffectScale = 1
    this._syncEffectPhysicsPosition = false
  }

  /**
   * Deltas add up on the starting scale of 1: two calls with 0.5 give 2.
   */
  setSyncEffectScaleAdd(delta: number): void {
    this._syncEffectScale += delta
  }

  /** Asked for in each step: one that plays only takes the present options. */
  override updateEffectSync(this: Game_Event): void {
    if (this._syncEffectId === 0) return
    // Clearing sets the id to 0, so the removal is requested once and later steps return at the
    // top.
    if (this.isDeath()) this.clearEffectSync()
    else
      this.requestAnimation(this._syncEffectId, {
        unique: true,
        physicsPosition: this._syncEffectPhysicsPosition,
        z: this.screenZ(),
        scale: this._syncEffectScale,
      })
  }

  /**
   * If the other event isn't found, this one stays.
   */
  override updateEventDeathSync(this: Game_Event): void {
    if (this._syncDeathEventId !== nobody && $gameMap.event(this._syncDeathEventId)?.isDeath()) this.erase()
  }

  /** Follows another character to the pixel. */
  updateEventSync(this: Game_Event): void {
    const target = this._syncEventId === nobody ? undefined : $gameMap.event(this._syncEventId)
    if (target) this.placeAt(target.px, target.py)
  }
}

/**
 * The order matters: the fourth parameter is read only once the first two show a behaviour
 * command, as other commands may not have one.
 */
const hidesTerrain = ({ parameters }: Command) =>
  parameters[0] === SettingsPlugin.behavior &&
  parameters[1] === 'ai' &&
  (parameters[3] as Record<string, string>).type === hiddenTerrain
