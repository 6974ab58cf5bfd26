import { type TextStyle, textPicture } from '../../../../core/view/textPicture.ts'
import { $gamePlayer } from '../../../../engine/model/game.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import type { Game_Actor } from '../../../../model/Game_Actor.ts'
import { Sprite_ItemIcon } from '../../../notices/Sprite_ItemIcon.ts'

const textX = 9
const style: TextStyle = { fontSize: 16, textColor: textInk }

interface Counted {
  category: string
  count: (actor: Game_Actor) => number
  /** Of the icon, which hangs over the left end. */
  icon: { x: number; y: number }
}

const bells: Counted = { category: 'bell', count: actor => actor.bellNum(), icon: { x: -24, y: -4 } }

/** How many bells the heroine has. Its left end is its origin, on the middle line. */
export class Sprite_Bell extends Sprite {
  private readonly count: Counted['count']
  private readonly number: DrawnSprite
  private shown = -1

  constructor({ category, count, icon }: Counted = bells) {
    super(ImageManager.loadUI('bell_back'))
    this.count = count
    this.anchor.y = 0.5
    const picture = this.addChild(new Sprite_ItemIcon(category))
    picture.anchor.y = 0.5
    picture.position.copyFrom(icon)
    this.number = this.addChild(new DrawnSprite())
    this.number.anchor.y = 0.5
    this.number.x = textX
    this.update()
  }

  override update(): void {
    super.update()
    const number = this.count($gamePlayer.actor())
    if (number === this.shown) return
    this.shown = number
    this.number.redraw(textPicture(number, this.width, this.height, style))
  }
}

export class Sprite_JoyCoin extends Sprite_Bell {
  constructor() {
    super({ category: 'joycoin', count: actor => actor.joyCoinNum(), icon: { x: -24, y: 0 } })
  }
}

export class Sprite_SkillSt extends Sprite_Bell {
  constructor() {
    super({ category: 'skillst', count: actor => actor.skillStrengthNum(), icon: { x: -12, y: 0 } })
  }
}

export class Sprite_HPSt extends Sprite_Bell {
  constructor() {
    super({ category: 'hpst', count: actor => actor.hpStrengthNum(), icon: { x: -12, y: 0 } })
  }
}
