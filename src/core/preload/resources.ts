/** Something to load before the game begins. */
export interface Resource {
  /** "img" and "audio" are files below a folder; the others know theirs by name. */
  main: 'img' | 'audio' | '#live2d' | '#tilemap' | '#effect'
  /** The folder below "img/" or "audio/". */
  sub: string
  /** The file's name without ending; a Tiled map's whole path. */
  src: string
}

export const picture = (sub: string, src: unknown): Resource => ({ main: 'img', sub, src: nameOf(src) })
export const sound = (sub: string, src: unknown): Resource => ({ main: 'audio', sub, src: nameOf(src) })
export const live2d = (src: string): Resource => ({ main: '#live2d', sub: '', src })
export const effect = (src: string): Resource => ({ main: '#effect', sub: '', src })
export const tilemap = (src: string): Resource => ({ main: '#tilemap', sub: '', src })

/** The same thing is loaded once, however many name it. */
export const keyOf = ({ main, sub, src }: Resource): string => `${main}/${sub}/${src}`

/** Maps may leave a name out. */
function nameOf(src: unknown): string {
  return typeof src === 'string' ? src : ''
}
