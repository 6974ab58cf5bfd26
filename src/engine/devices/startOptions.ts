/** They stand in the page's address: `?map=9&manual`. */
export const startOptions = new URLSearchParams(globalThis.location?.search ?? '')
