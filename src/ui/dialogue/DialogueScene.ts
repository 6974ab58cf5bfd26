import { TouchScene } from '../touch/TouchScene.ts'
import { Sprite_Artwork } from './Sprite_Artwork.ts'
import { Sprite_SkipStory, skipStoryOptions } from './Sprite_SkipStory.ts'

/** A map on which one sees who speaks. */
export class DialogueScene extends TouchScene {
  declare _artwork: Sprite_Artwork
  declare _skipStory: Sprite_SkipStory

  /** The windows lie over the people. */
  override createWindowLayer(): void {
    this.createArtwork()
    this.createSkipStory()
    super.createWindowLayer()
  }

  createArtwork(): void {
    this._artwork = this.addChild(new Sprite_Artwork())
  }

  createSkipStory(): void {
    this._skipStory = this.addChild(new Sprite_SkipStory(skipStoryOptions))
  }

  override createAllWindows(): void {
    super.createAllWindows()
    this._artwork.setMessageWindow(this._messageWindow)
  }
}
