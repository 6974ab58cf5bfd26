import { BlockGame } from './blocks/BlockGame.ts'
import { CompanionHp } from './blocks/CompanionHp.ts'
import { Butler } from './bosses/butler/Butler.ts'
import { Count } from './bosses/count/Count.ts'
import { Dizo } from './bosses/dizo/Dizo.ts'
import { EnergyPillar, PillarClock, PillarShield } from './bosses/dizo/pillars.ts'
import { GoldenShield, PurpleShield } from './bosses/dizo/shields.ts'
import { Dode } from './bosses/dode/Dode.ts'
import {
  AwakeDode,
  PacingSuvika,
  Principal,
  RabbitsDoor,
  SorryAuthor,
  StruckSuvika,
  ZozuzAtLast,
} from './bosses/dovo/bedside.ts'
import { Dovo } from './bosses/dovo/Dovo.ts'
import { Durod } from './bosses/durod/Durod.ts'
import { DurodsGem, DurodsGemCase } from './bosses/durod/gems.ts'
import { DurodsBall, DurodsShield, DurodsShieldGlimmer } from './bosses/durod/shield.ts'
import { FirstZozuz } from './bosses/firstZozuz/FirstZozuz.ts'
import { Heart } from './bosses/heart/Heart.ts'
import { Marigold } from './bosses/marigold/Marigold.ts'
import { MarigoldsClone } from './bosses/marigold/MarigoldsClone.ts'
import { MeasuringDoll } from './bosses/measuringDoll/MeasuringDoll.ts'
import { NightmareZozuz } from './bosses/nightmare/NightmareZozuz.ts'
import { FloorSpike, MagnetBall } from './bosses/nightmare/room.ts'
import { DreamEye } from './bosses/otherSelf/DreamEye.ts'
import { BearDoll, RabbitDoll } from './bosses/otherSelf/dolls.ts'
import { OtherSelf } from './bosses/otherSelf/OtherSelf.ts'
import { Shield } from './bosses/Shield.ts'
import { SeaZozuz } from './bosses/seaZozuz/SeaZozuz.ts'
import { GiantRabbit, RabbitChain, SuvikaLooksOn } from './bosses/suvika/giantRabbit.ts'
import { Suvika } from './bosses/suvika/Suvika.ts'
import { FlowerPile } from './bosses/theWall/FlowerPile.ts'
import { StoneWall, WallFront, WallPiece, WallRemains } from './bosses/theWall/masonry.ts'
import { LightPillar, WalkingLamp } from './bosses/theWall/pillars.ts'
import { WallsEye } from './bosses/theWall/WallsEye.ts'
import { Volmira } from './bosses/volmira/Volmira.ts'
import { VolmirasCurrent } from './bosses/volmira/VolmirasCurrent.ts'
import { CoinPile } from './breakables/CoinPile.ts'
import { Cover, CoverDecoration } from './breakables/covers.ts'
import { LargeCrystal, MiddleCrystal, SmallCrystal } from './breakables/crystals.ts'
import { Balloon, BobbingBreakable, BouncyCloud, Glow, Haystack } from './breakables/light.ts'
import { SmokingBoard } from './breakables/SmokingBoard.ts'
import { CrackedSlab, CrackedWall, SealedSlab } from './breakables/slabs.ts'
import { BounceString } from './catMouse/BounceString.ts'
import { ChasingCat } from './catMouse/ChasingCat.ts'
import { HangingBell } from './catMouse/HangingBell.ts'
import { SlamDoor } from './catMouse/SlamDoor.ts'
import { DriedFish } from './DriedFish.ts'
import { Entrance, Firefly, FixedBody, RaySeal, RoundBody, SittingCrow, Walker } from './dressing.ts'
import { HornedCat, MuscleCat, OrangeCat } from './enemies/brawlers.ts'
import { CatBird } from './enemies/CatBird.ts'
import { Crow } from './enemies/Crow.ts'
import { BlackCat, CalicoCat, FlowerFaceCat } from './enemies/chasers.ts'
import { CrawlingCloud, DarkCloud } from './enemies/clouds.ts'
import { DrillCat } from './enemies/DrillCat.ts'
import { BigEye, SmallEye } from './enemies/doorEyes.ts'
import { Medusa, ParkingHead, Yawn } from './enemies/drifters.ts'
import { ElectricCat } from './enemies/ElectricCat.ts'
import { FlyingCat } from './enemies/FlyingCat.ts'
import { GreyRat } from './enemies/GreyRat.ts'
import { HealingOwl } from './enemies/HealingOwl.ts'
import { Mole } from './enemies/Mole.ts'
import { BurstingMaid, CallingMaid, JugglingMaid, SweepingMaid } from './enemies/maids.ts'
import { PlagueEye } from './enemies/PlagueEye.ts'
import { BubbleCat, HeavyCat, MushroomMonster, PlumpCat, RollingCat } from './enemies/patrols.ts'
import { BlackFog, Cell, Contaminant, Pathogen } from './enemies/plagues.ts'
import { BlackRat, LongBladeRat, PurpleRat, RedRat, ScimitarRat } from './enemies/rats.ts'
import { SlimeRat } from './enemies/SlimeRat.ts'
import { SplittingHead } from './enemies/SplittingHead.ts'
import {
  BlackFlower,
  BombCat,
  BoneCat,
  BristlingBall,
  DiscLion,
  PoisonFlower,
  TurretHead,
} from './enemies/shooters.ts'
import { Gorilla, Groundhog, SnowLion, Snowman } from './enemies/snowfolk.ts'
import {
  CatCrab,
  CatCrabBody,
  GlassJellyfish,
  Jellyfish,
  Piranha,
  Pufferfish,
  Tuna,
} from './enemies/swimmers.ts'
import { ThornFlower } from './enemies/ThornFlower.ts'
import { Tortoise } from './enemies/Tortoise.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'
import { FallingBoulder, RollingBoulder } from './hazards/boulders.ts'
import { CirclingGuard } from './hazards/CirclingGuard.ts'
import { Chandelier, ChandelierChain, StoneSpike } from './hazards/falling.ts'
import { Lava, LiveWire, Mine, StickyFloor, ThornBush } from './hazards/floors.ts'
import { IronBallSource } from './hazards/IronBallSource.ts'
import { NailBoard } from './hazards/NailBoard.ts'
import { SpikedBall } from './hazards/SpikedBall.ts'
import { SwitchedSpike, ThrustingSpike } from './hazards/spikes.ts'
import { DashingUrchin, DroppingUrchin, ShuttlingUrchin, Urchin } from './hazards/urchins.ts'
import { Cannon } from './mechanisms/Cannon.ts'
import { CodeBox, CodeLock } from './mechanisms/codeLock.ts'
import { ConveyorBelt, ConveyorSwitch } from './mechanisms/conveyor.ts'
import { DirectionSpring, RotarySwitch } from './mechanisms/directionSpring.ts'
import { EnergyField, RayGenerator } from './mechanisms/energy.ts'
import { GiantBubble } from './mechanisms/GiantBubble.ts'
import { GravityStaff, GravityZone } from './mechanisms/gravity.ts'
import { HeartGate } from './mechanisms/HeartGate.ts'
import { JetHead, JetZone } from './mechanisms/jets.ts'
import { HyperDashPoint, HyperJumpPoint } from './mechanisms/launchPoints.ts'
import { CartLever, MineCart } from './mechanisms/mineCart.ts'
import { PressureSwitch } from './mechanisms/PressureSwitch.ts'
import { Prism, PrismSource } from './mechanisms/prism.ts'
import { RadishBed } from './mechanisms/RadishBed.ts'
import { RisingBeam, RisingBlock } from './mechanisms/risingBlocks.ts'
import { Seesaw } from './mechanisms/Seesaw.ts'
import { TrackBoard } from './mechanisms/TrackBoard.ts'
import { StrokeCloud, ToggleCloud } from './mechanisms/toggledClouds.ts'
import { GasVent, WaterVent } from './mechanisms/vents.ts'
import { Lift, TallLift } from './movingPlatforms.ts'
import { Crate, Dummy, Prop } from './props.ts'
import { CirclingCloud, SetOffCloud } from './ridingClouds.ts'
import { SpringMushroom, StrongMushroom, WallMushroom } from './springs.ts'
import { FirmTownsperson, StandingTownsperson, WalkingTownsperson } from './townspeople.ts'

