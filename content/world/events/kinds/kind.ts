import type { Body, Commands, Kind } from '../commands.ts'

/** Which behaviour and which template belong together is told in this folder alone. */
export const kind = (behavior: number, template: number, body: Body = {}, ...settings: Commands): Kind => ({
  behavior,
  template,
  body,
  settings,
})

/** Whose template has the number of its behaviour and 500: all newer ones, and whoever comes next. */
export const own = (behavior: number, body?: Body, ...settings: Commands): Kind =>
  kind(behavior, 500 + behavior, body, ...settings)

/** The same with another stand: `placed(callingMaid, { facing: 'right' })`. */
export const placed = (kind: Kind, body: Body): Kind => ({ ...kind, body: { ...kind.body, ...body } })
