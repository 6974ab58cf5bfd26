/*
 * Maps the code of a command to the function that carries it out. The interpreter looks a code up
 * with `commandFunction`, having already moved its index on, and passes itself and the command's
 * parameters. Functions change the game's state or call a port; what they return is ignored. To
 * hold the list they leave a wait or a child on the interpreter, which it checks before the next
 * command.
 */
import type { Game_Event } from '../../../model/Game_Event.ts'
import type { Route } from '../character/RouteWalker.ts'
import { meetsConditions } from '../data/conditions.ts'
import {
  $gameActors,
  $gamePlayer,
  $gameScreen,
  $gameSelfSwitches,
  $gameSwitches,
  $gameTemp,
  $gameVariables,
} from '../game.ts'
import { type MusicRecord, ports, type SoundRecord } from '../ports.ts'
import { Code, type Command, type Conditions } from '../records.ts'
import type { PictureChange } from '../state/PictureState.ts'
import { warnOnce } from '../warn.ts'
import type { Game_Interpreter } from './Game_Interpreter.ts'
import { evaluateMapScript, runMapScript } from './mapScripts.ts'
import { type PluginArguments, runPluginCommand } from './pluginCommands.ts'

/** Gets the command's parameters after the interpreter that runs it. */
export type CommandFunction = (interpreter: Game_Interpreter, ...parameters: never[]) => void

type Colour = [number, number, number, number]

/**
 * For if, a, else, b, end at places 0 to 4, a failed condition jumps to 3 and says b. If it holds,
 * a runs, and reaching "else" jumps to 5, behind the end. So "else" is only met from the branch
 * that was taken.
 */
const flow: Record<string, CommandFunction> = {
  if(interpreter, condition: Conditions | string) {
    const holds =
      typeof condition === 'string'
        ? evaluateMapScript(condition, interpreter)
        : meetsConditions(condition, interpreter.mapId(), interpreter.eventId())
    if (!holds) interpreter.jump()
  },
  else: interpreter => interpreter.jump(),
  // Nothing to do at the start of a loop, but without an entry the interpreter would warn of an
  // unknown command.
  loop() {},
  break: interpreter => interpreter.jump(),
  // Leads back to the start of a loop, or simply to the next command after a branch.
  end: interpreter => interpreter.jump(),
  // Ends this list alone: a parent that waits for it goes on.
  exit: interpreter => interpreter.terminate(),
  wait: (interpreter, frames: number) => interpreter.wait(frames),
  common: (interpreter, id: number) => interpreter.startCommonEvent(id),
  story: (interpreter, id: number) => interpreter.setupStoryChild(id),
  script: (interpreter, text: string) => runMapScript(text, interpreter),
  [Code.plugin]: (
    interpreter,
    plugin: string,
    command: string,
    _shown: string,
    parameters: PluginArguments,
  ) => runPluginCommand(interpreter, plugin, command, parameters ?? {}),
}

const memory: Record<string, CommandFunction> = {
  switch: (_, id: number, on: boolean) => $gameSwitches.set(id, on),
  variable: (_, id: number, value: number) => $gameVariables.set(id, value),
  // Uses the map where the list began, not the current one, so the switch is still the event's own
  // after a transfer.
  selfSwitch: (interpreter, letter: string, on: boolean) =>
    $gameSelfSwitches.set([interpreter.mapId(), interpreter.eventId(), letter], on),
}

const characters: Record<string, CommandFunction> = {
  [Code.forceRoute](interpreter, characterId: number, route: Route) {
    // The character has to be taken first, as `waitFor` and the waits ask about the one taken
    // last.
    interpreter.takeCharacter(characterId)?.forceRoute(route)
    if (route.wait && route.repeat)
      warnOnce(`${interpreter.here()}: a route that repeats itself has no end to wait for`)
    else if (route.wait) interpreter.waitFor('route')
  },
  balloon(interpreter, characterId: number, iconId: number, wait?: boolean) {
    const character = interpreter.takeCharacter(characterId)
    if (character) $gameTemp.requestBalloon(character, iconId)
    if (wait) interpreter.waitFor('balloon')
  },
  effect(interpreter, characterId: number, effectId: number, wait?: boolean) {
    // Has to come before the wait, which notes the newest effect at that moment; the other way
    // round it would note an older one.
    interpreter.takeCharacter(characterId)?.requestAnimation(effectId)
    if (wait) interpreter.waitFor('animation')
  },
  // After a transfer the list has no event here any more, and nothing is erased.
  erase: interpreter => (interpreter.event() as Game_Event | undefined)?.erase(),
  transfer(interpreter, mapId: number, x: number, y: number, direction?: number, fade?: number) {
    // Only reserved here. The wait keeps the following commands back until the transfer is done,
    // so they find the new map in place.
    $gamePlayer.reserveTransfer(mapId, x, y, direction, fade)
    interpreter.waitFor('transfer')
  },
  [Code.changeActorPicture]: (_, actorId: number, picture: string) =>
    $gameActors.actor(actorId)?.setCharacterImage(picture),
}