/** By the names that stand in saves; pages name them by their numbers alone. */
export const behaviors = {
  Game_EventBehavior,
  Game_EventBehavior1: Dummy,
  Game_EventBehavior2: BubbleCat,
  Game_EventBehavior3: RollingCat,
  Game_EventBehavior4: WalkingTownsperson,
  Game_EventBehavior5: FirmTownsperson,
  Game_EventBehavior6: StandingTownsperson,
  Game_EventBehavior7: SpringMushroom,
  Game_EventBehavior8: RollingBoulder,
  Game_EventBehavior9: BlackCat,
  Game_EventBehavior10: FallingBoulder,
  Game_EventBehavior11: Lift,
  Game_EventBehavior12: TallLift,
  Game_EventBehavior13: WallMushroom,
  Game_EventBehavior14: StrongMushroom,
  Game_EventBehavior15: ThornBush,
  Game_EventBehavior16: MushroomMonster,
  Game_EventBehavior17: FlowerFaceCat,
  Game_EventBehavior18: FirstZozuz,
  Game_EventBehavior19: Prop,
  Game_EventBehavior20: FlyingCat,
  Game_EventBehavior21: HeavyCat,
  Game_EventBehavior22: PlumpCat,
  Game_EventBehavior23: GlassJellyfish,
  Game_EventBehavior24: MineCart,
  Game_EventBehavior25: CartLever,
  Game_EventBehavior26: SpikedBall,
  Game_EventBehavior27: Cannon,
  Game_EventBehavior28: Haystack,
  Game_EventBehavior29: Seesaw,
  Game_EventBehavior30: GasVent,
  Game_EventBehavior31: StoneSpike,
  Game_EventBehavior32: Marigold,
  Game_EventBehavior33: MarigoldsClone,
  Game_EventBehavior34: Firefly,
  Game_EventBehavior35: Glow,
  Game_EventBehavior36: GiantBubble,
  Game_EventBehavior37: Tortoise,
  Game_EventBehavior38: Jellyfish,
  Game_EventBehavior39: Piranha,
  Game_EventBehavior40: Pufferfish,
  Game_EventBehavior41: Tuna,
  Game_EventBehavior42: Urchin,
  Game_EventBehavior43: WaterVent,
  Game_EventBehavior44: ShuttlingUrchin,
  Game_EventBehavior45: CodeLock,
  Game_EventBehavior46: CodeBox,
  Game_EventBehavior47: DroppingUrchin,
  Game_EventBehavior48: DashingUrchin,
  Game_EventBehavior49: SeaZozuz,
  Game_EventBehavior50: DiscLion,
  Game_EventBehavior51: DarkCloud,
  Game_EventBehavior52: CrawlingCloud,
  Game_EventBehavior53: BombCat,
  Game_EventBehavior54: Balloon,
  Game_EventBehavior55: StrokeCloud,
  Game_EventBehavior56: ToggleCloud,
  Game_EventBehavior57: HornedCat,
  Game_EventBehavior58: BouncyCloud,
  Game_EventBehavior59: SetOffCloud,
  Game_EventBehavior60: CoinPile,
  Game_EventBehavior61: Cover,
  Game_EventBehavior62: CoverDecoration,
  Game_EventBehavior63: Entrance,
  Game_EventBehavior64: CirclingCloud,
  Game_EventBehavior65: Volmira,
  Game_EventBehavior66: VolmirasCurrent,
  Game_EventBehavior67: PoisonFlower,
  Game_EventBehavior68: GravityZone,
  Game_EventBehavior69: BlackRat,
  Game_EventBehavior70: GreyRat,
  Game_EventBehavior71: StoneWall,
  Game_EventBehavior72: WallRemains,
  Game_EventBehavior73: WalkingLamp,
  Game_EventBehavior74: LightPillar,
  Game_EventBehavior75: FlowerPile,
  Game_EventBehavior76: WallsEye,
  Game_EventBehavior77: WallPiece,
  Game_EventBehavior78: WallPiece,
  Game_EventBehavior79: WallFront,
  Game_EventBehavior80: Chandelier,
  Game_EventBehavior81: ChandelierChain,
  Game_EventBehavior82: ThrustingSpike,
  Game_EventBehavior83: PurpleRat,
  Game_EventBehavior84: RedRat,
  Game_EventBehavior85: ScimitarRat,
  Game_EventBehavior86: PlagueEye,
  Game_EventBehavior87: OtherSelf,
  Game_EventBehavior88: DreamEye,
  Game_EventBehavior89: BearDoll,
  Game_EventBehavior90: RabbitDoll,
  Game_EventBehavior91: MuscleCat,
  Game_EventBehavior92: HealingOwl,
  Game_EventBehavior93: OrangeCat,
  Game_EventBehavior94: CatBird,
  Game_EventBehavior95: CatCrab,
  Game_EventBehavior96: CatCrabBody,
  Game_EventBehavior97: ConveyorBelt,
  Game_EventBehavior98: ConveyorSwitch,
  Game_EventBehavior99: IronBallSource,
  Game_EventBehavior100: JetZone,
  Game_EventBehavior101: JetHead,
  Game_EventBehavior102: BobbingBreakable,
  Game_EventBehavior103: Crate,
  Game_EventBehavior104: Durod,
  Game_EventBehavior105: DurodsBall,
  Game_EventBehavior106: DurodsShield,
  Game_EventBehavior107: DurodsShieldGlimmer,
  Game_EventBehavior108: DurodsGemCase,
  Game_EventBehavior109: DurodsGem,
  Game_EventBehavior110: NailBoard,
  Game_EventBehavior111: PressureSwitch,
  Game_EventBehavior112: SwitchedSpike,
  Game_EventBehavior113: CrackedWall,
  Game_EventBehavior114: TrackBoard,
  Game_EventBehavior115: Yawn,
  Game_EventBehavior116: Medusa,
  Game_EventBehavior117: ElectricCat,
  Game_EventBehavior118: Mole,
  Game_EventBehavior119: BoneCat,
  Game_EventBehavior120: Butler,
  Game_EventBehavior121: Count,
  Game_EventBehavior122: LongBladeRat,
  Game_EventBehavior123: Crow,
  Game_EventBehavior124: BlackFlower,
  Game_EventBehavior125: SlimeRat,
  Game_EventBehavior126: HyperDashPoint,
  Game_EventBehavior127: HyperJumpPoint,
  Game_EventBehavior128: SmokingBoard,
  Game_EventBehavior129: SittingCrow,
  Game_EventBehavior130: HeartGate,
  Game_EventBehavior131: NightmareZozuz,
  Game_EventBehavior132: MagnetBall,
  Game_EventBehavior133: FloorSpike,
  Game_EventBehavior134: SnowLion,
  Game_EventBehavior135: Gorilla,
  Game_EventBehavior136: Groundhog,
  Game_EventBehavior137: Snowman,
  Game_EventBehavior138: CalicoCat,
  Game_EventBehavior139: DriedFish,
  Game_EventBehavior140: GravityStaff,
  Game_EventBehavior141: Heart,
  Game_EventBehavior142: RoundBody,
  Game_EventBehavior143: StickyFloor,
  Game_EventBehavior144: Mine,
  Game_EventBehavior145: RaySeal,
  Game_EventBehavior146: CrackedSlab,
  Game_EventBehavior147: Lava,
  Game_EventBehavior148: BristlingBall,
  Game_EventBehavior149: ParkingHead,
  Game_EventBehavior150: TurretHead,
  Game_EventBehavior151: DrillCat,
  Game_EventBehavior152: SplittingHead,
  Game_EventBehavior153: SealedSlab,
  Game_EventBehavior154: RayGenerator,
  Game_EventBehavior155: MeasuringDoll,
  Game_EventBehavior156: JugglingMaid,
  Game_EventBehavior157: CallingMaid,
  Game_EventBehavior158: SweepingMaid,
  Game_EventBehavior159: BurstingMaid,
  Game_EventBehavior160: EnergyField,
  Game_EventBehavior161: RadishBed,
  Game_EventBehavior162: LiveWire,
  Game_EventBehavior163: DirectionSpring,
  Game_EventBehavior164: RotarySwitch,
  Game_EventBehavior165: RisingBlock,
  Game_EventBehavior166: RisingBeam,
  Game_EventBehavior167: BounceString,
  Game_EventBehavior168: SlamDoor,
  Game_EventBehavior169: ChasingCat,
  Game_EventBehavior170: HangingBell,
  Game_EventBehavior171: BlockGame,
  Game_EventBehavior172: CompanionHp,
  Game_EventBehavior173: EnergyPillar,
  Game_EventBehavior174: PillarShield,
  Game_EventBehavior175: Dizo,
  Game_EventBehavior176: PillarClock,
  Game_EventBehavior177: GoldenShield,
  Game_EventBehavior178: PurpleShield,
  Game_EventBehavior179: BlackFog,
  Game_EventBehavior180: Cell,
  Game_EventBehavior181: Contaminant,
  Game_EventBehavior182: Pathogen,
  Game_EventBehavior183: BigEye,
  Game_EventBehavior184: SmallEye,
  Game_EventBehavior185: CirclingGuard,
  Game_EventBehavior186: Prism,
  Game_EventBehavior187: PrismSource,
  Game_EventBehavior188: ThornFlower,
  Game_EventBehavior189: FixedBody,
  Game_EventBehavior190: LargeCrystal,
  Game_EventBehavior191: MiddleCrystal,
  Game_EventBehavior192: SmallCrystal,
  Game_EventBehavior193: Walker,
  Game_EventBehavior194: Dode,
  Game_EventBehavior195: Suvika,
  Game_EventBehavior196: SuvikaLooksOn,
  Game_EventBehavior197: GiantRabbit,
  Game_EventBehavior198: RabbitChain,
  Game_EventBehavior199: Dovo,
  Game_EventBehavior200: AwakeDode,
  Game_EventBehavior201: RabbitsDoor,
  Game_EventBehavior202: Principal,
  Game_EventBehavior203: StruckSuvika,
  Game_EventBehavior204: PacingSuvika,
  Game_EventBehavior205: ZozuzAtLast,
  Game_EventBehavior206: SorryAuthor,
  Game_EventBehavior301: Shield,
}
