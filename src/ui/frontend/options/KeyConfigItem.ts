import { Input } from '../../../engine/devices/input/Input.ts'
import { keyName } from '../../../engine/model/input/keyNames.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'

/** Actions in the order of the grid, with the key of their text. The last two are commands. */
const actions: Readonly<Record<string, string>> = {
  up: 'UP',
  down: 'DOWN',
  left: 'LEFT',
  right: 'RIGHT',
  ok: 'OK',
  cancel: 'CANCEL',
  jump: 'JUMP',
  attack: 'ATTACK',
  bullet: 'BULLET',
  subattack: 'SUB_ATTACK',
  zxc: 'ZXC',
  menu: 'MENU',
  map: 'MAP',
  item: 'ITEM',
  cfish: 'CHANGE_FISH',
  cfish2: 'CHANGE_FISH2',
  's-left': 'S_LEFT',
  's-right': 'S_RIGHT',
  's-up': 'S_UP',
  's-down': 'S_DOWN',
  save: 'SAVE',
  nsave: 'NOT_SAVE',
}

/** An action of the game, and the key and button that are for it. */
export class KeyConfigItem {
  readonly name: string

  constructor(name: string) {
    this.name = name
  }

  static allItems(): KeyConfigItem[] {
    return Object.keys(actions).map(name => new KeyConfigItem(name))
  }

  textKey(): string {
    return `STATIC_TEXT_BUTTON_${actions[this.name]}`
  }

  isCommand(): boolean {
    return this.name === 'save' || this.name === 'nsave'
  }

  /** On a pad, only the right stick looks around. */
  notSupport(): boolean {
    return Input.getMode() === 'gamepad' && this.name.startsWith('s-')
  }

  /** Of the device in use; as it will be, once saved. */
  getCodeName(): string {
    return Input.getMode() === 'gamepad' ? this.getGamepadCodeName() : this.getKeyCodeName()
  }

  getKeyCodeName(): string {
    const { _tmpKeyMapper } = ConfigManager
    const code =
      _tmpKeyMapper[this.name] ??
      ConfigManager.getInputNameInternal(this.name, Input.keyMapper, Input.uiKeyMapper)
    return code === null ? '' : keyName(code).toUpperCase()
  }

  getGamepadCodeName(): string {
    const { _tmpGamepadMapper } = ConfigManager
    return ConfigManager.getGamepadInputName(
      _tmpGamepadMapper[this.name] ??
        ConfigManager.getInputNameInternal(this.name, Input.gamepadMapper, Input.uiGamepadMapper),
    )
  }
}
