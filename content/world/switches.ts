/** Switches of the world's own; maps, events and sketches name them. Below 300 they belong to code. */
export const switches = {
  /** The lever's planks over the brambles. */
  yardBridge: 300,
  /** The lid lies on the well until Zozuz has joined. */
  wellLid: 301,
  /** Granny has read, and stopped. */
  eveningBegan: 302,
  /** The film of Dode and her chair has been shown: the picture box has it, too. */
  dodesFilmSeen: 310,
  /** Zozuz has shut the clearing with her cutlery; then she fights. */
  clearingShut: 304,
  zozuzFights: 56,
  zozuzJoined: 40,
  /** Four shells were struck in the right order. */
  pondGate: 309,
  /** In the court: she fights; who leads is settled. */
  courtFight: 307,
  courtSettled: 306,
  /** She has got up; and she has moved to the square. */
  marigoldFights: 27,
  marigoldBeaten: 305,
  /** She has been woken; and she has been unplugged. */
  volmiraFights: 315,
  volmiraBeaten: 102,
  /** The town wall has an eye on her; and it has sunk into the ground. */
  wallFights: 344,
  wallBeaten: 124,
  /** She has been disturbed; and she has run out of lessons. */
  durodFights: 340,
  durodBeaten: 341,
  /** Who hasn't met her yet is told when she can be hurt; and now is the time. */
  durodGuide: 141,
  durodIsOpen: 142,
  /** Nobody walks ahead of her any more: too far from the fountain, the dream folds. */
  dreamFolds: 347,
  /** She has met herself, and they fight; and they have made it up. */
  otherSelfFights: 345,
  otherSelfBeaten: 346,
  /** The bear has been seen, and stays; the rabbit sees; and no eye is left over. */
  bearSits: 97,
  rabbitSees: 100,
  eyesGone: 101,
  /** Behind the mirror somebody drops pans; the bad dream fights; and it is over. */
  nightmareNear: 354,
  nightmareFights: 155,
  nightmareBeaten: 355,
  /** She has a customer; and she has sold out. */
  heartFights: 360,
  heartBeaten: 361,
  /** The floor of her schoolroom. Without it one is in the hall below. */
  schoolFloor: 342,
  /** In the hall below: the butler has apologised, and dropped off; then the count, who wanted nothing else. */
  butlerFights: 350,
  butlerBeaten: 351,
  countFights: 352,
  countBeaten: 169,
  /** She is somebody's opponent, and nobody's companion. Off again as soon as Tobrel is elsewhere. */
  zozuzAway: 308,
  /** The hole in the leaves of the wood is free. */
  cloudsOpen: 87,
  /** Until then they lie over it. */
  leavesOverHole: 312,
  /** Vines hang over the road to the old town until Volmira is unplugged. */
  oldTownShut: 316,
  /** She has got past the big mushroom of the Cloud Stairs. */
  mushroomPassed: 146,
  /** A game at the fair is over: she has won it, or lost it, or the blocks were piled up to the top. */
  gameWon: 178,
  gameLost: 179,
  blocksAtTop: 205,
  /** The game of blocks has been rung in. */
  blocksFall: 326,
  /** A game of volleyball; a race. */
  ballFlies: 327,
  raceRuns: 328,
  /** She is the mouse. */
  catsRun: 329,
  /** The tape measure has been let out; and it has run out. */
  dollFights: 370,
  dollBeaten: 371,
  /** Dizo has come out herself; and has dropped off in both of her moods. */
  dizoFights: 372,
  dizoBeaten: 373,
  /** Old bosses are fought again: each begins at once. */
  bossRoom: 173,
  /** The hatch between the storeys of the laboratory, until somebody pulls the lever above it. */
  labHatchShut: 365,
  /** Of two who fight in the same room it is the later one. */
  secondInRoom: 343,
  /** Or the last of three. */
  thirdInRoom: 353,
  /** There, Zozuz is at her side. */
  zozuzInBossRoom: 175,
  /** The gong has been struck: somebody comes. */
  gongStruck: 330,
  /** She has been told that the tower is empty, and whose paws were there. */
  knowsSquare: 3,
  knowsWhoTookTheBells: 303,
  /** Dode sits in her chair; after the first half of the fight she sits there once more. */
  dodeSits: 232,
  dodeSatDown: 231,
  dodeFights: 237,
  /** Tobrel has said good evening; and Dode has gone back to sleep. Undone with all else of the last fights. */
  dodeGreeted: 234,
  dodeAsleep: 233,
  /** The same, for good. */
  dodeBeaten: 391,
  /** In the sewing room she is being unpicked; then she is asked for the page; then for nothing any more. */
  suvikaFights: 235,
  suvikaAsks: 236,
  suvikaSits: 238,
  /** To whoever hasn't touched her for two minutes. */
  suvikaServedTea: 273,
  /** The same, for good. */
  suvikaBeaten: 393,
  /** The rabbit in four chains may be struck; and it is free. */
  rabbitMayBeFreed: 239,
  rabbitIsFree: 240,
  /** The witch can't sleep, and fights. Undone with all else of the last fights. */
  witchFights: 241,
  /** Who comes to her bedside, one after the other. */
  principalComes: 242,
  dodeComes: 244,
  suvikaComes: 246,
  authorComes: 247,
  /** On the landing it is settled who goes first. */
  firstIsSettled: 392,
  /** It snows beyond the laboratory, and Purrow sleeps; then all is over, and it wakes up. */
  snows: 212,
  /** She wears ears of wool, and has somewhere to come back to. */
  refuge: 213,
  storyOver: 254,
  /** She has come to the last page: until the story is over, nothing leads back. */
  barrier: 226,
  /** In the long corridor Zozuz has got up again, and gone ahead. */
  zozuzGotUp: 229,
  /** It was day when she came to Volmira, and will be when she leaves: until then it may be another hour. */
  dayOutsideBaths: 395,
  /** On the test range: for a guest who goes up to a ceiling. */
  guestsCeiling: 394,
} as const
