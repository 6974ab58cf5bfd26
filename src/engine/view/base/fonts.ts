/** The families under which the page loads the game's fonts; the browser's own stand in until then. */
export const mainFontFace = 'main, sans-serif'
export const numberFontFace = 'number, main, sans-serif'
