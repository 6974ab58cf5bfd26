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

export async function stream(
  path: string,
  address: string,
  onPiece: (piece: Uint8Array) => void,
): Promise<void> {
  const response = await request(path, address)
  const reader = response.body!.getReader()
  try {
    for (let part = await reader.read(); !part.done; part = await reader.read()) onPiece(part.value)
  } catch (error) {
    throw brokenOff(path, error)
  }
}

export async function readWhole(path: string, address: string): Promise<Uint8Array> {
  const response = await request(path, address)
  try {
    return new Uint8Array(await response.arrayBuffer())
  } catch (error) {
    throw brokenOff(path, error)
  }
}

const brokenOff = (path: string, error: unknown) =>
  new Error(`The file "${path}" broke off: ${(error as Error).message}`)
