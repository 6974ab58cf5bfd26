/*
 * Starts the game in the page: it connects the model to its surroundings, hooks up the devices,
 * sends for the files while the screen is set up, and then runs the loading scene until that
 * reports that all is there. The promise of this whole chain goes to the driver on window.game.
 * Manual runs take the same path, but without sound, shell or rehearsal, and stop once loading is
 * over. One set of headless ports is shared throughout: its clock ticks with the steps, and its
 * random numbers also go to the driver.
 */
import {
  requestAndroidBackButton,
  requestGamepadDisconnected,
  Scene_AndroidExitGame,
  Scene_GamepadDisconnected,
} from './core/view/modalScenes.ts'
import type { AudioManager } from './engine/devices/audio/AudioManager.ts'
import { Input } from './engine/devices/input/Input.ts'
import { pageInputPort, pageRumblePort } from './engine/devices/input/pagePorts.ts'
import { TouchInput } from './engine/devices/input/TouchInput.ts'
import { DEBUG, Utils } from './engine/devices/Utils.ts'
import { buildSettings } from './engine/model/buildSettings.ts'
import { DataManager } from './engine/model/data/DataManager.ts'
import { TextManager } from './engine/model/data/TextManager.ts'
import { $gameSystem } from './engine/model/game.ts'
import { frameCountToTimeStr } from './engine/model/playTime.ts'
import { installPorts } from './engine/model/ports.ts'
import { warnOnce } from './engine/model/warn.ts'
import { ScenePictures } from './engine/view/base/ScenePictures.ts'
import { GameDriver } from './engine/view/GameDriver.ts'
import { Graphics } from './engine/view/Graphics.ts'
import { SceneManager, scenePort } from './engine/view/SceneManager.ts'
import { launchScreenWidth } from './engine/view/screenSize.ts'
import { makeHeadlessPorts } from './model/headlessPorts.ts'
import { GatheredFiles } from './startup/packs/view/GatheredFiles.ts'
import { PackedFiles } from './startup/packs/view/PackedFiles.ts'
import { loadGame } from './startup/preload/view/loadGame.ts'
import { onKeyDown } from './startup/view/functionKeys.ts'
import { main } from './startup/view/Main.ts'
import { prepareEdition } from './startup/view/prepareEdition.ts'
import { connectSurroundings } from './startup/view/surroundings.ts'
import './model/savedClasses.ts'
import './model/scriptWords.ts'
import { Achievements } from './persist/achievements/Achievements.ts'
import { ConfigManager } from './persist/settings/ConfigManager.ts'
import { onLanguageChange } from './persist/story/language.ts'
import { connectSettings } from './persist/view/connectSettings.ts'
import { connectIosShell } from './persist/view/iosShell.ts'
import { Scene_Popup } from './persist/view/Scene_Popup.ts'
import { Scene_Staff } from './ui/films/Scene_Staff.ts'
import { Scene_StaffAgain } from './ui/films/Scene_StaffAgain.ts'
import { Scene_Story } from './ui/films/Scene_Story.ts'
import { Scene_Story2 } from './ui/films/Scene_Story2.ts'
import { Scene_Boot } from './ui/frontend/boot/Scene_Boot.ts'
import { Scene_LegalTips } from './ui/frontend/boot/Scene_LegalTips.ts'
import { Scene_Gameover } from './ui/frontend/gameover/Scene_Gameover.ts'
import { Scene_Menu } from './ui/frontend/menu/Scene_Menu.ts'
import { Scene_ItemObtain } from './ui/frontend/obtain/Scene_ItemObtain.ts'
import { Scene_Save } from './ui/frontend/saves/Scene_Save.ts'
import { Scene_Shop } from './ui/frontend/shop/Scene_Shop.ts'
import { Scene_Title } from './ui/frontend/title/Scene_Title.ts'
import { Scene_SkillSt } from './ui/frontend/trainer/Scene_SkillSt.ts'
import { Scene_HardGuide } from './ui/guides/Scene_HardGuide.ts'
import { Scene_BossRushResult } from './ui/rush/Scene_BossRushResult.ts'
import { Scene_Transport } from './ui/travel/Scene_Transport.ts'
import './view/filterWords.ts'
import { rehearseMeanwhile } from './view/rehearsal.ts'
import { Scene_Map } from './view/Scene_Map.ts'

/** Tools drive the game step by step: what isn't a matter of the picture then comes from a world without a page. */
const manual = Utils.hasOption('manual')
/**
 * A seed that is missing, 0 or not a number counts as none. Manual runs then take 1, so that they
 * repeat; others take a number below a million from the time.
 */
const seed = Number(Utils.option('seed')) || (manual ? 1 : Date.now() % 1_000_000)
const fast = 4
/**
 * One object for all: the ports, the step counter, the reset after loading and the driver must see
 * the same clock and random state.
 */
const silent = makeHeadlessPorts(seed)

