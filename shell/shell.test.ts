import { rmSync } from 'node:fs'
import { mkdtemp, readdir, readFile, rm, symlink, utimes, writeFile } from 'node:fs/promises'
import { type IncomingHttpHeaders, request, type Server } from 'node:http'
import { tmpdir } from 'node:os'
import { basename, join } from 'node:path'
import { afterAll, beforeAll, describe, expect, onTestFinished, test, vi } from 'vitest'
import { GameFolder } from './GameFolder.ts'
import { Life } from './Life.ts'
import { createGameServer, folders, listen } from './server.ts'

const secret = 'the secret of this start'
/** Milliseconds. */
const patience = 60_000
const life = new Life(patience)
let outside: string
let inside: string
let server: Server
let port: number

beforeAll(async () => {
  outside = await mkdtemp(join(tmpdir(), 'shell-'))
  inside = join(outside, 'game')
  const folder = await GameFolder.open(inside)
  await writeFile(join(outside, 'diary.txt'), 'private')
  await writeFile(join(inside, 'old.save'), 'old')
  await symlink(outside, join(inside, 'out'))
  await symlink(join(outside, 'diary.txt'), join(inside, 'diary'))
  const about = { arguments: [], platform: 'linux', mainPath: '' }
  server = createGameServer((_request, _response, next) => next(), { secret, life, folder, about })
  port = Number(new URL(await listen(server, 0, false)).port)
})
afterAll(async () => {
  server.close()
  server.closeAllConnections()
  await rm(outside, { recursive: true })
})

interface Reply {
  status: number
  headers: IncomingHttpHeaders
  body: string
}

/** Sends exactly this; `fetch` would tidy paths and headers up. */
function send(method: string, path: string, headers: Record<string, string>, body = ''): Promise<Reply> {
  return new Promise((resolve, reject) => {
    const sent = request({ host: '127.0.0.1', port, method, path, headers, agent: false }, async response => {
      const text = (await response.toArray()).join('')
      resolve({ status: response.statusCode!, headers: response.headers, body: text })
    })
    sent.on('error', reject).end(body)
  })
}

const ours = () => ({
  Host: `127.0.0.1:${port}`,
  Origin: `http://127.0.0.1:${port}`,
  Authorization: `Bearer ${secret}`,
})
const call = (operation: string, body = '') => send('POST', `/shell/${operation}`, ours(), body)

describe('who may call', () => {
  test.each<[string, Record<string, string>, number]>([
    ['the game', {}, 200],
    ['a page elsewhere', { Origin: 'https://elsewhere.example' }, 403],
    ['a page of another local server', { Origin: 'http://127.0.0.1:1' }, 403],
    ['a file opened in the browser', { Origin: 'null' }, 403],
    ['a page whose name leads here', { Host: 'elsewhere.example', Origin: 'http://elsewhere.example' }, 403],
    ['a program that guesses', { Authorization: 'Bearer guess' }, 403],
    ['a program that knows the beginning', { Authorization: `Bearer ${secret.slice(0, -1)}` }, 403],
    ['a program without a word', { Authorization: '' }, 403],
  ])('%s', async (_, headers, status) => {
    const reply = await send('POST', '/shell/about', { ...ours(), ...headers })
    expect(reply.status).toBe(status)
    expect(reply.headers['access-control-allow-origin']).toBeUndefined()
  })

  test('a browser that asks for another page whether it may call hears no', async () => {
    const asking = {
      Host: ours().Host,
      Origin: 'http://127.0.0.1:1',
      'Access-Control-Request-Method': 'POST',
    }
    const reply = await send('OPTIONS', '/shell/about', asking)
    expect(reply.status).toBe(403)
    expect(reply.headers['access-control-allow-origin']).toBeUndefined()
  })
})

test('a release that is built anew is served as it is then, and what has gone with the old one is missing', async () => {
  const release = await mkdtemp(join(tmpdir(), 'release-'))
  await writeFile(join(release, 'old.js'), 'old')
  const server = createGameServer(folders([release]), null)
  onTestFinished(async () => {
    server.close()
    await rm(release, { recursive: true })
  })
  const root = await listen(server, 0, false)
  await rm(join(release, 'old.js'))
  await writeFile(join(release, 'new.js'), 'new')
  const status = async (file: string) => (await fetch(root + file)).status
  expect([await status('old.js'), await status('new.js')]).toEqual([404, 200])
})

test('a file that goes away as it is asked for, and a range that ends before it begins, cost only their answer', async () => {
  const release = await mkdtemp(join(tmpdir(), 'release-'))
  const files = folders([release])
  const server = createGameServer((request, response, next) => {
    files(request, response, next)
    if (request.url === '/old.js') rmSync(join(release, 'old.js'))
  }, null)
  onTestFinished(async () => {
    server.close()
    await rm(release, { recursive: true })
  })
  for (const name of ['old.js', 'new.js']) await writeFile(join(release, name), name)
  const root = await listen(server, 0, false)
  const ask = (file: string, Range = '') =>
    fetch(root + file, { headers: { Range }, signal: AbortSignal.timeout(10_000) })
  await expect(ask('old.js')).rejects.toThrow('fetch failed')
  await expect(ask('new.js', 'bytes=3-1')).rejects.toThrow('fetch failed')
  expect(await (await fetch(`${root}new.js`)).text()).toBe('new.js')
})

