import type { GameFiles } from './core/packs/GameFiles.ts'
import { LooseFiles } from './core/packs/view/LooseFiles.ts'
import { PackedFiles } from './core/packs/view/PackedFiles.ts'
import { loadGame } from './core/preload/view/loadGame.ts'
import { main } from './core/startup/view/Main.ts'
import { prepareEdition } from './core/startup/view/prepareEdition.ts'
import { onKeyDown } from './core/view/functionKeys.ts'
import {
  requestAndroidBackButton,
  requestGamepadDisconnected,
  Scene_AndroidExitGame,
  Scene_GamepadDisconnected,
} from './core/view/modalScenes.ts'
import { pauseWhileHidden, wakeOnInput } from './engine/devices/audio/page.ts'
import { SoundFiles } from './engine/devices/audio/SoundFiles.ts'
import { Input } from './engine/devices/input/Input.ts'
import { pageInputPort, pageRumblePort } from './engine/devices/input/pagePorts.ts'
import { TouchInput } from './engine/devices/input/TouchInput.ts'
import { DesktopShell } from './engine/devices/shell/DesktopShell.ts'
import { DEBUG, Utils } from './engine/devices/Utils.ts'
import { buildSettings } from './engine/model/buildSettings.ts'
import { DataManager } from './engine/model/data/DataManager.ts'
import { TextManager } from './engine/model/data/TextManager.ts'
import { $gameSystem } from './engine/model/game.ts'
import { type ClockPort, device, installPorts } from './engine/model/ports.ts'
import { writeErrorDump } from './engine/view/errorDump.ts'
import { GameDriver } from './engine/view/GameDriver.ts'
import { Graphics } from './engine/view/Graphics.ts'
import { SceneManager, scenePort } from './engine/view/SceneManager.ts'
import { launchScreenWidth } from './engine/view/screenSize.ts'
import { makeHeadlessPorts } from './model/headlessPorts.ts'
import { Scene_Boot } from './ui/frontend/Scene_Boot.ts'
import { Scene_Title } from './ui/frontend/Scene_Title.ts'
import './model/savedClasses.ts'
import { Achievements } from './persist/achievements/Achievements.ts'
import { ConfigManager } from './persist/settings/ConfigManager.ts'
import { onLanguageChange } from './persist/story/language.ts'
import { connectSettings } from './persist/view/connectSettings.ts'
import { HeardMusic } from './persist/view/HeardMusic.ts'
import { connectIosShell } from './persist/view/iosShell.ts'
import { openStorage } from './persist/view/openStorage.ts'
import { connectPhoneShell, keepsPhoneFiles } from './persist/view/phoneShell.ts'
import { Scene_Popup } from './persist/view/Scene_Popup.ts'
import { Scene_Map } from './view/Scene_Map.ts'

/** Tools drive the game step by step: what isn't a matter of the picture then comes from a world without a page. */
const manual = Utils.hasOption('manual')
const seed = Number(Utils.option('seed')) || (manual ? 1 : Date.now() % 1_000_000)
const silent = makeHeadlessPorts(seed)

const pageClock: ClockPort = { milliseconds: () => Date.now(), hour: () => new Date().getHours() }

/** What the page has besides its screen. A page that tools drive has neither. */
interface Surroundings {
  audio: HeardMusic | null
  shell: DesktopShell | null
}

async function installPagePorts(files: GameFiles): Promise<Surroundings> {
  installPorts({
    ...silent,
    input: pageInputPort,
    rumble: pageRumblePort,
    scenes: scenePort,
    settings: ConfigManager,
    achievements: new Achievements(ConfigManager),
    // The message window answers by itself.
    message: { update() {} },
  })
  if (manual) {
    prepareEdition(null)
    return { audio: null, shell: null }
  }
  const audio = new HeardMusic(new SoundFiles(files))
  wakeOnInput(audio, document)
  connectPhoneShell(audio)
  if (device.phone && !keepsPhoneFiles()) pauseWhileHidden(audio, document)
  const shell = await DesktopShell.connect()
  prepareEdition(shell)
  // spelled out, so that the bundler leaves the tools out of releases
  if (import.meta.env.DEV)
    import('./core/workbench/view/Workbench.ts').then(({ Workbench }) =>
      Object.assign(window, { workbench: new Workbench(shell) }),
    )
  if (shell) {
    SceneManager.makeErrorDump = text => void writeErrorDump(shell, text)
    SceneManager.quit = () => void shell.quit()
  }
  installPorts({ sound: audio, clock: pageClock, storage: openStorage(shell) })
  return { audio, shell }
}

function updateDocumentTitle(): void {
  document.title = `${TextManager.get('GAME_NAME') ?? ''} ${buildSettings.VERSION_EXT}`
}

async function initialize(): Promise<void> {
  SceneManager.watchFailures()
  const files = DEBUG ? new LooseFiles() : new PackedFiles()
  DataManager.setReader(path => files.read(path))
  onLanguageChange(updateDocumentTitle)
  SceneManager.devices.push(Input, TouchInput)
  const { audio, shell } = await installPagePorts(files)
  const phoneAnswered = connectIosShell()
  // Much of it happens beside the main thread, which has the screen to set up meanwhile.
  Scene_Boot.loading = loadGame(files, audio)
  // A failure has to wait for the scene, which shows it.
  Scene_Boot.loading.catch(() => {})
  Input.initialize()
  SceneManager.onStep = () => {
    silent.clock.steps++
    $gameSystem?.countFrame()
  }
  SceneManager.register({ Scene_Boot, Scene_Map, Scene_Popup, Scene_Title })
  SceneManager.register({ Scene_AndroidExitGame, Scene_GamepadDisconnected })
  SceneManager.requestAndroidBackButton = requestAndroidBackButton
  Input.requestGamepadDisconnected = requestGamepadDisconnected
  document.addEventListener('keydown', onKeyDown)
  if (Utils.hasOption('speedrun')) Graphics.fps.showTime = () => $gameSystem?.playTime() ?? ''
  await phoneAnswered
  await Graphics.initialize(launchScreenWidth())
  connectSettings(audio, shell)
}

/** Resolves when the first scene may begin. */
async function start(): Promise<void> {
  await initialize().finally(() => main.eraseLoadingSpinner())
  TouchInput.initialize(Graphics.canvas)
  await new Promise<void>((resolve, reject) => {
    SceneManager.onCrash = reject
    Scene_Boot.onLoaded = () => {
      if (manual) SceneManager.stop()
      silent.clock.steps = 0
      silent.random.state = seed
      resolve()
    }
    SceneManager.run(Scene_Boot)
  })
}

declare global {
  interface Window {
    game: GameDriver
  }
}

window.game = new GameDriver(start(), silent.random)
