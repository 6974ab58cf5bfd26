import { installPorts } from '../../src/engine/model/ports.ts'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import { type SceneClass, SceneManager, scenePort } from '../../src/engine/view/SceneManager.ts'
import { makeHeadlessPorts } from '../../src/model/headlessPorts.ts'
import { Scene_Base } from '../../src/view/Scene_Base.ts'

/** What the scenes were called for, in order: "Map.start". */
export const calls: string[] = []

export function took(): string {
  return calls.splice(0).join(' ')
}

class Recording extends Scene_Base {
  /** Run in place of nothing by the operation of that name. */
  static on: Record<string, (scene: Scene_Base) => void> = {}

  note(operation: string): void {
    const call = `${SceneManager.nameOf(this.constructor as SceneClass)}.${operation}`
    calls.push(call)
    Recording.on[call]?.(this)
  }

  override create(): void {
    this.note('create')
  }
  override start(): void {
    this.note('start')
  }
  override update(): void {
    super.update()
    this.note('update')
  }
  override stop(): void {
    this.note('stop')
  }
  override terminate(): void {
    this.note('terminate')
  }
  override destroy(): void {
    this.note('destroy')
    super.destroy()
  }
}

export const on = Recording.on

class A extends Recording {
  static override readonly isRoot = true
}
class B extends Recording {}
class C extends Recording {}
export const scenes = { A, B, C }

/** Shows the scene that was left behind itself. */
export class StillMenu extends Scene_Base {
  override create(): void {
    this.addChild(SceneManager.backGroundSprite())
  }
}

/** Runs scene A, already started, with nothing noted so far. */
export async function begin(): Promise<void> {
  installPorts(makeHeadlessPorts())
  await Graphics.initialize(1280)
  SceneManager.register(scenes)
  SceneManager.goTo(A)
  SceneManager.updateMain()
  calls.length = 0
}

export { SceneManager, scenePort }
