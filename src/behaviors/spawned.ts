/** What a fight sets loose, by the names that saves use. */

export { Game_EnemyDeathBoom, Game_OrnamentBackBoom } from '../spawned/charmBlasts.ts'
export { Game_FireCracker } from '../spawned/Game_FireCracker.ts'
export { Game_PlagueEyeBullet } from '../spawned/Game_PlagueEyeBullet.ts'
export { Game_SmallBomb } from '../spawned/Game_SmallBomb.ts'
export { Game_WarningSignature } from '../spawned/Game_WarningSignature.ts'
export { Game_ZXC2Object } from '../spawned/Game_ZXC2Object.ts'
export { Game_IceBoom, Game_MineBoom } from '../spawned/iceBlasts.ts'
export { Game_BlackCellBoom, Game_BlackFogRay, Game_PathogensSpike } from '../spawned/plagues.ts'
export {
  Game_DynamicTerrain,
  Game_TumbloxCabbage,
  Game_TumbloxCell,
  Game_TumbloxNextCell,
  Game_TumbloxObtainItem,
  Game_TumbloxPepper,
  Game_TumbloxTerrain,
} from './blocks/cells.ts'
export {
  Game_DraculaDollRecover,
  Game_DraculaDollSmall,
  Game_DraculaDollThunder,
} from './bosses/butler/missiles.ts'
export { Game_DraculaEnergyBall, Game_DraculaMagicField } from './bosses/count/magicField.ts'
export {
  Game_DraculaBeHitLaser,
  Game_DraculaBullet,
  Game_DraculaCup,
  Game_DraculaProp,
} from './bosses/count/missiles.ts'
export {
  Game_DizoBlueBallBoom2,
  Game_DizoFollowBullet,
  Game_DizoHeadBulletGenerator,
  Game_DizoJumpAttackBoom,
  Game_DizoPositiveShieldBoom,
  Game_DizoPositiveShieldBullet,
  Game_DizoProp,
} from './bosses/dizo/missiles.ts'
export {
  Game_DodeCircleBullet,
  Game_DodeCrossBullet,
  Game_DodeDashBullet,
  Game_DodeFollowBullet,
  Game_DodeLaser,
  Game_DodeLockon,
  Game_DodeLockonBoom,
  Game_DodeLockonBoomSmaller,
  Game_DodeProp,
  Game_DodeRay,
  Game_DodeRay2,
  Game_DodeRotateAura,
  Game_DodeShield,
} from './bosses/dode/missiles.ts'
export {
  Game_Dovo2EyesBall,
  Game_Dovo2EyesPupil,
  Game_Dovo2EyesRegion,
  Game_Dovo2EyesShadow,
  Game_Dovo2EyesSkin,
} from './bosses/dovo/eye.ts'
export {
  Game_Dovo2BackFlipBullet,
  Game_Dovo2BlackBullet,
  Game_Dovo2DownDashWarning,
  Game_Dovo2FakeBody,
  Game_Dovo2Lightning,
  Game_Dovo2MagicBullet,
  Game_Dovo2VerticalBullet,
} from './bosses/dovo/missiles.ts'
export {
  Game_DurodFairyFire,
  Game_DurodFairyGold,
  Game_DurodFairySoil,
  Game_DurodFairyWater,
  Game_DurodFairyWood,
} from './bosses/durod/fairies.ts'
export {
  Game_DurodFairyFireProp,
  Game_DurodFairyFireRegion,
  Game_DurodFairyWaterFlower,
  Game_DurodFairyWoodSpike,
  Game_DurodFairyWoodTrunk,
} from './bosses/durod/fairyShots.ts'
export {
  Game_DurodFireFlame,
  Game_DurodRecoverProp,
  Game_DurodShieldBoom,
  Game_DurodStone,
  Game_DurodWood,
} from './bosses/durod/missiles.ts'
export {
  Game_HeartIceFrozen,
  Game_HeartIceFrozenUpper,
  Game_IceMagicBall,
  Game_IceMagicBullet,
  Game_IceMagicField,
} from './bosses/heart/iceBlock.ts'
export {
  Game_HeartIceSpikeGenerate,
  Game_HeartSnowBall,
  Game_IceShield,
  Game_IceSpike,
} from './bosses/heart/snow.ts'
export {
  Game_OrangeCatBullet,
  Game_OrangeCatBulletBoom,
  Game_OrangeCatObsorb,
} from './bosses/marigold/missiles.ts'
export {
  Game_DizoBlueBallBoom,
  Game_DizoDollLaser,
  Game_DizoDollLaserLeft,
  Game_DizoDollLaserRight,
  Game_DizoShield,
  Game_DizoTurningBall,
  Game_MechineNeedlesBall,
} from './bosses/measuringDoll/missiles.ts'
export { Game_NightMareVoziMagnet, Game_NightmareVoziLaser } from './bosses/nightmare/missiles.ts'
export {
  Game_BearEye,
  Game_TobrelBoom,
  Game_TobrelMagicBullet,
  Game_TobrelProp,
} from './bosses/otherSelf/missiles.ts'
export {
  Game_SuvikaButterflyBullet,
  Game_SuvikaFlame,
  Game_SuvikaLaser,
  Game_SuvikaRotateBullet,
  Game_SuvikaShield,
  Game_SuvikaShieldBullet,
} from './bosses/suvika/missiles.ts'
export {
  Game_WallDivisionBullet,
  Game_WallDivisionBulletFragment,
  Game_WallPurpleFlower,
  Game_WallRat,
} from './bosses/theWall/missiles.ts'
export {
  Game_BallLighting,
  Game_VolmiraShieldRecover,
  Game_VolmiraSmallBomb,
  Game_VolmiraStone,
} from './bosses/volmira/missiles.ts'
export { Game_CatMouseWave } from './catMouse/Game_CatMouseWave.ts'
export { Game_BlackFlowerBall, Game_BlackFlowerProp } from './enemies/missiles/blackFlower.ts'
export { Game_CureCatBirdBoom } from './enemies/missiles/Game_CureCatBirdBoom.ts'
export { Game_FishBone } from './enemies/missiles/Game_FishBone.ts'
export { Game_GorillaIceNeedle } from './enemies/missiles/Game_GorillaIceNeedle.ts'
export { Game_MechineCatCopy } from './enemies/missiles/Game_MechineCatCopy.ts'
export { Game_Mucus } from './enemies/missiles/Game_Mucus.ts'
export { Game_SnowBall } from './enemies/missiles/Game_SnowBall.ts'
export { Game_SnowLionIce } from './enemies/missiles/Game_SnowLionIce.ts'
export { Game_IronPie, Game_IronPieThrow } from './enemies/missiles/ironDiscs.ts'
export {
  Game_CycleRotationBullet,
  Game_LabMaidSummonBullet,
  Game_SummonDizoDownAttack,
} from './enemies/missiles/labMaids.ts'
export {
  Game_FollowBoomBullet,
  Game_FollowBulletBoom,
  Game_WallBoomBullet,
} from './enemies/missiles/lightBullets.ts'
export { Game_FireFieldAttach, Game_FloorFire } from './hazards/fires.ts'
export { Game_BigIronBall } from './hazards/Game_BigIronBall.ts'
export { Game_FlyingRadish } from './mechanisms/Game_FlyingRadish.ts'
export { Game_FollowZXCEnergy } from './mechanisms/Game_FollowZXCEnergy.ts'
export { Game_PlasmaRay } from './mechanisms/Game_PlasmaRay.ts'
