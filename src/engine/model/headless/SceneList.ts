import type { ScenePort } from '../ports.ts'

/** Notes the scenes that the model asks for. A tool that runs one of them says when it is there. */
export class SceneList implements ScenePort {
  private current = 'Scene_Map'
  private previous = ''
  private next = ''
  private isPush = false
  private beneath: string[] = []

  /** Also takes the place of a change that is pending. */
  goTo(scene: string): void {
    this.next = scene
    this.isPush = false
    if (scene === 'Scene_Map' || scene === 'Scene_Title') this.beneath = []
  }

  push(scene: string): void {
    if (this.next) return
    this.next = scene
    this.isPush = true
  }

  pop(): void {
    if (!this.next) this.next = this.beneath.pop() ?? ''
  }

  isChangePending(): boolean {
    return this.next !== ''
  }

  currentName(): string {
    return this.current
  }

  previousName(): string {
    return this.previous
  }

  nextName(): string {
    return this.next
  }

  /** Carries out the change that is pending. Answers the scene that now runs. */
  change(): string {
    if (this.next) {
      if (this.isPush) this.beneath.push(this.current)
      this.isPush = false
      this.previous = this.current
      this.current = this.next
      this.next = ''
    }
    return this.current
  }
}
