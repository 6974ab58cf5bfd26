import type { Container } from 'pixi.js'
import type { AudioManager } from '../../engine/devices/audio/AudioManager.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import type { DesktopShell } from '../../engine/devices/shell/DesktopShell.ts'
import { Utils } from '../../engine/devices/Utils.ts'
import { SlotList } from '../../engine/model/data/SlotList.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { platform } from '../../engine/model/platform.ts'
import { view } from '../../engine/model/ports.ts'
import { Graphics } from '../../engine/view/Graphics.ts'
import { SceneManager, scenePort } from '../../engine/view/SceneManager.ts'
import { SCREEN_HEIGHT } from '../../engine/view/screenSize.ts'
import { ConfigManager } from '../settings/ConfigManager.ts'
import { $dataLanguage } from '../story/language.ts'

/** They are built anew when the screen changes its size. */
const resizableScenes = ['Scene_Menu', 'Scene_Title', 'Scene_Map']

/** Lets options act on the page. The screen has its first size by now. */
export function connectSettings(audio: AudioManager | null, shell: DesktopShell | null): void {
  Input.settings = ConfigManager
  TouchInput.settings = ConfigManager
  ConfigManager.input = Input
  ConfigManager.resetScreenButtons()
  ConfigManager.screenWidth = view.width
  if (Number.parseInt(Utils.option('width'), 10)) ConfigManager.startWidth = view.width
  // settled by now, by the edition or by whoever has a say in it
  ConfigManager.language = $dataLanguage
  if (platform.steam || Utils.option('language')) ConfigManager.startLanguage = $dataLanguage
  // browsers offer it to safe pages only
  if (navigator.locks) ConfigManager.alone = work => navigator.locks.request('settings', work)
  ConfigManager.effects = {
    updateVolumes({ bgmVolume, bgsVolume, seVolume, meVolume }) {
      if (audio) Object.assign(audio, { bgmVolume, bgsVolume, seVolume, meVolume })
    },
    showPerformance: on => (on ? Graphics.fps.setEnable() : Graphics.fps.setDisable()),
    tryRumble: (milliseconds, strength) => Input.playVibrationDirectly(milliseconds, strength),
    isFullScreen: () => Graphics._isFullScreen() !== null,
    enterFullScreen: () => void Graphics._requestFullScreen(),
    enterFullScreenAtPress: () => void Graphics.requestFullScreenAtPress(),
    leaveFullScreen: () => Graphics.leaveFullScreen(),
    fitDisplay: () => Graphics.adjustScreen(),
    fitWindow(width) {
      Graphics.adjustScreen(width, SCREEN_HEIGHT)
      if (shell) adjustWindow(shell)
    },
    reloadScene,
    updateKeyLabels: () => SceneManager.currentScene()?.onKeyConfigChange(),
  }
  SceneManager.rebuildScene = reloadScene
  Graphics.onFullScreenChange = () => ConfigManager.onfullscreenchange()
  Graphics.onFullScreenRefused = () => ConfigManager.refuseDisplayMode()
  SlotList.describeBy(() => ({
    hp: $gamePlayer.battleObject().hp,
    coin: $gamePlayer.actor().coin(),
    thumbnail: SceneManager.cacheAchieveUrl(),
  }))
}

/** The window around the game, grown or shrunk on all sides alike. */
function adjustWindow(shell: DesktopShell): void {
  const inner = shell.innerSize()
  const [dx, dy] = [view.width - inner.width, view.height - inner.height]
  shell.moveBy(-dx / 2, -dy / 2)
  shell.resizeBy(dx, dy)
}

function reloadScene(): void {
  if (!resizableScenes.includes(scenePort.currentName())) return
  // a menu shows the scene below itself in its old size
  const scene = SceneManager.currentScene() as { _backgroundFromPreviousScene?: Container }
  scene._backgroundFromPreviousScene?.removeFromParent()
  scenePort.push('Scene_Popup')
}
