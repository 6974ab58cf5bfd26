/*
 * Wraps ports in proxies that note each method call in one shared list, in order across all ports,
 * then pass it on and return its result.
 */
import type { Ports } from '../ports.ts'

/** "sound.playSe" and what it was given. */
export type Call = [operation: string, ...values: unknown[]]

/** The same ports, with every call noted in `calls`. */
export function recordCalls<Some extends Partial<Ports>>(some: Some): { ports: Some; calls: Call[] } {
  const calls: Call[] = []
  const recorded = Object.entries(some).map(([name, port]) => [name, recorder(name, port, calls)])
  return { ports: Object.fromEntries(recorded), calls }
}

function recorder(name: string, port: object, calls: Call[]): object {
  return new Proxy(port, {
    get(target, key) {
      const member = Reflect.get(target, key)
      if (typeof member !== 'function') return member
      return (...values: unknown[]) => {
        calls.push([`${name}.${String(key)}`, ...values])
        // Applied to the port itself, not the proxy, so calls a method makes on `this` are not
        // noted.
        return member.apply(target, values)
      }
    },
  })
}
