import type { ScenePort } from '../ports.ts'

interface Change {
  kind: 'goTo' | 'push' | 'pop'
  scene: string
}

const roots = ['Scene_Map', 'Scene_Title']

/** Notes the scenes that the model asks for. A tool that runs one of them says when it is there. */
export class SceneList implements ScenePort {
  private current = 'Scene_Map'
  private previous = ''
  private pending: Change | null = null
  private readonly beneath: string[] = []

  /** Also takes the place of a change that is pending. */
  goTo(scene: string): void {
    this.pending = { kind: 'goTo', scene }
  }

  push(scene: string): void {
    this.pending ??= { kind: 'push', scene }
  }

  pop(): void {
    const scene = this.beneath.at(-1)
    if (scene) this.pending ??= { kind: 'pop', scene }
  }

  isChangePending(): boolean {
    return this.pending !== null
  }

  currentName(): string {
    return this.current
  }

  previousName(): string {
    return this.previous
  }

  nextName(): string {
    return this.pending?.scene ?? ''
  }

  /** Carries out the change that is pending. Answers the scene that now runs. */
  change(): string {
    if (!this.pending) return this.current
    const { kind, scene } = this.pending
    if (kind === 'push') this.beneath.push(this.current)
    else if (kind === 'pop') this.beneath.pop()
    else if (roots.includes(scene)) this.beneath.length = 0
    this.pending = null
    this.previous = this.current
    this.current = scene
    return scene
  }
}