/** From the page to the first scene of the game. Resolves when that may begin. */
async function start(): Promise<void> {
  SceneManager.watchFailures()
  ScenePictures.waits = !manual
  connectModel()
  connectInput()
  // The spinner goes even when opening fails; the failure still passes on, and boot is then not
  // reached.
  await openGame().finally(() => main.eraseLoadingSpinner())
  await boot()
}

function connectModel(): void {
  // Later entries win over the spread, so it has to come first. What isn't named below, such as
  // clock and random, stays headless in ordinary play too.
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
  // The shorthand makes each class name the key by which the model asks for a scene, as in
  // goTo('Scene_Title'). Renaming a class here changes that key.
  SceneManager.register({
    Scene_Boot,
    Scene_BossRushResult,
    Scene_Gameover,
    Scene_HardGuide,
    Scene_ItemObtain,
    Scene_Transport,
    Scene_LegalTips,
    Scene_Map,
    Scene_Menu,
    Scene_Popup,
    Scene_Save,
    Scene_Shop,
    Scene_SkillSt,
    Scene_Staff,
    Scene_StaffAgain,
    Scene_Story,
    Scene_Story2,
    Scene_Title,
  })
  SceneManager.register({ Scene_AndroidExitGame, Scene_GamepadDisconnected })
  // Runs during loading too, when there may be no $gameSystem yet; the clock ticks regardless.
  SceneManager.onStep = () => {
    silent.clock.tick()
    $gameSystem?.countFrame()
  }
  onLanguageChange(() => {
    document.title = `${TextManager.get('GAME_NAME') ?? ''} ${buildSettings.VERSION_EXT}`
  })
}

function connectInput(): void {
  SceneManager.devices.push(Input, TouchInput)
  SceneManager.requestAndroidBackButton = requestAndroidBackButton
  Input.requestGamepadDisconnected = requestGamepadDisconnected
  Input.initialize()
  document.addEventListener('keydown', onKeyDown)
}

/** Sends for the game's files, and sets up the screen meanwhile. */
async function openGame(): Promise<void> {
  const files = DEBUG ? new GatheredFiles() : new PackedFiles()
  // Set before loadGame is called, so that the reader is in place when loading begins.
  DataManager.setReader(path => files.read(path))
  // Both are null in manual runs, and whatever receives them below has to cope with that.
  const { audio, shell } = manual ? { audio: null, shell: null } : await connectSurroundings(files)
  prepareEdition(shell)
  // Not awaited yet: loading can begin while the phone is still answering. Only the screen waits
  // for it.
  const phoneAnswered = connectIosShell()
  // Only started here. The boot scene holds the promise, and the setup below goes on without
  // waiting for the files.
  Scene_Boot.loading = loadGame(files, audio)
  // A failure has to wait for the scene, which shows it.
  Scene_Boot.loading.catch(() => {})
  await phoneAnswered
  await Graphics.initialize(launchScreenWidth(), main.screen)
  if (Utils.hasOption('speedrun'))
    Graphics.fps.showTime = () => frameCountToTimeStr($gameSystem?.frameCount() ?? 0)
  if (Utils.hasOption('magic_speed_up')) speedUp(audio)
  connectSettings(audio, shell)
  // Has to follow Graphics.initialize, which is awaited above, since it needs the canvas.
  TouchInput.initialize(Graphics.canvas)
}

/** For whoever makes the game: all goes faster, sounds included. */
function speedUp(audio: AudioManager | null): void {
  // Steps and pitch take the same factor, 4; a manual run has no audio to change.
  SceneManager.setSpeed(fast)
  if (audio) audio.fixedPitch = fast
}

/** Runs the loading screen until everything is there. */
function boot(): Promise<void> {
  // Settled from outside: onLoaded resolves it, a crash rejects it. Once it is resolved, a later
  // call of reject has no effect.
  return new Promise((resolve, reject) => {
    SceneManager.onCrash = reject
    Scene_Boot.onLoaded = () => {
      if (manual) SceneManager.stop()
      // The loading screen has ticked the clock for as long as the files took, and may have drawn
      // random numbers. Setting both back lets the game begin alike for the same seed, however
      // long loading was.
      silent.clock.steps = 0
      silent.random.state = seed
      resolve()
    }
    // The rehearsal is extra work beside the loading: nobody awaits it, and its failure gives a
    // warning instead of rejecting the boot.
    if (!manual)
      Scene_Boot.onStill = isStill =>
        void rehearseMeanwhile(isStill).catch(error => warnOnce(`The rehearsal has failed: ${error}`))
    // Comes last, because the scene may call the handlers above as soon as it runs.
    SceneManager.run(Scene_Boot)
  })
}

declare global {
  interface Window {
    game: GameDriver
  }
}

// start() runs at once up to its first await, so ports and input are connected before the driver
// is made.
window.game = new GameDriver(start(), silent.random)
