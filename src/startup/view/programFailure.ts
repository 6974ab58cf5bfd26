/**
 * A browser tells what is wrong with the program, but hardly ever in which of its files. Each is asked for by itself: those
 * that a release announces, and those come before whoever needs them.
 */
export async function describeProgramFailure({ message }: Error): Promise<string> {
  for (const { href } of document.querySelectorAll<HTMLLinkElement>('link[rel=modulepreload]'))
    try {
      const file: object = await import(/* @vite-ignore */ href)
      if (Object.keys(file).length === 0) return `${href} is empty`
    } catch (error) {
      return `${href}: ${(error as Error).message}`
    }
  return message
}
