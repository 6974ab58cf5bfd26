type Member = () => unknown

/** The standard's names first, then those that older browsers have for the same. */
const names = {
  enter: ['requestFullscreen', 'webkitRequestFullscreen', 'mozRequestFullScreen', 'msRequestFullscreen'],
  leave: ['exitFullscreen', 'webkitExitFullscreen', 'mozCancelFullScreen', 'msExitFullscreen'],
  element: ['fullscreenElement', 'webkitFullscreenElement', 'mozFullScreenElement', 'msFullscreenElement'],
  change: ['fullscreenchange', 'webkitfullscreenchange', 'mozfullscreenchange', 'MSFullscreenChange'],
}

function member(owner: object, [...choices]: string[]): unknown {
  return (owner as Record<string, unknown>)[choices.find(name => name in owner) ?? '']
}

/** Rejects when the browser refuses, or knows no full screen. */
export async function enterFullScreen(): Promise<void> {
  const enter = member(document.body, names.enter) as Member | undefined
  if (!enter) throw new Error('This browser knows no full screen')
  await enter.call(document.body)
  keepEscapeKey()
}

/** The key opens the menu. Browsers that know how to leave it to the game end full screen when it is held. */
function keepEscapeKey(): void {
  const { keyboard } = navigator as { keyboard?: { lock?(codes: string[]): Promise<void> } }
  keyboard?.lock?.(['Escape']).catch(() => {})
}

/** Resolves while the player presses something: only then a browser grants full screen. */
export async function nextPress(): Promise<void> {
  const presses = ['keydown', 'mousedown', 'pointerup']
  await new Promise<void>(resolve => {
    const look = () => {
      // some keys don't count
      if (navigator.userActivation?.isActive === false) return
      for (const press of presses) document.removeEventListener(press, look)
      resolve()
    }
    for (const press of presses) document.addEventListener(press, look)
  })
}

export function leaveFullScreen(): void {
  if (fullScreenElement()) (member(document, names.leave) as Member | undefined)?.call(document)
}

export function fullScreenElement(): Element | null {
  return (member(document, names.element) as Element | null | undefined) ?? null
}

export function onFullScreenChange(callback: () => void): void {
  // a browser that knows the standard's event may send the older one as well
  const event = names.change.find(name => `on${name}`.toLowerCase() in document) ?? names.change[0]!
  document.addEventListener(event, callback)
}