/** A last parameter true waits until the change is complete. */
const screen: Record<string, CommandFunction> = {
  // Number and name are enough: the picture then stands at 0, 0 in its full size and opacity.
  [Code.showPicture](
    _,
    number: number,
    name: string,
    x = 0,
    y = 0,
    origin = 0,
    scale = 100,
    opacity = 255,
    blendMode = 0,
  ) {
    $gameScreen.putPicture(number, name, { x, y, origin, scale, opacity, blendMode })
  },
  movePicture(interpreter, number: number, change: PictureChange, frames: number, wait?: boolean) {
    // Without such a picture nothing moves, but a wait still lasts its frames.
    $gameScreen.picture(number)?.move(change, frames)
    if (wait) interpreter.wait(frames)
  },
  removePicture: (_, number: number) => $gameScreen.dropPicture(number),
  tone(interpreter, tone: Colour, frames: number, wait?: boolean) {
    $gameScreen.changeTone(tone, frames)
    // Counts the same number of frames instead of asking the screen, as do the other waits of this
    // group. With 0 frames the list goes straight on.
    if (wait) interpreter.wait(frames)
  },
  flash(interpreter, colour: Colour, frames: number, wait?: boolean) {
    $gameScreen.flash(colour, frames)
    if (wait) interpreter.wait(frames)
  },
  shake(interpreter, power: number, speed: number, frames: number, wait?: boolean) {
    $gameScreen.startShake(power, speed, frames)
    if (wait) interpreter.wait(frames)
  },
  fadeOut(interpreter, frames: number, wait?: boolean) {
    $gameScreen.startFadeOut(frames)
    if (wait) interpreter.wait(frames)
  },
  fadeIn(interpreter, frames: number, wait?: boolean) {
    $gameScreen.startFadeIn(frames)
    if (wait) interpreter.wait(frames)
  },
  weather(interpreter, type: string, power: number, frames: number, wait?: boolean) {
    $gameScreen.setWeather(type, power, frames)
    if (wait) interpreter.wait(frames)
  },
  /** Scenery comes from the Tiled maps. */
  [Code.changeParallax]() {},
  /** The list goes on at once; the map stands still while the scene is open. */
  [Code.openSaveScreen]: () => ports.scenes.push('Scene_Save'),
}

/**
 * None of these holds the list. Fades are given in seconds here, not in frames as on the screen.
 */
const sound: Record<string, CommandFunction> = {
  [Code.playMusic]: (_, bgm: MusicRecord) => ports.sound.playBgm(bgm),
  [Code.playBackground]: (_, bgs: MusicRecord) => ports.sound.playBgs(bgs),
  [Code.playSound]: (_, se: SoundRecord) => ports.sound.playSe(se),
  me: (_, me: SoundRecord) => ports.sound.playMusicEffect(me),
  fadeBgm: (_, seconds: number) => ports.sound.fadeOutBgm(seconds),
  fadeBgs: (_, seconds: number) => ports.sound.fadeOutBgs(seconds),
  stopSe: () => ports.sound.stopSe(),
}

/**
 * `Object.entries` turns every key into a string. Should two groups share a code, the later group
 * would win.
 */
const commands = new Map(
  [flow, memory, characters, screen, sound].flatMap(group => Object.entries(group)),
) as ReadonlyMap<string, CommandFunction>

export function commandFunction(code: Command['code']): CommandFunction | undefined {
  // Codes may be numbers, but the keys are strings. An unknown code gives undefined; the
  // interpreter warns and passes over it.
  return commands.get(String(code))
}
