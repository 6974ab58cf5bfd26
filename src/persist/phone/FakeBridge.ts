/*
 * Answers the phone's calls from a plain text store, where key prefixes keep files, achievements
 * and the cloud copy apart. Files are served at once, while cloud requests wait in a queue that
 * update counts down. The game has to be set by the time an answer falls due.
 */
import type { PhoneBridge } from '../../engine/model/platform.ts'
import { warnOnce } from '../../engine/model/warn.ts'
import { toBase64 } from './base64.ts'
import type { ShellCalls } from './VantorCloud.ts'

/** The browser's own storage will do. */
export interface TextStore {
  getItem(key: string): string | null
  setItem(key: string, text: string): void
}

export type Behaviour = 'success' | 'failure' | 'never'

const failure = 1
const battery = 0.7

/** Stands in for the shell of a phone: keeps its files and the publisher's copy, and answers some steps later. */
export class FakeBridge implements PhoneBridge {
  game: ShellCalls | null = null
  behaviour: Behaviour
  private readonly store: TextStore
  private readonly delay: number
  private answers: { steps: number; give(game: ShellCalls): void }[] = []

  constructor(store: TextStore, behaviour: Behaviour = 'success', delay = 30) {
    this.store = store
    this.behaviour = behaviour
    this.delay = delay
  }

  /** Once a step. */
  update(): void {
    // The count goes down even while no game is set; an answer that falls due then is dropped
    // below. The delay has to be 1 or more, since 0 would go straight to -1.
    for (const answer of this.answers) if (--answer.steps === 0 && this.game) answer.give(this.game)
    this.answers = this.answers.filter(answer => answer.steps > 0)
  }

  getReleaseFlag(): number {
    return 1
  }

  isSDKInit(): boolean {
    return true
  }

  initBattery(): void {
    this.game?.setBatteryEnergy(battery)
  }

  readInternalFile(path: string): string | null {
    return this.store.getItem(`phone/${path}`)
  }

  writeInternalFile(path: string, bytes: Uint8Array): void {
    this.store.setItem(`phone/${path}`, toBase64(bytes))
  }

  cloudStringVantor(): string {
    return this.store.getItem('phone-cloud') ?? ''
  }

  saveVantorCloud(pack: string): void {
    this.answer(game => {
      // Stored only when the answer is given, so a failed request leaves the earlier copy in
      // place.
      this.store.setItem('phone-cloud', pack)
      game.callCloudResult(0)
    })
  }

  loadVantorCloud(): void {
    // Hands over no data: the game fetches the pack itself through cloudStringVantor.
    this.answer(game => game.loadCloudData())
  }

  hasAchievement(id: string): boolean {
    return this.store.getItem(`phone-achievement/${id}`) !== null
  }

  activeAchievement(id: string): void {
    this.store.setItem(`phone-achievement/${id}`, '')
  }

  OpenUserUrl(): void {
    warnOnce('The phone shows the user agreement')
  }

  OpenPolicyUrl(): void {
    warnOnce('The phone shows the privacy policy')
  }

  commonNavigationVantorSDK(pageId: string): void {
    warnOnce(`The phone shows the publisher's page "${pageId}"`)
  }

  private answer(give: (game: ShellCalls) => void): void {
    // Nothing is queued, so the game's own time limit has to end the wait.
    if (this.behaviour === 'never') return
    const fail = (game: ShellCalls) => game.callCloudResult(failure)
    this.answers.push({ steps: this.delay, give: this.behaviour === 'success' ? give : fail })
  }
}
