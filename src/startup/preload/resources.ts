/** Something to load before the game begins. */
export interface Resource {
  /** "img" and "audio" are files below a folder; the others know theirs by name. */
  main: 'img' | 'audio' | '#font' | '#live2d' | '#tilemap' | '#effect'
  /** The folder below "img/" or "audio/"; what a font is called in the game. */
  sub: string
  /** The file's name without ending; with it for a font, and with its folder for a Tiled map. */
  src: string
}

export const picture = (sub: string, src: unknown): Resource => ({ main: 'img', sub, src: nameOf(src) })
export const sound = (sub: string, src: unknown): Resource => ({ main: 'audio', sub, src: nameOf(src) })
export const font = (sub: string, src: string): Resource => ({ main: '#font', sub, src })
export const live2d = (src: string): Resource => ({ main: '#live2d', sub: '', src })
export const effect = (src: string): Resource => ({ main: '#effect', sub: '', src })
export const tilemap = (src: string): Resource => ({ main: '#tilemap', sub: '', src })

/** The same thing is loaded once, however many name it. */
export const keyOf = ({ main, sub, src }: Resource): string => `${main}/${sub}/${src}`

/** Maps may leave a name out. */
function nameOf(src: unknown): string {
  return typeof src === 'string' ? src : ''
}

/** The file that has to be there for it. */
export function pathOf({ main, sub, src }: Resource): string {
  switch (main) {
    case 'img':
      return `img/${sub}/${src}.png`
    case 'audio':
      return `audio/${sub}/${src}.ogg`
    case '#font':
      return `fonts/${src}`
    case '#live2d':
      return `img/live2d/${src}/${src}.model3.json`
    case '#effect':
      return 'effects/effects.json'
    case '#tilemap':
      return src
  }
}
