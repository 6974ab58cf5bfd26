/*
 * Layers triggers, gauges and the boss rush over the fighting map. The start and both updates run
 * the inherited part first.
 */
import { mixIn } from '../engine/model/mixIn.ts'
import { BossRush } from '../map/BossRush.ts'
import { MapGauges } from '../map/MapGauges.ts'
import { MapTriggers } from '../map/triggers/MapTriggers.ts'
import { FightingMap } from '../statem/hits/FightingMap.ts'

/**
 * Merges the mixed-in members into the type; mixIn supplies them at run time, so both lists must
 * name the same classes.
 */
export interface Game_Map extends MapTriggers, MapGauges, BossRush {}

/** The map on which the heroine is, with all that can happen there. */
export class Game_Map extends FightingMap {
  override initialize(): void {
    super.initialize()
    this.clearFloatingGuides()
    this.clearGauges()
    this.resetBossRush(false)
  }

  override updatePhysicsOther(): void {
    super.updatePhysicsOther()
    this.updateBossRushTime()
  }

  override updateSpeech(): void {
    super.updateSpeech()
    this.updateFloatMessages()
  }

  override isInBossRoom(): boolean {
    return this._bossRushStarted || super.isInBossRoom()
  }
}

mixIn(Game_Map, MapTriggers, MapGauges, BossRush)
