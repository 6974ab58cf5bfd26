import {
  box,
  Death,
  ghost,
  Hit,
  images,
  kind,
  lasting,
  person,
  Team,
  type Templates,
  walks,
} from './template.ts'

/** Where the people of Purrow go when no page says otherwise: to and fro in the square. */
const square = [900, 1300, 1700, 2100, 1500].map(x => ({ x, y: 864, smooth: 24 }))

const resident = (standing: string, moving = standing) =>
  kind(lasting, images(standing, moving), box(22, 96), walks(1, 2, -12), {
    team: Team.friendOfAll,
    immueSquash: true,
    enableFloatMessage: true,
    targets: square,
    minWaiting: 280,
    maxWaiting: 1280,
  })

const neighbour = (number: number) => resident(`resident${number}_standing`, `resident${number}_move`)

/** Both play as heroines. */
const heroine = {
  mhp: 100,
  msp: 100,
  mzp: 200,
  team: Team.hers,
  dashJumpAddSpeed: 4,
  onHitSe: Hit.player,
  hasSpecProgress: true,
}

export const people: Templates = {
  // Tobrel
  0: kind(heroine, person('quarn'), box(24, 88), walks(2.8, 6, -13), {
    doubleJumpRate: 0.75,
    beHitInvincibleTime: 90,
    spResumeSpeed: 0.2,
    doubleJumpUpImage: ';quarn_double_jump_up',
    jumpMiddleImage: ';quarn_floating',
    jumpGroundImage: ';quarn_jump_ground',
    wallDownImage: ';quarn_walldown',
    getDownMoveImage: ';quarn_get_down_move',
    getDownImage: ';quarn_get_down',
    slowDownImage: ';quarn_slow_down',
    coldImage: ';quarn_cold',
    attackSlashAnimations: [1],
    player: true,
    faceName: 'map_player_face1',
    dangerFaceName: 'map_player_face_danger1',
  }),
  // Zozuz
  34: kind(heroine, lasting, person('vozi'), box(26, 88), walks(4, 6, -17), {
    beHitInvincibleTime: 120,
    spResumeSpeed: 0.4,
    jumpMiddleImage: ';vozi_jump_up',
    coldImage: ';vozi_cold',
    getDownImage: ';vozi_catch_mouse_hidden',
    getDownMoveImage: ';vozi_catch_mouse_hidden_1000',
    faceName: 'map_player_face3',
    dangerFaceName: 'map_player_face3',
    enableFloatMessage: true,
    alwaysShowDamageDigit: true,
    step: 4,
  }),
  // neighbours
  4: neighbour(1),
  // one walks past the two who stand there
  5: kind(neighbour(3), ghost),
  506: kind(resident('granny_standing'), box(48, 96), ghost),
  6: neighbour(2),
  7: neighbour(4),
  8: neighbour(5),
  9: neighbour(6),
  // the Author, who falls off things
  27: kind(resident('author'), { fallDownReset: true, fallDownSe: 'player_fall', fallDownCommonEventId: 11 }),
  // who has lost a fight and lives next door now
  11: resident('volmira_standing'),
  39: kind(resident('vozi_standing', 'vozi_move'), box(26, 88)),
  61: kind(resident('orange_cat_stand', 'orange_cat_move'), box(37, 164)),
  63: resident('sakura_standing', 'sakura_move'),
  // a dummy that never nods off
  1: kind(lasting, { mhp: 1, onHitSe: Hit.wood, team: Team.enemyOfAll, deathAnimation: Death.puff }),
}
