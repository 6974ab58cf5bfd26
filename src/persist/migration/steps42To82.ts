/*
 * Carries on the table for versions 42 to 82. Besides writing starting values, these steps correct
 * progress: tasks, self switches, bells, skill levels and explored cells. Some act only when the
 * save stands on a certain map, and may rebuild its events or reserve a transfer. The helpers at
 * the end refresh fighters from their templates and convert levels and cells. Later steps build on
 * earlier ones, as 80 does when it copies the image that 79 has set.
 */
import { worldFinds } from '../../core/mapNotes.ts'
import { nameOf } from '../../engine/model/classes.ts'
import { $gameSelfSwitches, $gameSwitches } from '../../engine/model/game.ts'
import { revertLastBossFlag } from '../../map/revertLastBossFlag.ts'
import {
  actor,
  both,
  bothActors,
  everybody,
  fighterOf,
  isSelfSwitchOn,
  map,
  player,
  rebuildEvent,
  set,
  setEach,
  system,
  variables,
  vozi,
} from './savedGame.ts'
import type { Steps } from './steps.ts'

const ending = 27
const lastBossMaps = [348, 350, 358]

/** By the version that a step is for, up to the last one. */
export const steps42To82: Steps = {
  42: () => setEach(everybody(), () => ({ _stoneTime: 0 })),
  43: () => setEach(everybody(), () => ({ _stoneImmueTime: 0 })),
  44() {
    for (const character of everybody()) {
      // A character that counts as standing but has no object under it is released from that
      // state.
      if (character.isGrounding() && !character._groundHitObj) character.clearGrounding()
      if (nameOf(character) === 'Game_DraculaMagicField') character.setBossEventId?.(3)
    }
  },
  45() {
    if (map().mapId() !== 224) return
    map().setupTilemapLayers()
    map().mapEvent(9)?.setupPageSettings()
  },
  46() {
    set(system(), { _collectTipsUnlock: [] })
    set(player(), { _floatingTips: [] })
  },
  47() {
    for (const { _bodyAttackExtensions: extensions } of everybody()) extensions?.clear?.()
  },
  48: () => setEach(both(), () => ({ _floatingOrnamentTime: 0, _ornamentDragFx: 0, _ornamentDragFxTime: 0 })),
  49() {
    setEach(bothActors(), () => ({ _hasBuyBellNum: 0 }))
    // Counts the bells from the self switches of the two events: one on and one off gives 1. This
    // replaces the 0 of step 14.
    const bells = [isSelfSwitchOn(174, 229), isSelfSwitchOn(222, 6)].filter(Boolean).length
    set(actor()._ornaments, { _bell: bells, _equip: [] })
  },
  50: () => actor().addItem?.({ type: 'ornaments', idx: 20 }),
  51() {
    set(map(), { _floaingGuideEvents: [] })
    setEach(bothActors(), () => ({ _joyCoin: 0 }))
  },
  52: takeHitRect,
  53: takeHitRect,
  54() {
    setEach(both(), () => ({ _voziBombGenerateCounter: 0 }))
    if ($gameSwitches.value(156) && actor().hasTask?.(34)) actor().delTask?.(34)
    // For saves from before version 49 this copies the 0 that step 49 wrote; newer ones bring
    // their own count.
    set(actor()._ornaments, { _hasBuyBellNum: actor()._hasBuyBellNum })
  },
  55: () => set(fighterOf(player()), { hasSpecProgress: true }),
  56() {
    setEach(both(), () => ({ _standStateTime: 0 }))
    for (const fighter of both().map(fighterOf)) takeFromTemplate(fighter, 'coldImage')
  },
  57() {
    for (const { _bodyAttackExtensions: extensions } of everybody()) set(extensions, { dashSpeedMultiply: 0 })
  },
  58() {
    // 100 is passed as the old maximum. Step 59 does likewise with 200 for difficulty -1. Without
    // a difficulty method the result is undefined, which matches neither.
    if (system().difficulty?.() === 0) system().adjustDifficultyHp?.(100)
  },
  59() {
    set(fighterOf(player()), { step: 0 })
    setEach(both(), () => ({ _skillStep: {} }))
    set(system(), { _numericalStep: 0 })
    setEach(bothActors(), () => ({
      _skillStrengthItem: 0,
      _hpStrengthItem: 0,
      _skillStrengthItemBuyNum: 0,
      _hpStrengthItemBuyNum: 0,
    }))
    if (system().difficulty?.() === -1) system().adjustDifficultyHp?.(200)
    const { skillStrengtheners, hpStrengtheners } = worldFinds
    // The counters above start again at 0, so the self switches of the finds are turned off with
    // them; otherwise finds would stay marked that no counter knows of.
    for (const key of [...skillStrengtheners, ...hpStrengtheners]) $gameSelfSwitches.set(key, false)
    map().checkNewSkillStGuide()
  },
  60() {
    setEach(both(), () => ({ _floatingGuide: '', _floatingGuideDir: '' }))
    if (map().mapId() === 6) {
      const event = map().mapEvent(39)
      event?.setImage('', 0)
      event?.refresh()
    }
    // False on other maps and undefined when the event is missing; either way the next line is
    // passed over.
    const silenced = [169, 230].includes(map().mapId()) && map().mapEvent(22)
    if (silenced) set(fighterOf(silenced), { hint: [] })
    setEach(both().map(fighterOf), () => ({ hasNumericalStep: false }))
  },
  61() {
    setEach(both(), () => ({ _previousAttackHitLaunching: 0, _previousAttackHitRate: 0 }))
    halveSkill(7)
  },
  62() {
    moveCellsDown([
      [100, 52],
      [101, 52],
      [102, 52],
      [100, 53],
      [101, 53],
      [102, 53],
    ])
    set(map(), { _filters: [], _filterChangeRequest: false })
  },
  63() {
    if (actor().isTaskCompleted?.(37) && !actor().isTaskCompleted?.(38)) {
      actor().addTask?.(38)
      if ($gameSwitches.value(191)) actor().completeTask?.(38)
    }
    set(fighterOf(player()), { jumpMiddleImage: ';quarn_floating' })
  },
  64() {
    if (map().mapId() !== 303) return
    // If event 203 is missing, isDeath gives undefined and the second branch rebuilds events 10
    // and 9.
    if (map().mapEvent(203)?.isDeath()) for (const id of [208, 209, 210, 211]) map().mapEvent(id)?.erase()
    else for (const id of [10, 9]) rebuildEvent(id)
  },
  65: () => setEach(both(), () => ({ _isImapctSuspendGravity: false, _magnetTime: 0 })),
  66: () => setEach(both(), () => ({ _isCyberSaving: false, _cyberSavingTime: 0 })),
  67() {
    set(fighterOf(vozi()), {
      getDownImage: ';vozi_catch_mouse_hidden',
      getDownMoveImage: ';vozi_catch_mouse_hidden_1000',
    })
    setEach(both(), () => ({ _suspendPhysicsHitTest: false, _hitForceXInGround: false }))
  },
  68: () => setEach(both(), () => ({ _isReverseBarUpToDown: false, _blackBlend: 0 })),
  69() {
    const isNew = !actor().hasTask?.(40) && !actor().isTaskCompleted?.(40)
    if (actor().isTaskCompleted?.(39) && isNew) actor().addTask?.(40)
  },
  70() {
    setEach(both(), () => ({ _matrixCrystalDisable: false }))
    setEach(both().map(fighterOf), () => ({ immueDebuff: false }))
  },
  71: () =>
    set(vozi(), { _lifeMode: 0, _lifeMode1MoveWaiting: 0, _lifeMode2PositionX: 0, _lifeMode2PositionY: 0 }),
  72: () => setEach(both(), () => ({ _angoraCatShouldPreventJump: false })),
  73: () => setEach(both(), () => ({ _transferToneType: 0 })),
  74: () => set(map(), { _reservedEvents: [], _characterAmbientBlendColor: null }),
  75() {
    setEach(both(), () => ({ _isTriggeredGetDown: false }))
    if (map().mapId() === 225) player().reserveTransfer(5, 12, 8)
  },
  76() {
    const isEnding = map().mapId() === 225 && variables().value(ending) > 0
    const isAtLastBoss = lastBossMaps.includes(map().mapId()) || isEnding
    if (isAtLastBoss) player().reserveTransfer(349, 10, 12)
    // Saves at the last boss are moved and have the flag reverted. Saves elsewhere with switch 227
    // on have it reverted too, but stay where they are.
    if (!isAtLastBoss && !$gameSwitches.value(227)) return
    revertLastBossFlag()
    vozi().performDeathing?.(3)
  },
  77() {
    if ($gameSwitches.value(254)) map().clearReservedEvent()
  },
  78: () => $gameSelfSwitches.set([27, 1, 'A'], false),
  79() {
    if (player().isVoziMode())
      set(fighterOf(player()), { slowDownImage: ';vozi_floating', getDownImage: ';vozi_get_down' })
  },
  80() {
    const fighter = fighterOf(player())
    // In this mode, a save that came through step 79 gets ';vozi_get_down' here; one that starts
    // at version 80 copies the image it was saved with.
    if (player().isVoziMode()) set(fighter, { getDownMoveImage: fighter?.getDownImage })
  },
  81() {
    // The counterpart of steps 79 and 80: in that mode their images must stay, otherwise the
    // template's come back.
    if (player().isVoziMode()) return
    takeFromTemplate(fighterOf(player()), 'getDownImage', 'getDownMoveImage')
  },
  82: () => set(system(), { _achievementShowing: [] }),
}

