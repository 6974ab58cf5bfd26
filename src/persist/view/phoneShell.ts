import type { AudioManager } from '../../engine/devices/audio/AudioManager.ts'
import { Utils } from '../../engine/devices/Utils.ts'
import { type PhoneBridge, platform } from '../../engine/model/platform.ts'
import { SceneManager } from '../../engine/view/SceneManager.ts'
import { type Behaviour, FakeBridge } from '../phone/FakeBridge.ts'
import { VantorCloud } from '../phone/VantorCloud.ts'
import { ConfigManager } from '../settings/ConfigManager.ts'
import { clearThumbnailCache } from './thumbnailCache.ts'

declare global {
  /** Put there by the shell around the page. */
  var AndroidJsObject: PhoneBridge | undefined
}

/** The publisher's copy of the saves, and the state of the battery; none without the shell of a phone. */
export let vantorCloud: VantorCloud | null = null

/** `?phone=success`, `failure` or `never`: a shell that is none, for whoever works on the game. */
function fakeBridge(): FakeBridge | null {
  return Utils.hasOption('phone') ? new FakeBridge(localStorage, Utils.option('phone') as Behaviour) : null
}

/** Before any setting or save is read. */
export function connectPhoneShell(audio: AudioManager): void {
  const fake = fakeBridge()
  platform.bridge = fake ?? globalThis.AndroidJsObject ?? null
  if (!platform.bridge) return
  vantorCloud = new VantorCloud(platform.bridge, ConfigManager)
  vantorCloud.onRestored = clearThumbnailCache
  SceneManager.devices.push(vantorCloud)
  answerShell(vantorCloud, audio)
  if (!fake) return
  fake.game = vantorCloud
  SceneManager.devices.push(fake)
}

/** This shell keeps files for the game, and tells when it is in sight: the page itself doesn't know. */
export function keepsPhoneFiles(): boolean {
  return Utils.hasOption('crosswalk_compatible') && platform.bridge !== null
}

/** Under these names the shell calls into the page, at any moment. */
function answerShell(cloud: VantorCloud, audio: AudioManager): void {
  const show = (visible: boolean) => () => {
    SceneManager.androidVisibility = visible
    if (visible) audio.resumeAll()
    else audio.pauseAll()
  }
  Object.assign(globalThis, {
    SceneManager: {
      onAndroidResume: show(true),
      onAndroidPause: show(false),
      requestAndroidBackButton: () => SceneManager.requestAndroidBackButton(),
    },
    DataManager: {
      loadCloudData: () => cloud.loadCloudData(),
      callCloudResult: (code: number) => cloud.callCloudResult(code),
      clearAllForageData: () => cloud.clearAllForageData(),
      setBatteryEnergy: (level: number) => cloud.setBatteryEnergy(level),
      setBatteryCharging: (on: boolean) => cloud.setBatteryCharging(on),
    },
  })
}
