import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { Graphics } from '../../../engine/view/Graphics.ts'
import type { Area } from '../areas.ts'
import { fromLeft } from '../bars/Sprite_Bar.ts'
import { Sprite_BuffIconGroup } from '../buffs/Sprite_BuffIconGroup.ts'
import { Sprite_BarFace } from '../player/Sprite_BarFace.ts'
import { Sprite_BossScoreStar } from './Sprite_BossScoreStar.ts'
import { hpShare, Sprite_EnemyHpBar } from './Sprite_EnemyHpBar.ts'

const bossBar = {
  backName: 'map_boss_hp_back',
  rollName: 'map_boss_hp_roll',
  progressName: 'map_boss_hp_progress',
  progressOffset: { x: 37, y: 3 },
  rollSpeed: 1 / 120,
  rollInterval: 120,
}
const emptyFace = {
  backName: 'map_boss_face_back',
  faceName: '',
  dangerFaceName: '',
  faceOffset: { x: 54, y: 56 },
}
/** From the right edge of the screen. */
const fromEdge = 432
const barY = 45
const places = { back: [-41, -62], face: [-67, -45], buffs: [38, 48], stars: [52, -2] } as const
/** Face, stars and buffs included. */
const frame: Area = { left: -67, top: -45, right: 420, bottom: 84 }
const starSize = 0.6
const beyondEdge = 10

/** The boss: HP, face, buffs, and the stars that the fight would earn if it ended now. */
export class Sprite_BossHpBar extends Sprite_EnemyHpBar {
  private readonly _face = this.addChild(new Sprite_BarFace(emptyFace, () => this.progress()))
  private readonly _buffGroup = this.addChild(new Sprite_BuffIconGroup())
  private readonly _scoreStar = this.addChild(new Sprite_BossScoreStar())
  protected override readonly frame = frame
  private _starNum = 0

  constructor() {
    super(bossBar, () => hpShare($gameMap.bossEvent()), fromLeft)
    this._showX = Graphics.width - fromEdge
    this._back.position.set(...places.back)
    this._face.position.set(...places.face)
    this._buffGroup.position.set(...places.buffs)
    this._scoreStar.position.set(...places.stars)
    this._scoreStar.scale.set(starSize)
    this.position.set(this.progress() > 0 ? this._showX : this.hiddenX(), barY)
  }

  override update(): void {
    if ($gameMap.pollSyncBossEventHp()) this.sync(this.progress())
    super.update()
    this.refreshBossFace()
    this.refreshStar()
  }

  override updateHotEventChange(): void {
    const boss = $gameMap.bossEvent()
    if (!boss || boss === this._cachedHotEvent) return
    this._cachedHotEvent = boss
    this._buffGroup.setCharacter(boss)
  }

  /** In each step: some get theirs only when their page begins. */
  refreshBossFace(): void {
    const boss = $gameMap.bossEvent()?.battleObject()
    if (boss) this._face.setFaceName(boss.faceName, boss.dangerFaceName || boss.faceName)
  }

  refreshStar(): void {
    const score = $gamePlayer.generateBossScore()
    if (!$gameMap.bossEvent() || score === this._starNum) return
    this._starNum = score
    this._scoreStar.refreshStar('left', score)
  }

  /** The face sticks out on the left. */
  override hiddenX(): number {
    return Graphics.width - places.face[0] + beyondEdge
  }

  override isBarShelterPlayer(): boolean {
    return $gameMap.isHiddenBossHpBar() || super.isBarShelterPlayer()
  }
}
