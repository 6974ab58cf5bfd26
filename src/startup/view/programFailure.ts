/**
 * A browser tells what is wrong with the program, but hardly ever in which of its files. A release announces them, the game
 * itself last: that one is not asked for again, or it might begin after all.
 */
export async function withFile(failure: Error): Promise<Error> {
  const links = document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]')
  const files = Array.from(links, ({ href }) => href)
  const game = files.pop()
  if (!game) return failure
  for (const library of files)
    try {
      await import(/* @vite-ignore */ library)
    } catch (error) {
      return new Error(`${library}: ${(error as Error).message}`)
    }
  return new Error(`${game}: ${failure.message}`)
}
