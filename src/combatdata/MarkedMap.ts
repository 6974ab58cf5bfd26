import { $dataMap } from '../engine/model/data.ts'
import { $gamePlayer, $gameSwitches, $gameSystem, $gameVozi } from '../engine/model/game.ts'
import { ports } from '../engine/model/ports.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import type { Game_Map } from '../model/Game_Map.ts'
import type { Game_Player } from '../model/Game_Player.ts'
import { SeenMap } from '../visuals/SeenMap.ts'
import { isEasiest } from './byDifficulty.ts'
import { type DamageDigit, digitFloatTime, jumpingOff, maxDigitTime, moveDigits } from './damageDigits.ts'

const bossRoomSwitch = 173
export const miniGameMaps: readonly number[] = [299, 300, 325, 326]
/** Switches of the story. */
const chase = { begun: 245, over: 254 } as const
/** In place of an event's id. */
const theHeroine = 0

/** Who lay dead on a map when the heroine left it. */
export interface DeathStatus {
  id: number
  death: number[]
}

/** `initHp`: where the enemy's bar begins to fall. */
export interface HotEventOptions {
  initHp?: number
}

/** What a map knows of the fights on it. */
export class MarkedMap extends SeenMap {
  /** The event whose HP the enemy's bar shows. */
  declare _hotEvent: number | null
  declare _hotEventOpt: HotEventOptions | null
  /** 0: the heroine herself. */
  declare _bossEvent: number | null
  declare _hiddenBossEvent: boolean
  /** The boss's bar jumps to the present HP. */
  declare _syncBossEventHp: boolean
  declare _damageDigit: DamageDigit[]
  /** The step of the story at which the player was last told that she can grow. */
  declare _guideStep: number

  override initialize(): void {
    super.initialize()
    this._guideStep = 0
    this.clearBattleMarks()
  }

  clearBattleMarks(): void {
    this.clearHotEvent()
    this.clearDigit()
    this.clearBossEvent()
  }

  /** Some hazards don't hurt whoever plays on easy. */
  isEasy(): boolean {
    return isEasiest()
  }

  /** Old bosses are fought again here. */
  isInBossRoom(): boolean {
    return $gameSwitches.value(bossRoomSwitch)
  }

  isMiniGameMap(): boolean {
    return miniGameMaps.includes(this.mapId())
  }

  /** Whether a boss, a chase or a mini game keeps the heroine from going back to town. */
  checkIfAnyEnemyExist(): boolean {
    if (this.isMiniGameMap()) return true
    if ($gameSwitches.value(chase.begun) && !$gameSwitches.value(chase.over)) return true
    return this._physicsObject.some(body => body.battleObject()?.isBoss && !body.isDeath())
  }

  checkNewSkillStGuide(): void {
    const step = $gameSystem.numericalStep()
    if (step === this._guideStep) return
    this._guideStep = step
    $gameSystem.setupSoftGuide('~interact~STATIC_TEXT_ST_NEW')
  }

  // ---- who fell stays down for a while

  currentDeathStatus(this: Game_Map): DeathStatus {
    const dead = this.events().filter(event => event.isDeath())
    return { id: this.mapId(), death: dead.map(event => event.eventId()) }
  }

  loadMapDeathStatus(this: Game_Map): void {
    if (!this.applyDeathStatus($gameSystem.previousMapDeathStatus2()))
      this.applyDeathStatus($gameSystem.previousMapDeathStatus1())
  }

  applyDeathStatus(this: Game_Map, status: DeathStatus | null): boolean {
    if (this.isNightSilent()) {
      for (const event of this.events()) if (event.battleObject()?.isMonster) event.initToDeath()
      return true
    }
    if (status?.id !== this.mapId() || $dataMap.meta.always_reset !== undefined) return false
    for (const event of this.events()) if (status.death.includes(event.eventId())) event.initToDeath()
    return true
  }

  override completeLoadOther(): void {
    super.completeLoadOther()
    for (const actor of [$gamePlayer.actor(), $gameVozi.actor()]) actor.removeUselessTask()
  }

  // ---- whose HP the player sees

  setHotEvent(eventId: number, options: HotEventOptions = {}): void {
    this._hotEvent = eventId
    this._hotEventOpt = options
  }

  hotEvent(): Game_Event | undefined {
    return this._hotEvent === null ? undefined : this.mapEvent(this._hotEvent)
  }

  hotEventOpt(): HotEventOptions | null {
    return this._hotEventOpt
  }

  clearHotEventOpt(): void {
    this._hotEventOpt = null
  }

  clearHotEvent(): void {
    this._hotEvent = null
    this.clearHotEventOpt()
  }

  setBossEvent(eventId: number): void {
    this._bossEvent = eventId
  }

  bossEvent(): Game_Event | Game_Player | undefined {
    if (this._bossEvent === null) return undefined
    return this._bossEvent === theHeroine ? $gamePlayer : this.mapEvent(this._bossEvent)
  }

  clearBossEvent(): void {
    this._bossEvent = null
    this._hiddenBossEvent = false
    this._syncBossEventHp = false
  }

  setHiddenBossHpBar(hidden: boolean): void {
    this._hiddenBossEvent = hidden
  }

  isHiddenBossHpBar(): boolean {
    return this._hiddenBossEvent
  }

  setSyncBossEventHp(): void {
    this._syncBossEventHp = true
  }

  /** True once after each request. */
  pollSyncBossEventHp(): boolean {
    const asked = this._syncBossEventHp
    this._syncBossEventHp = false
    return asked
  }

  /** What to tell whom the boss has beaten; another hint each time, 0 for none. */
  checkBossHint(): number {
    const boss = this.bossEvent()?.battleObject()
    const id = boss?.templateId()
    if (!ports.settings.isHintEnabled || !boss || id === undefined || boss.hint.length === 0) return 0
    return boss.hint[ports.settings.addHintUsage(id, boss.hint.length)] ?? 0
  }

  // ---- numbers that fly off whom a blow has hit

  /** What a blow has taken, or, below 0, what has healed somebody. */
  addDamageDigit(
    character: Game_CharacterBase,
    damage: number,
    place?: { x: number; y: number } | null,
  ): void {
    if (damage > 0 && !ports.settings.damageVisible) return
    // the heroine and her companion have numbers below 0 for ids
    const jumps = damage >= 0 && character.eventId() < 0
    this._damageDigit.push({
      x: (place?.x ?? character.physicsCenterX()) - this.displayLeft(),
      y: (place?.y ?? character.physicsCenterY()) - this.displayTop(),
      dx: this.displayX(),
      dy: this.displayY(),
      damage,
      time: 0,
      ...(jumps ? jumpingOff() : { vx: 0, vy: 0, type: 'enemy' }),
    })
  }

  updateDigit(): void {
    if (this._damageDigit.length > 0) this._damageDigit = moveDigits(this._damageDigit)
  }

  damageDigit(): readonly DamageDigit[] {
    return this._damageDigit
  }

  clearDigit(): void {
    this._damageDigit = []
  }

  maxDigitTime(): number {
    return maxDigitTime
  }

  digitFloatTime(): number {
    return digitFloatTime
  }
}
