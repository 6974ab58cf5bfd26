/*
 * Runs both ways of reading against a local server that cuts its responses short on order. Each
 * request takes the next entry of `breaks`; with none left, the file is sent whole.
 */
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { readWhole, stream } from './stream.ts'

/**
 * Values wrap at 256, so the pattern repeats only every 256 bytes: a lost or doubled piece shows.
 */
const file = Uint8Array.from({ length: 300_000 }, (_, i) => i * 7)

let server: Server
/** The line breaks after so many bytes, once for each entry. */
let breaks: number[]

beforeEach(async () => {
  server = createServer((_, response) => {
    const end = breaks.shift()
    // Promises the full length even when the line will break, so that the reader can tell a short
    // body from a whole one.
    response.writeHead(200, { 'content-length': file.length })
    if (end === undefined) response.end(file)
    else response.write(file.subarray(0, end), () => response.destroy())
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
})
afterEach(() => void server.close())

const readers = {
  async stream(address: string) {
    const pieces: Uint8Array[] = []
    await stream('file0.data', address, piece => pieces.push(piece))
    return new Uint8Array(Buffer.concat(pieces))
  },
  readWhole: (address: string) => readWhole('file0.data', address),
}

test.each(Object.entries(readers))(
  '%s: a file whose line breaks once arrives all the same; the second time it fails',
  async (_, read) => {
    const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
    for (const end of [1, 100_001, 299_999]) {
      breaks = [end]
      expect(Buffer.compare(await read(address), file), `broken after ${end} bytes`).toBe(0)
    }
    // The second attempt ends before the place the first has reached.
    breaks = [200_000, 100_000]
    await expect(read(address)).rejects.toThrow('The file "file0.data" broke off')
  },
)
