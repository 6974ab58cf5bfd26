/** Stands in a release's page for the browser's own: no library talks to anybody behind the game's back. */
export class SilentSocket extends EventTarget {
  send(): void {}
  close(): void {}
}
