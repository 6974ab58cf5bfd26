// pages and Node have them alike
declare function atob(text: string): string
declare function btoa(text: string): string

const pieceSize = 0x8000

/** Throws when the text is no base64. */
export function fromBase64(text: string): Uint8Array {
  return Uint8Array.from(atob(text), letter => letter.charCodeAt(0))
}

export function toBase64(bytes: Uint8Array): string {
  let text = ''
  for (let i = 0; i < bytes.length; i += pieceSize)
    text += String.fromCharCode(...bytes.subarray(i, i + pieceSize))
  return btoa(text)
}
