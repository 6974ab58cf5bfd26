import { AudioManager } from './engine/devices/audio/AudioManager.ts'
import { pauseWhileHidden, wakeOnInput } from './engine/devices/audio/page.ts'
import { Input } from './engine/devices/input/Input.ts'
import { pageInputPort, pageRumblePort } from './engine/devices/input/pagePorts.ts'
import { TouchInput } from './engine/devices/input/TouchInput.ts'
import { Utils } from './engine/devices/Utils.ts'
import { DataManager } from './engine/model/data/DataManager.ts'
import { $gameSystem } from './engine/model/game.ts'
import { type ClockPort, device, installPorts } from './engine/model/ports.ts'
import { GameDriver } from './engine/view/GameDriver.ts'
import { Graphics } from './engine/view/Graphics.ts'
import { SceneManager, scenePort } from './engine/view/SceneManager.ts'
import { Scene_Boot } from './engine/view/scenes/Scene_Boot.ts'
import { Scene_Title } from './engine/view/scenes/Scene_Title.ts'
import { launchScreenWidth } from './engine/view/screenSize.ts'
import { makeHeadlessPorts } from './model/headlessPorts.ts'
import './model/savedClasses.ts'
import { Scene_Map } from './view/Scene_Map.ts'

/** Tools drive the game step by step: what isn't a matter of the picture then comes from a world without a page. */
const manual = Utils.hasOption('manual')
const seed = Number(Utils.option('seed')) || (manual ? 1 : Date.now() % 1_000_000)
const silent = makeHeadlessPorts(seed)

const pageClock: ClockPort = { milliseconds: () => Date.now(), hour: () => new Date().getHours() }

async function readFile(path: string): Promise<Uint8Array> {
  const answer = await fetch(Utils.encodePath(path))
  if (!answer.ok) throw new Error(`The file "${path}" can't be read`)
  return new Uint8Array(await answer.arrayBuffer())
}

function installPagePorts(): void {
  installPorts({
    ...silent,
    input: pageInputPort,
    rumble: pageRumblePort,
    scenes: scenePort,
    // The message window answers by itself.
    message: { update() {} },
  })
  if (manual) return
  const audio = new AudioManager()
  wakeOnInput(audio, document)
  if (device.phone) pauseWhileHidden(audio, document)
  installPorts({ sound: audio, clock: pageClock })
}

function initialize(): Promise<void> {
  SceneManager.watchFailures()
  installPagePorts()
  DataManager.setReader(readFile)
  Input.initialize()
  SceneManager.devices = [Input, TouchInput]
  SceneManager.onStep = () => {
    silent.clock.steps++
    $gameSystem?.countFrame()
  }
  SceneManager.register({ Scene_Boot, Scene_Map, Scene_Title })
  return Graphics.initialize(launchScreenWidth())
}

/** Resolves when the first scene may begin. */
async function start(): Promise<void> {
  await initialize()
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
