import type { Game_BattleObject } from '../../../combatdata/Game_BattleObject.ts'
import { $dataMap } from '../../../engine/model/data.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import type { MapChild } from '../../../engine/view/map/Tilemap.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { OverlaySpriteset } from '../../../visuals/view/OverlaySpriteset.ts'
import type { Area } from '../areas.ts'
import { Sprite_BossRushStarRecord } from './Sprite_BossRushStarRecord.ts'
import { Sprite_BossRushTimeRecord } from './Sprite_BossRushTimeRecord.ts'
import { Sprite_ConsumableInUse } from './Sprite_ConsumableInUse.ts'
import { Sprite_HPSmallBar } from './Sprite_HPSmallBar.ts'
import { Sprite_SmallSpecProgress } from './Sprite_SmallSpecProgress.ts'
import { Sprite_SPSmallBar } from './Sprite_SPSmallBar.ts'
import { hpSmallBarName, spSmallBarName } from './smallBars.ts'
import { Window_FloatMessage } from './Window_FloatMessage.ts'

interface Overhead {
  battleObject: Game_BattleObject
  parts: MapChild[]
}

/** Small bars over whoever fights. */
export abstract class OverheadSpriteset extends OverlaySpriteset {
  declare _overhead: Map<Game_CharacterBase, Overhead>

  /** What lies on the screen in front of the map. */
  declare barsInFront: () => readonly Area[]

  override initialize(): void {
    this.barsInFront = () => []
    this._overhead = new Map()
    super.initialize()
  }

  override createConsumableIcon(): void {
    this._tilemap.addChild(new Sprite_ConsumableInUse())
  }

  /** Notes name the events that keep the records. */
  override createBossRushRecord(): void {
    const { bossRushRecordStar, bossRushRecordTime } = $dataMap.meta
    const star = Number.parseInt(String(bossRushRecordStar), 10)
    const time = Number.parseInt(String(bossRushRecordTime), 10)
    if ($gameMap.mapEvent(star)) this._tilemap.addChild(new Sprite_BossRushStarRecord(star))
    if ($gameMap.mapEvent(time)) this._tilemap.addChild(new Sprite_BossRushTimeRecord(time))
  }

  override update(): void {
    super.update()
    for (const character of this._characters.keys()) this.updateOverhead(character)
    for (const character of this._overhead.keys())
      if (!this._characters.has(character)) this._overhead.delete(character)
  }

  /** Pages begin and end: who begins to fight gets bars, who becomes somebody else gets others. */
  updateOverhead(character: Game_CharacterBase): void {
    const battleObject = character.battleObject()
    const old = this._overhead.get(character)
    if (!battleObject || old?.battleObject === battleObject) return
    for (const part of old?.parts ?? []) this.removeCharacterPart(character, part)
    const parts = [
      this.createSpSmallBar(character),
      this.createHpSmallBar(character),
      this.createSpecProgress(character),
      this.createFloatMessageWindow(character),
    ].filter(part => part !== null)
    for (const part of parts) this.addCharacterPart(character, part)
    this._overhead.set(character, { battleObject, parts })
  }

  createSpSmallBar(character: Game_CharacterBase): MapChild | null {
    const name = spSmallBarName(character)
    return name ? new Sprite_SPSmallBar(character, name) : null
  }

  createHpSmallBar(character: Game_CharacterBase): MapChild | null {
    const name = hpSmallBarName(character)
    if (!name || character.isNoHpSmallBar() || character.battleObject()?.unlimitHp) return null
    const below = spSmallBarName(character)
    const lift = below ? ImageManager.loadUI(below).height : 0
    return new Sprite_HPSmallBar(character, name, lift)
  }

  createSpecProgress(character: Game_CharacterBase): MapChild | null {
    return character.battleObject()?.hasSpecProgress ? new Sprite_SmallSpecProgress(character) : null
  }

  createFloatMessageWindow(character: Game_CharacterBase): MapChild | null {
    return character.enableFloatMessage()
      ? new Window_FloatMessage(character, () => this.barsInFront())
      : null
  }
}
