import { $gameMap } from '../engine/model/game.ts'
import { playNormalSe } from '../visuals/soundCues.ts'
import { BattleObjectSettings } from './BattleObjectSettings.ts'
import { growthRate } from './growth/hpGrowth.ts'

/** Something that helps or hurts for a while. Whoever holds one sees its end by its time. */
export interface Buff {
  name: string
  /** Steps that it still lasts, and those that it was given. */
  time: number
  maxTime: number
  /** How strong it is. */
  para: number
  /** Who gave it: "consumables", say. */
  src: string
  /** Effect that shows on the holder every so many steps; 0: none. */
  effectId: number
  effectInterval: number
}

/** Time for a buff that lasts until it is taken away. */
export const endless = 99999999

const debuffs: ReadonlySet<string> = new Set([
  'hp_drop',
  'sp_drop',
  'atk_down',
  'def_down',
  'jump_down',
  'mov_down',
])

/** Settings that change for a while. One buff of a name at a time: a new one renews it, for better or worse. */
export class BuffedObject extends BattleObjectSettings {
  _buff: Buff[] = []

  get jumpStrength(): number {
    return this._jumpStrength * (1 - this.getBuffVal('jump_down'))
  }

  set jumpStrength(strength: number) {
    this._jumpStrength = strength
  }

  get maxMoveSpeed(): number {
    return this._maxMoveSpeed * (1 + this.getBuffVal('mov_up') - this.getBuffVal('mov_down'))
  }

  set maxMoveSpeed(speed: number) {
    this._maxMoveSpeed = speed
  }

  allBuff(): readonly Buff[] {
    return this._buff
  }

  /** How strong the buff is; 0 when there is none. */
  getBuffVal(name: string): number {
    for (const buff of this._buff) if (buff.name === name) return buff.para
    return 0
  }

  isDebuff(name: string): boolean {
    return debuffs.has(name)
  }

  addBuff(
    name: string,
    time: number,
    para = 1,
    se = false,
    src = '',
    ext?: { effectId?: number; effectInterval?: number } | null,
  ): void {
    if (this.immueDebuff && this.isDebuff(name)) return
    const effectId = ext?.effectId ?? 0
    const effectInterval = ext?.effectInterval ?? 0
    const strength = name === 'hp_resume' ? para * growthRate(this) : para
    const buff = this._buff.find(buff => buff.name === name)
    if (buff) Object.assign(buff, { time, maxTime: time, para: strength, src, effectId, effectInterval })
    else {
      this._buff.push({ name, time, maxTime: time, para: strength, src, effectId, effectInterval })
      if (se) playNormalSe('buff_add')
    }
  }

  delBuff(name: string): void {
    this.endBuffs(buff => buff.name === name)
  }

  clearDebuff(): void {
    this.endBuffs(buff => this.isDebuff(buff.name))
  }

  clearBuff(): void {
    this.endBuffs(() => true)
  }

  updateBuff(): void {
    if (this._buff.length === 0) return
    const time = $gameMap.deltaTime()
    let over = false
    for (const buff of this._buff) {
      buff.time -= time
      over ||= buff.time <= 0
    }
    if (over) this._buff = this._buff.filter(buff => buff.time > 0)
  }

  private endBuffs(ends: (buff: Buff) => boolean): void {
    for (const buff of this._buff) if (ends(buff)) buff.time = 0
    this._buff = this._buff.filter(buff => buff.time > 0)
  }
}
