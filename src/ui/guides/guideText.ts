/** A key or button that a guide names, and the words before it. */
export interface GuideKey {
  before: string
  /** An action, or a button on the touch screen. */
  name: string
  /** Only a new press obeys it, as menus count them; not holding it. */
  isPress: boolean
}

export interface GuideText {
  keys: GuideKey[]
  after: string
}

const named = /([^#@]*)[#@]([^#@]*)([#@])/g

/** "Jump with #jump#": names stand between marks. The closing one tells how the key is obeyed: "@" by a press. */
export function readGuide(text: string): GuideText {
  const keys: GuideKey[] = []
  let end = 0
  for (const [all, before, name, mark] of text.matchAll(named)) {
    keys.push({ before: before!, name: name!, isPress: mark === '@' })
    end += all.length
  }
  // a name that nobody closes is none
  return { keys, after: text.slice(end).split(/[#@]/)[0]! }
}