test('a port that is taken is passed over, unless just that one was asked for', async () => {
  const another = createGameServer((_request, _response, next) => next(), null)
  await expect(listen(another, port, false)).rejects.toThrow('EADDRINUSE')
  const address = new URL(await listen(another, port, true))
  expect(Number(address.port)).toBeGreaterThan(port)
  expect(await (await fetch(address)).text()).toBe('There is no such file.')
  another.close()
  another.closeAllConnections()
})

describe('files', () => {
  const hostile = [
    '../diary.txt',
    'save/../../diary.txt',
    '%2e%2e%2fdiary.txt',
    '%252e%252e%252fdiary.txt',
    '..%5cdiary.txt',
    '%2Fetc%2Fpasswd',
    'C:%5Cdiary.txt',
    'diary',
    'out/diary.txt',
    'old.save%00.txt',
    'old.save%0a',
    'NUL.save',
    '.',
    '',
  ]
  test.each(hostile)('"%s" leads nowhere', async path => {
    for (const operation of ['read', 'exists', 'list', 'write', 'remove', 'makeFolder'])
      expect(await call(`${operation}?path=${path}`, 'hacked')).toMatchObject({ status: 400 })
    expect((await call(`rename?path=old.save&to=${path}`)).status).toBe(400)
    expect((await call(`rename?path=${path}&to=new.save`)).status).toBe(400)
    expect(await readFile(join(outside, 'diary.txt'), 'utf8')).toBe('private')
    expect((await readdir(outside)).sort()).toEqual(['diary.txt', 'game'])
  })

  test('are written, listed, read, renamed and removed', async () => {
    await call('makeFolder?path=save')
    await call('write?path=save/slot0.save', 'one')
    await call('write?path=save/slot0.save', 'two')
    expect((await call('list?path=save')).body).toBe('["slot0.save"]')
    expect((await call('read?path=save/slot0.save')).body).toBe('two')
    await call('rename?path=save/slot0.save&to=save/slot1.save')
    expect((await call('read?path=save/slot0.save')).status).toBe(204)
    await call('remove?path=save/slot1.save')
    expect((await call('exists?path=save/slot1.save')).body).toBe('{"exists":false}')
  })

  test('a write that breaks off leaves the old file whole and nothing beside it', async () => {
    const headers = { ...ours(), 'Content-Length': '1000' }
    const broken = request({
      port,
      method: 'POST',
      path: '/shell/write?path=old.save',
      headers,
      agent: false,
    })
    broken.on('error', () => {})
    broken.write('half')
    await vi.waitFor(async () => expect(await connections()).toBeGreaterThan(0), 10_000)
    broken.destroy()
    await vi.waitFor(async () => expect(await connections()).toBe(0), 10_000)
    const failed = await call('write?path=missing/old.save', 'new')
    expect(failed.status).toBe(500)
    expect(await readFile(join(inside, 'old.save'), 'utf8')).toBe('old')
    expect((await readdir(inside)).filter(name => name.endsWith('.new'))).toEqual([])
  })

  test('what a killed program had half written is gone with the next start; another one may still be writing', async () => {
    const [old, young] = ['old', 'young'].map(name => join(inside, `${name}.save.0123456789ab.new`)) as [
      string,
      string,
    ]
    for (const place of [old, young]) await writeFile(place, 'half')
    await utimes(old, 0, 0)
    await GameFolder.open(inside)
    expect((await readdir(inside)).filter(name => name.endsWith('.new'))).toEqual([basename(young)])
    await rm(young)
  })

  const connections = () =>
    new Promise<number>(resolve => server.getConnections((_, count) => resolve(count)))
})

test('the program ends a moment after its last page, but not for one that is loaded again', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  const ended = vi.fn()
  life.over.then(ended)
  const stay = () => {
    const page = request({ host: '127.0.0.1', port, method: 'POST', path: '/shell/stay', headers: ours() })
    page.on('error', () => {}).end()
    return new Promise<() => void>(resolve => page.on('response', () => resolve(() => page.destroy())))
  }
  const itsEndIsNear = () => vi.waitFor(() => expect(vi.getTimerCount()).toBe(1), 10_000)
  const leave = await stay()
  leave()
  await itsEndIsNear()
  for (const file of ['/', '/main.js', '/map.js']) {
    await vi.advanceTimersByTimeAsync(patience / 2)
    await send('GET', file, {})
  }
  const leaveAgain = await stay()
  await vi.advanceTimersByTimeAsync(2 * patience)
  expect(ended).not.toHaveBeenCalled()
  leaveAgain()
  await itsEndIsNear()
  await vi.advanceTimersByTimeAsync(patience)
  expect(ended).toHaveBeenCalledOnce()
})
