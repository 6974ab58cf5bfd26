/// <reference types="vite/client" />
import { device } from '../model/ports.ts'
import { Input } from './input/Input.ts'
import { startOptions } from './startOptions.ts'

/** The page runs from its sources, for whoever works on the game. */
export const DEBUG: boolean = import.meta.env?.DEV ?? false

/** `?touch`: any page is a tablet's, for whoever works on the game. */
device.phone = startOptions.has('touch') || isPhoneOrTablet()

/** What the page was started on and with. */
export class Utils {
  static isMobileDevice(): boolean {
    return device.phone
  }

  /** A phone or tablet on which neither key nor pad has been used since the last touch. */
  static isMobileDeviceTouchMode(): boolean {
    return device.phone && Input.mode() === null
  }

  static hasOption(name: string): boolean {
    return startOptions.has(name)
  }

  /** The option's value; "" when it stands alone or not at all. */
  static option(name: string): string {
    return startOptions.get(name) ?? ''
  }

  /** For names with "/" and ";" in them, which stay as they are. */
  static encodePath(path: string): string {
    return encodeURI(path).replace(/[?#]/g, encodeURIComponent)
  }
}

function isPhoneOrTablet(): boolean {
  const { userAgent = '', maxTouchPoints = 0 } = globalThis.navigator ?? {}
  // Tablets may call themselves a Macintosh; no Macintosh has a touch screen.
  return (
    /Android|iPhone|iPad|iPod|Mobile/i.test(userAgent) || (/Macintosh/.test(userAgent) && maxTouchPoints > 1)
  )
}