/**
 * Serves versions 52 and 53, so a save older than both runs it twice and takes the template's
 * value again.
 */
function takeHitRect(): void {
  takeFromTemplate(fighterOf(player()), 'hitRect')
  player().resetHitOffset()
}

function takeFromTemplate(fighter: ReturnType<typeof fighterOf>, ...members: string[]): void {
  // Without a fighter or a template nothing changes. A member that the template lacks is set to
  // undefined.
  const template = fighter?.templateData?.()
  if (template) for (const member of members) set(fighter, { [member]: template[member] })
}

/** Levels became twice as strong; half a level is given back as an item. */
function halveSkill(skill: number): void {
  const levels = player().skillStep?.()
  const level = levels?.[skill] ?? 0
  if (!levels || level === 0) return
  // Level 5 becomes 2 and 2 is given back for the odd level; level 4 becomes 2 with nothing back;
  // level 1 becomes 0 and 2 is given back.
  levels[skill] = Math.trunc(level / 2)
  if (level % 2 === 1) actor().addSkillStrength?.(2)
}

/** Cells of the world map that now lie one row lower. */
function moveCellsDown(cells: [x: number, y: number][]): void {
  const keyOf = (x: number, y: number) => y * 1024 + x
  // Has to be noted before the deletion, and all deletions come before any unlocking. If only
  // (100, 52) was seen, key 53348 goes and 54372 is set for (100, 53); cell by cell, the turn of
  // (100, 53) would delete that again.
  const explored = cells.filter(([x, y]) => system().isThumbnailActive?.(keyOf(x, y)))
  const cellsSeen = system()._thumbnailInfo
  if (cellsSeen) for (const [x, y] of cells) delete cellsSeen[keyOf(x, y)]
  for (const [x, y] of explored) system().unlockThumbnail?.(x, y + 1)
}
