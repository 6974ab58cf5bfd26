import { device } from '../../engine/model/ports.ts'
import { live2d, picture, type Resource, sound } from './resources.ts'

/** Below "img/ui/": the touch controls, the buttons of the publisher's edition and the battery. */
const onPhonesOnly = new Set(
  `joystick joystick_pressed joystick_unpressed menu_pressed menu_unpressed attack jump bullet zxc subattack map
  consumable interact_touch screen_button_pressed screen_button_unpressed screen_button_pressed2 screen_button_unpressed2
  screen_button_progress screen_button_energy cadpa cloud_upload cloud_upload_press cloud_download
  cloud_download_press logout logout_press battery_background battery_charging battery_energy_red
  battery_energy_yellow battery_energy_blue battery_energy_green`
    .split(/\s+/)
    .map(name => `img/ui/${name}.png`),
)

/**
 * Pictures, moving figures and sound effects are asked for by code as well, at any moment of the game: whatever the
 * workshop has made of them is loaded. The list of a release leaves out what needn't be.
 */
export function extractFileResourceData(files: Iterable<string>): Resource[] {
  const found: Resource[] = []
  for (const path of files) {
    const [, main, sub, src, ending] = /^(img|audio)\/(.+)\/([^/]+)\.(\w+)$/.exec(path) ?? []
    if (main === 'audio') found.push(sound(sub!, src))
    if (main === 'img' && ending === 'png' && (device.phone || !onPhonesOnly.has(path)))
      found.push(picture(sub!, src))
    if (sub?.startsWith('live2d/') && src === `${sub.slice('live2d/'.length)}.model3`)
      found.push(live2d(sub.slice('live2d/'.length)))
  }
  return found
}
