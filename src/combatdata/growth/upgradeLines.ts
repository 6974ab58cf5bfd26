import type { EffectText } from './upgradeTexts.ts'
import * as texts from './upgradeTexts.ts'

/** Something of the heroine that grows level by level. */
export interface UpgradeLine {
  /** Its picture; "stones" and "weapons" with the row there, which she must own to let it grow. */
  itemIconType: 'hpmax' | 'normal_attack' | 'up_attack' | 'down_attack' | 'dash' | 'stones' | 'weapons'
  itemIconIdx: number
  /** Key of a text. */
  name: string
  /** The highest level at a step of the story. */
  cap(step: number): number
  effectText: EffectText
  /** Strengtheners for a level. */
  cost: number
}

/** One more level for so many steps of the story. */
const every = (steps: number) => (step: number) => Math.trunc(step / steps) + 1

const line = (
  icon: string,
  name: string,
  cap: UpgradeLine['cap'],
  cost: number,
  effectText: EffectText,
): UpgradeLine => {
  const [itemIconType, idx = 0] = icon.split(' ')
  return {
    itemIconType: itemIconType as UpgradeLine['itemIconType'],
    itemIconIdx: Number(idx),
    name: `STATIC_TEXT_${name}`,
    cap,
    cost,
    effectText,
  }
}

/** By number. The first is her HP, and has its own strengtheners. */
export const upgradeLines: readonly UpgradeLine[] = [
  line('hpmax', 'UPGRADE_HP', step => (step + 1) * 4, 1, texts.hpmaxEffectText),
  line('normal_attack', 'SKILL_NAME_TRIPLE_ATTACK', every(1), 2, texts.tripleAttackEffectText),
  line('up_attack', 'SKILL_NAME_UP_ATTACK', every(3), 3, texts.upAttackEffectText),
  line('down_attack', 'SKILL_NAME_DOWN_ATTACK', every(3), 3, texts.upAttackEffectText),
  line('stones 0', 'SKILL_NAME_DOUBLE_ATTACK', every(1), 1, texts.doubleAttackEffectText),
  line('stones 1', 'SKILL_NAME_DOWN_DASH', every(1), 1, texts.downDashAttackEffectText),
  line('stones 4', 'SKILL_NAME_SKATEBOARD_ATTACK', every(3), 3, texts.upAttackEffectText),
  line('stones 2', 'SKILL_NAME_ROLL_ATTACK', every(3), 4, texts.upAttackEffectText),
  line('stones 7', 'SKILL_NAME_CHARGE_ATTACK', every(1.5), 2, texts.chargeAttackEffectText),
  line('stones 6', 'SKILL_NAME_UP_DASH', every(1.5), 2, texts.upDashEffectText),
  line('dash', 'SKILL_NAME_DASH', every(3), 3, texts.dashEffectText),
  line('weapons 0', 'WEAPON_NAME1', every(1.5), 2, texts.weapon1AttackEffectText),
  line('weapons 2', 'WEAPON_NAME3', every(3), 4, texts.weapon3AttackEffectText),
  line('weapons 1', 'WEAPON_NAME2', every(1.5), 2, texts.weapon2AttackEffectText),
  line('weapons 3', 'WEAPON_NAME4', every(3), 4, texts.weapon4AttackEffectText),
]

export const hpLine = 0
