/** A response whose body is still on its way. `path` is the file's name for who reads of a failure. */
async function request(path: string, address: string): Promise<Response> {
  let reason = ''
  try {
    const response = await fetch(address)
    if (response.ok) return response
    reason = `status ${response.status}`
  } catch (error) {
    reason = (error as Error).message
  }
  throw new Error(`The file "${path}" can't be read: ${reason}`)
}

/** Hands a file over as it arrives. If the line breaks, the file is asked for once more, and goes on where it was. */
export async function stream(
  path: string,
  address: string,
  onPiece: (piece: Uint8Array) => void,
): Promise<void> {
  let handedOver = 0
  const read = async () => {
    const response = await request(path, address)
    const reader = response.body!.getReader()
    let position = 0
    try {
      for (let part = await reader.read(); !part.done; part = await reader.read()) {
        const piece = part.value.subarray(Math.max(0, handedOver - position))
        position += part.value.length
        if (piece.length === 0) continue
        handedOver += piece.length
        onPiece(piece)
      }
    } catch (error) {
      throw brokenOff(path, error)
    }
  }
  await read().catch(read)
}

/** If the line breaks, the file is asked for once more. */
export async function readWhole(path: string, address: string): Promise<Uint8Array> {
  const read = async () => {
    const response = await request(path, address)
    try {
      return new Uint8Array(await response.arrayBuffer())
    } catch (error) {
      throw brokenOff(path, error)
    }
  }
  return read().catch(read)
}

const brokenOff = (path: string, error: unknown) =>
  new Error(`The file "${path}" broke off: ${(error as Error).message}`)
