/** Awaited between the pieces of long work. A page puts in place what lets it draw now and then. */
export const pace: { breathe(): Promise<void> | void } = { breathe() {} }
