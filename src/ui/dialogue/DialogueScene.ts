import { TouchScene } from '../touch/TouchScene.ts'
import { Sprite_Artwork } from './Sprite_Artwork.ts'
import { Sprite_SkipStory, skipStoryOptions } from './Sprite_SkipStory.ts'

/** A map on which one sees who speaks. */
export class DialogueScene extends TouchScene {
  declare _artwork: Sprite_Artwork
  declare _skipStory: Sprite_SkipStory

  override createArtwork(): void {
    this._artwork = this.addChild(new Sprite_Artwork())
  }

  override createSkipStory(): void {
    this._skipStory = this.addChild(new Sprite_SkipStory(skipStoryOptions))
  }

  override setMesaageWindowToArtwork(): void {
    this._artwork.setMessageWindow(this._messageWindow)
  }
}
