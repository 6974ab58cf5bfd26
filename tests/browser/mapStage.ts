import { strToU8 } from 'fflate'
import { DataManager } from '../../src/engine/model/data/DataManager.ts'
import { ImageFrame } from '../../src/engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer } from '../../src/engine/model/game.ts'
import type { HeadlessRun } from '../../src/engine/model/headless/HeadlessRun.ts'
import { pictureSizes, view } from '../../src/engine/model/ports.ts'
import type { AnimationRecord } from '../../src/engine/model/records.ts'
import { Bitmap } from '../../src/engine/view/base/Bitmap.ts'
import { ImageManager } from '../../src/engine/view/base/ImageManager.ts'
import type { EffectDescription } from '../../src/engine/view/effects/description.ts'
import { EffectManager } from '../../src/engine/view/effects/EffectManager.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { Game_CharacterDynamicCreate } from '../../src/model/Game_CharacterDynamicCreate.ts'
import { beginMadeUpGame, enterStories, madeUpMap, page } from '../../src/model/testing/madeUpGame.ts'
import type { ParsedMap } from '../../src/physics/tiled/parsedMap.ts'
import { parsedMaps } from '../../src/physics/tiled/parsedMaps.ts'
import { Sprite_BossHpBar } from '../../src/ui/hud/enemies/Sprite_BossHpBar.ts'
import { Sprite_EnemyHpBar } from '../../src/ui/hud/enemies/Sprite_EnemyHpBar.ts'
import { Window_FloatMessage } from '../../src/ui/hud/overhead/Window_FloatMessage.ts'
import { Sprite_Character } from '../../src/view/Sprite_Character.ts'
import { Spriteset_Map } from '../../src/view/Spriteset_Map.ts'

export { $gameMap, Game_CharacterDynamicCreate }

const glow: EffectDescription = {
  length: 20,
  loop: true,
  emitters: [{ shape: 'ring', life: 20, size: [40, 40], colour: ['#ffffff', '#ffffff'] }],
}
const record: AnimationRecord = {
  effectName: 'glow',
  scale: 100,
  speed: 100,
  soundTimings: [],
  flashes: [],
  frames: 20,
  loop: true,
  rotation: [0, 0, 0],
  offset: [0, 0],
}

/** Over heads. */
const smallBars = ['map_hp_small', 'map_hp_small_enemy', 'map_sp_small', 'spec_progress_small']

let session: HeadlessRun['session']
export let spriteset: Spriteset_Map

/** A map with two events and one effect, 1. */
export async function begin(note = ''): Promise<void> {
  await Graphics.initialize(1152)
  parsedMaps.set('data/Map001.tmx', { properties: {}, layers: [] } as unknown as ParsedMap)
  DataManager.setReader(async () => strToU8(JSON.stringify({ glow })))
  await EffectManager.load('glow')
  session = beginMadeUpGame([madeUpMap([{ pages: [page()] }, { pages: [page()] }], { note })], {
    animations: [null, record],
  }).session
  pictureSizes.set('system/balloons', { width: 288, height: 480 })
  pictureSizes.set('ui/icons', { width: 384, height: 128 })
  for (const bar of smallBars)
    for (const part of ['', '_back', '_progress', '_letter'])
      pictureSizes.set(`ui/${bar}${part}`, { width: 72, height: 10 })
  spriteset = new Spriteset_Map()
}

/** A red picture for layers. */
export function drawOverlay(name: string): void {
  const red = new Bitmap(50, 50)
  red.fill('#ff0000')
  ImageManager.keep(`img/overlays/${name}`, red)
}

/** 16 pixels wide and high, with nothing in the right half. */
export function drawHalfFigure(name: string): void {
  const figure = new Bitmap(16, 16)
  figure.fillBox(0, 0, 8, 16, '#ff0000')
  ImageManager.keep(`img/characters/${name}`, figure)
  ImageManager.keep('img/pictures/shattered_partical', new Bitmap(12, 12))
}

/** In the middle of the screen. */
export function middle(): string {
  const { gl } = Graphics.renderer
  const pixel = new Uint8Array(4)
  gl.readPixels(view.width / 2, view.height / 2, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, pixel)
  return pixel.slice(0, 3).join(' ')
}

export function step(): void {
  session.update(true)
  spriteset.update()
  Graphics.render(spriteset)
}

/** The map scene ends and begins anew, as around a menu. */
export function reopen(meanwhile = () => {}): void {
  spriteset.preserveAnimation()
  spriteset.destroy()
  meanwhile()
  spriteset = new Spriteset_Map()
}

