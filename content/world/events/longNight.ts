import { switches } from '../switches.ts'
import { script } from './commands.ts'

const isOn = (id: number) => `$gameSwitches.value(${id})`

/** From Volmira's last spark until Tobrel wakes up again, it is night; nobody sleeps it away. */
const isLongNight = `(${isOn(switches.volmiraBeaten)} && !${isOn(switches.nightmareBeaten)})`

const makeNight = (when: string) =>
  script(`$gameMap.setNightEnabled(${when}); $gameMap.setupLight(); $gameMap.refreshDayNightLayers()`)

/** As the story has it. */
export const rightHour = makeNight(isLongNight)
/** Whatever a fight has made of it. */
export const dayAgain = makeNight('false')
/** Half a day later, if one can sleep that long. */
export const otherHour = makeNight(`${isLongNight} || $gameMap.isDay()`)
