/** The family under which the page loads the game's font; the browser's own stands in until then. */
export const mainFontFace = 'main, sans-serif'