/** Whether the face on the boss's bar looks worried, for each pair of HP from 0 to 1. */
export function bossWorries(pairs: [heroine: number, boss: number][]): boolean[] {
  for (const picture of ['hp_back', 'hp_roll', 'hp_progress', 'face_back'])
    pictureSizes.set(`ui/map_boss_${picture}`, { width: 100, height: 20 })
  pictureSizes.set('ui/boss_score_star', { width: 20, height: 20 })
  const boss = $gameMap.mapEvent(1)!
  boss.initBattleObject(2)
  $gameMap.setBossEvent(1)
  const bar = new Sprite_BossHpBar()
  return pairs.map(shares => {
    for (const [i, { _battleObject }] of [$gamePlayer.actor(), boss].entries())
      _battleObject!._hp = _battleObject!.mhp * shares[i]!
    for (let step = 0; step < 30; step++) bar.update()
    return bar['_face']['_dangerFace'].alpha === 1
  })
}

/** How wide the enemy's bar and its trail are, of 100 pixels, after a blow by so many times its HP. */
export function enemyBarAfter(blow: number): number[] {
  for (const picture of ['back', 'roll', 'progress'])
    pictureSizes.set(`ui/map_enemy_hp_${picture}`, { width: 100, height: 20 })
  const enemy = $gameMap.mapEvent(1)!
  enemy.initBattleObject(2)
  const { mhp } = enemy._battleObject!
  const bar = new Sprite_EnemyHpBar()
  const layers = [bar['_fill'], bar['_trail']]
  for (const layer of layers) layer.bitmap = new Bitmap(100, 20)
  enemy._battleObject!.hp = 0
  $gameMap.setHotEvent(1, { initHp: mhp * blow })
  bar.update()
  return layers.map(({ width }) => width)
}

/** Which part of a sheet of 80 by 40 pixels is shown, or of one three times as large: for each image key, frame by frame. */
export function cutCells(keys: [key: string, frame: number, scale?: number][]): number[][] {
  pictureSizes.set('characters/sheet', { width: 80, height: 40 })
  pictureSizes.set('characters/sheet@3', { width: 240, height: 120 })
  ImageFrame.load([
    ['sheet', { width: 4, height: 2, rtl: true }],
    ['large', { width: 2, res: 'sheet' }],
  ])
  const character = new Game_CharacterDynamicCreate()
  const sprite = new Sprite_Character(character)
  const cuts: number[][] = []
  sprite.setCharacterBitmap = () => {}
  sprite._contentSprite.showPart = (...part) => cuts.push(part)
  for (const [key, frame, scale = 1] of keys) {
    character.setScale(scale)
    character.setImage(key)
    character.setFramePos(frame)
    sprite.update()
  }
  return cuts
}

/** How much of a speech bubble is in the picture, and where the speaker is seen from it. */
export function bubbleOf(x: number, y: number): [seen: 'all' | 'part' | 'none', speaker: 'below' | 'above'] {
  enterStories({ 1: ['Somebody has something to say that takes two lines.'] })
  $gamePlayer.requestFloatMessage(1)
  const bubble = new Window_FloatMessage($gamePlayer)
  $gamePlayer.placeAt($gameMap.displayLeft() + x, $gameMap.displayTop() + y)
  for (let i = 0; i < 20; i++) bubble.update()
  const { minX, minY, maxX, maxY } = bubble.getBounds()
  const isWhole = minX >= 0 && minY >= 0 && maxX <= view.width && maxY <= view.height
  const isOutside = maxX <= 0 || minX >= view.width
  return [isWhole ? 'all' : isOutside ? 'none' : 'part', minY < y ? 'below' : 'above']
}

/** Somebody speaks at the upper edge of the picture, and she stands so far below. */
export function isHiddenByWords(distance: number): boolean {
  enterStories({ 1: ['Somebody has something to say that takes two lines.'] })
  const speaker = $gameMap.event(1)!
  speaker.requestFloatMessage(1)
  const bubble = new Window_FloatMessage(speaker)
  speaker.placeAt($gameMap.displayLeft() + 600, $gameMap.displayTop() + 60)
  $gamePlayer.placeAt(speaker.px, speaker.py + distance)
  for (let i = 0; i < 20; i++) bubble.update()
  const { minY, maxY } = bubble.getBounds()
  const feet = $gamePlayer.py - $gameMap.displayTop()
  bubble.destroy()
  return minY < feet && maxY > feet - $gamePlayer.hitOffsets().t
}
