import { DataManager } from './data/DataManager.ts'
import { setData } from './data.ts'
import { $gameMap, $gameMessage, $gamePlayer, $gameScreen, $gameSystem, $gameTemp } from './game.ts'
import { ports } from './ports.ts'
import { warnOnce } from './warn.ts'

const mapScene = 'Scene_Map'

/** The model's side of a visit to the map. A map scene drives it, or without a page a headless run. */
export class MapSession {
  /** Before the display is built. Answers whether the heroine was brought to another place. */
  start(): boolean {
    if (!$gamePlayer.isTransferPending()) return false
    const mapId = $gamePlayer.targetMapId()
    const map = DataManager.getCachedData(mapId)
    if (!map) return this.stayHere(mapId)
    setData({ map })
    $gamePlayer.performTransfer()
    this.onTransferEnd()
    return true
  }

  onTransferEnd(): void {
    $gameMap.autoplay()
    if ($gamePlayer.shouldAutoSaveAfterTransfer() && $gameTemp.triggerAutoSave()) this.saveByItself()
  }

  stayHere(mapId: number): false {
    if ($gameMap.mapId() === 0) throw new Error(`The game begins on map ${mapId}, which isn't there`)
    warnOnce(`Map ${$gameMap.mapId()}: a transfer leads to map ${mapId}, which isn't there`)
    $gamePlayer.clearTransferInfo()
    return false
  }

  /** One step. `active`: no change of scene is under way. */
  update(active: boolean): void {
    $gameMap.update(active)
    $gamePlayer.update(active)
    $gameScreen.update()
    if (!ports.scenes.isChangePending()) this.requestScene()
    if (!$gameMap.isEventBusy()) $gameMessage.resetSkipMode()
    if ($gameTemp.pollAutoSaveRequest()) this.saveByItself()
    this.endStep()
  }

  /** At most one scene, the first that is wanted. */
  requestScene(): void {
    if ($gamePlayer.isTransferPending()) ports.scenes.goTo(mapScene)
    else if (this.isMenuCalled()) ports.scenes.push('Scene_Menu')
    else if ($gameSystem.hardGuide()) ports.scenes.push('Scene_HardGuide')
    else if ($gameSystem.hasLastObtainItem()) ports.scenes.push('Scene_ItemObtain')
  }

  /** While a story is told, the key skips what was read. Who has fallen can neither save nor eat any more. */
  isMenuCalled(): boolean {
    if (!$gameSystem.menuAllowed() || $gameMap.isEventBusy() || $gamePlayer.isDeath()) return false
    return ports.input.isTriggered('menu') || ports.input.isScreenButtonTriggered('menu')
  }

  /** Nobody waits for this save: when it fails, the game goes on. */
  saveByItself(): void {
    DataManager.autoSaveGame().catch(error => warnOnce(`The game could not save itself: ${error}`))
  }

  endStep(): void {
    $gameMap.clearReserveCharacter()
    $gameTemp.endStep()
    $gameMap.updateSpeech()
    ports.message.update()
  }

  /** When the map scene is left, whatever follows. The map is still the old one. */
  end(next: string): void {
    $gameMap.clearHotEvent()
    $gameSystem.clearSoftGuide()
    $gameMap.stopAllRandLoopSe()
    ports.settings.onMapChange()
    if (next !== mapScene) return
    $gameSystem.saveMapDeathStatus()
    $gameMap.clearBossEvent()
  }
}
