import { Game_BattleObject } from '../../../../combatdata/Game_BattleObject.ts'
import { ImageFrame, type ImageFrameData } from '../../../../engine/model/data/ImageFrame.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'

const maxStarNum = 5
const itemMargin = 10
const starScale = 0.8
/** Left end of the stars, from the middle. */
const starsX = -78
const gap = 32
/** Large ones are shown smaller, so that they stay in their place. */
const room = { width: 96, margin: 6 }

/** In place of the picture that the template names. */
const specialImageReplace: Readonly<Record<number, string>> = { 359: ';dizo_n_stand' }
const extraSignature: Readonly<Record<number, string>> = { 35: ';vozi_bomb', 87: ';vozi_bomb_water' }

const characterPicture = (name: string) => ImageManager.loadBitmap('img/characters/', name)

/** A boss and the stars that were earned with it; a question mark for those that haven't been beaten yet. */
export class Sprite_MenuBookBossScoreStar extends Sprite {
  private readonly frames: ImageFrameData | null = null
  private readonly character: Sprite
  private frameCount = 0

  constructor(id: number, score: number, cell: { width: number; height: number }) {
    super()
    const star = ImageManager.loadUI('menu_boss_score_star')
    if (score > 0) {
      const name = specialImageReplace[id] ?? Game_BattleObject.template().get(id)!.standingImage!
      this.frames = ImageFrame.info(name)
      this.character = this.addChild(new Sprite(characterPicture(this.frames.res || name)))
      this.updateCharacterFrame()
    } else this.character = this.addChild(new Sprite(ImageManager.loadUI('menu_boss_score_unknow')))

    const { width, height } = this.character
    const scale = Math.min(1, room.width / width, (cell.height - room.margin) / height)
    this.character.scale.set(scale)
    this.character.anchor.set(0, 0.5)
    const total = width * scale + gap + maxStarNum * star.width + itemMargin
    this.character.x = -total / 2
    const badge = score > 0 && extraSignature[id]
    if (badge) {
      const picture = this.addChild(new Sprite(characterPicture(badge)))
      const { width: columns, height: rows } = ImageFrame.info(badge)
      picture.showPart(0, 0, picture.width / columns, picture.height / rows)
      picture.position.set(this.character.x + width * scale + itemMargin, (-height * scale) / 2)
    }
    for (let i = 0; i < maxStarNum; i++) {
      const name = i < score ? 'menu_boss_score_star' : 'menu_boss_score_star_dark'
      const sprite = this.addChild(new Sprite(ImageManager.loadUI(name)))
      sprite.anchor.set(0, 0.5)
      sprite.scale.set(starScale)
      sprite.x = starsX + i * star.width
    }
  }

  override update(): void {
    super.update()
    this.frameCount++
    this.updateCharacterFrame()
  }

  private updateCharacterFrame(): void {
    if (!this.frames) return
    const { width: columns, height: rows, frameSpeed, startOffset, endOffset } = this.frames
    const count = Math.max(1, columns * rows - startOffset - endOffset)
    const shown = frameSpeed > 0 ? Math.floor(this.frameCount / frameSpeed) % count : 0
    const cell = startOffset + shown
    const { width, height } = this.character.bitmap!
    const size = { width: width / columns, height: height / rows }
    const [column, row] = [cell % columns, Math.floor(cell / columns)]
    this.character.showPart(column * size.width, row * size.height, size.width, size.height)
  }
}
