/*
 * Lengthens the resource list of a made-up game by the film pictures of the built one, which has
 * to be there, and leaves the files it was given unchanged.
 */
import { readFileSync } from 'node:fs'

type Files = Record<string, string | Buffer>

const content = new URL('../../build/content/data/resources.json', import.meta.url)

/** These files, and the pictures of the films. */
export function withFilms(files: Files): Files {
  // A digit has to follow the word: /end1 is taken, /ending is not.
  const ofFilms = JSON.parse(readFileSync(content, 'utf8')).filter((path: string) =>
    /\/(story|staff|end)\d/.test(path),
  )
  const resources = JSON.parse(`${files['data/resources.json']}`)
  return { ...files, 'data/resources.json': JSON.stringify([...resources, ...ofFilms]) }
}
