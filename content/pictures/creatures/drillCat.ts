/*
 * A machine with ears and a drill, described wholly by options.
 */
import { machine } from './kits/machine.ts'

export const drillCat = machine({
  name: 'drill_cat',
  body: [72, 72],
  metal: '#7F9AA2',
  lamp: '#FF7A45',
  ears: true,
  tool: 'drill',
})
