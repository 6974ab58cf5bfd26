import { round } from '../core/UtilsNumbers.ts'
import { isMakingBlank } from '../engine/model/classes.ts'
import { $gameMap } from '../engine/model/game.ts'
import { BuffedObject } from './BuffedObject.ts'
import { battleObjects } from './battleObjects.ts'
import { growthRate, heroineHp } from './growth/hpGrowth.ts'
import type { BattleObjectTemplate } from './templates/template.ts'

/**
 * What a fight needs to know of one body: its HP, SP and ZP, how it moves, looks and sounds. It begins as its template
 * says; whoever holds it may change everything.
 */
export class Game_BattleObject extends BuffedObject {
  static readonly _template: ReadonlyMap<number, BattleObjectTemplate> = battleObjects

  static template(): ReadonlyMap<number, BattleObjectTemplate> {
    return Game_BattleObject._template
  }

  _templateId: number | undefined
  _hp = 1
  _mhp = 1
  sp = 0
  zp = 0

  /** Without an id, things begin with the heroine's values. */
  constructor(templateId?: number) {
    super()
    if (isMakingBlank()) return
    this._templateId = templateId
    this.applyTemplate(templateId ?? 0)
    this._mhp = round(this.hpNumericalStep(this._mhp))
    this.hp = this.mhp
    this.sp = this.msp
    this.zp = Math.trunc(this.mzp / 2)
  }

  applyTemplate(templateId: number): void {
    const template = battleObjects.get(templateId)
    for (const name in template)
      (this as Record<string, unknown>)[name] = template[name as keyof typeof template]
  }

  templateId(): number | undefined {
    return this._templateId
  }

  templateData(): BattleObjectTemplate | undefined {
    return this._templateId === undefined ? undefined : battleObjects.get(this._templateId)
  }

  /** Takes a field from the template again, if the template has anything to say about it. */
  initField(name: keyof BattleObjectTemplate): void {
    const value = this.templateData()?.[name]
    if (value) Object.assign(this, { [name]: value })
  }

  isPlayerObject(): boolean {
    return this.player
  }

  get hp(): number {
    return Math.trunc(this._hp)
  }

  /** Who is down stays down, unless death can't touch it. */
  set hp(hp: number) {
    if (this._hp !== 0) this._hp = Math.max(0, hp)
    if (this._hp < 1 && (this.immueDeath || this.getBuffVal('hp_lock') !== 0)) this._hp = 1
  }

  get mhp(): number {
    return this.player ? this._mhp + heroineHp(this.step) : this._mhp
  }

  set mhp(hp: number) {
    this._mhp = hp
  }

  addHp(hp: number): void {
    this.hp = this._hp + hp
    this.hp = Math.min(this._hp, this.mhp)
  }

  addSp(sp: number): void {
    this.sp = within(this.sp + sp, this.msp)
  }

  addZp(zp: number): void {
    this.zp = within(this.zp + zp, this.mzp)
  }

  /** Pays, or answers that there isn't enough. */
  useZp(zp: number): boolean {
    if (this.zp < zp) return false
    this.addZp(-zp)
    return true
  }

  numericalStep(): number {
    return Math.trunc(this.step)
  }

  hpNumericalStep(hp: number): number {
    return hp * growthRate(this)
  }

  /** One step: what comes back or is lost by itself, then the time of the buffs. */
  update(): void {
    this.updateHp()
    this.updateSp()
    this.updateZp()
    this.updateBuff()
  }

  updateHp(): void {
    if (this.unlimitHp || this._buff.length === 0) return
    const change =
      this.getBuffVal('hp_resume') - this.getBuffVal('hp_drop') + this.getBuffVal('hp_resume_very_easy')
    if (change !== 0) this.addHp(change * $gameMap.deltaTime())
  }

  updateSp(): void {
    if (this.msp === 0) return
    const change = this.spResumeSpeed + this.getBuffVal('sp_resume') - this.getBuffVal('sp_drop')
    this.addSp(change * $gameMap.deltaTime())
  }

  updateZp(): void {
    const change = this.getBuffVal('zp_resume')
    if (change !== 0) this.addZp(change * $gameMap.deltaTime())
  }
}

function within(value: number, end: number): number {
  return Math.max(0, Math.min(value, end))
}
