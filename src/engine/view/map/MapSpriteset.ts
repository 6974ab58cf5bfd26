import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Sprite_Character } from '../../../view/Sprite_Character.ts'
import { $gameMap, $gamePlayer } from '../../model/game.ts'
import { Snow } from './Snow.ts'
import { Sprite_Balloon } from './Sprite_Balloon.ts'
import { Spriteset_Base } from './Spriteset_Base.ts'
import { type MapChild, Tilemap } from './Tilemap.ts'

interface CharacterSprites {
  sprite: Sprite_Character
  /** All that belongs to the character in the map's container, its sprite included. */
  parts: MapChild[]
}

/**
 * The picture of a map, in the order that all subsystems share: what is empty here is filled by theirs. It reads the
 * model and changes nothing there.
 */
export abstract class MapSpriteset extends Spriteset_Base {
  declare _tilemap: Tilemap
  declare _weather: Snow
  declare _characters: Map<Game_CharacterBase, CharacterSprites>

  override initialize(): void {
    this._characters = new Map()
    super.initialize()
    this.updateGameFilters(true)
  }

  override buildLower(): void {
    super.buildLower()
    this.createTilemap()
    this.createCharacters()
    this.createBulletGroups()
    this.createConsumableIcon()
    this.createBossRushRecord()
    this.createWeather()
  }

  createTilemap(): void {
    this._tilemap = new Tilemap()
    this._effectsContainer = this._tilemap
    this._baseSprite.addChild(this._tilemap)
    this.createLightLayers()
    this.createOverlays()
    this.updateOverlays()
    this.createDevAttackHitBox()
  }

  createLightLayers(): void {}
  createOverlays(): void {}
  createDevAttackHitBox(): void {}
  createBulletGroups(): void {}
  createConsumableIcon(): void {}
  createBossRushRecord(): void {}

  createWeather(): void {
    this._weather = new Snow()
    this._baseSprite.addChild(this._weather)
  }

  /** One step. */
  update(): void {
    this.updateCharacterCreate()
    this.updatePosition()
    this.updateTilemap()
    this.processAnimationRequests()
    this._tilemap.update()
    this._effects.dropEnded()
    this._weather.update()
    this.updatePictures()
    this.updateLightShader()
    this.updateBaseFilters()
    this.updateCharacterRemove()
    this.updateGameFilters(false)
    this.updateShatteredCharacter()
  }

  /** Scrolls first, so that nothing trails the camera by a frame. */
  updateTilemap(): void {
    this._tilemap.origin.set($gameMap.displayLeft(), $gameMap.displayTop())
    this.updateOverlays()
    this.updateMapScale()
    this.updateBullets()
  }

  /** Only the map itself: pictures, colours and bars keep their size. */
  updateMapScale(): void {
    this._baseSprite.scale.set($gameMap.scale())
  }

  updateOverlays(): void {}
  updateBullets(): void {}
  updateLightShader(): void {}
  updateGameFilters(_isNew: boolean): void {}
  updateShatteredCharacter(): void {}

  // ---- characters

  createCharacters(): void {
    for (const event of $gameMap.events()) this.createCharacter(event)
    this.createCharacter($gamePlayer)
    this.updateCharacterCreate()
  }

  abstract makeCharacterSprite(character: Game_CharacterBase): Sprite_Character

  createCharacter(character: Game_CharacterBase): Sprite_Character {
    const sprite = this.makeCharacterSprite(character)
    this._characters.set(character, { sprite, parts: [] })
    this.addCharacterPart(character, sprite)
    this.addCharacterPart(character, new Sprite_Balloon(character))
    return sprite
  }

  /** Puts something on the map that goes when the character goes. */
  addCharacterPart(character: Game_CharacterBase, part: MapChild): void {
    this._tilemap.addChild(part)
    this._characters.get(character)?.parts.push(part)
  }

  removeCharacterPart(character: Game_CharacterBase, part: MapChild): void {
    const parts = this._characters.get(character)?.parts
    const index = parts?.indexOf(part) ?? -1
    if (index < 0) return
    parts!.splice(index, 1)
    part.destroy()
  }

  override spriteOf(character: Game_CharacterBase): Sprite_Character | null {
    return this._characters.get(character)?.sprite ?? null
  }

  /** Who joined the map since the last step. */
  updateCharacterCreate(): void {
    for (const character of $gameMap.dynamicCharacters())
      if (!this._characters.has(character)) this.createCharacter(character)
  }

  /** Whoever is about to leave the map isn't seen any more. */
  updateCharacterRemove(): void {
    const dynamic = $gameMap.dynamicCharacters()
    let expected = $gameMap.events().length + 1
    for (const character of dynamic) if (!character.isRemove()) expected++
    if (this._characters.size === expected) return
    const staying = dynamic.filter(character => !character.isRemove())
    const seen = new Set([...$gameMap.events(), ...staying, $gamePlayer])
    for (const [character, { parts }] of this._characters) {
      if (seen.has(character)) continue
      this.leaveEffects(character)
      for (const part of parts) part.destroy()
      this._characters.delete(character)
    }
  }

  /** A blast outlives whoever burst; what glows without end does not. */
  leaveEffects(character: Game_CharacterBase): void {
    for (const effect of [...this._effects.on(character)]) {
      if (effect.loops()) this._effects.end(effect)
      else effect.stayBehind()
    }
  }
}
