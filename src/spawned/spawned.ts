/** What a fight sets loose, by the names that saves use. */
export { Game_BlackFlowerBall, Game_BlackFlowerProp } from './blackFlower.ts'
export {
  Game_DynamicTerrain,
  Game_TumbloxCabbage,
  Game_TumbloxCell,
  Game_TumbloxNextCell,
  Game_TumbloxObtainItem,
  Game_TumbloxPepper,
  Game_TumbloxTerrain,
} from './blocks.ts'
export { Game_DraculaDollRecover, Game_DraculaDollSmall, Game_DraculaDollThunder } from './butler.ts'
export { Game_EnemyDeathBoom, Game_OrnamentBackBoom } from './charmBlasts.ts'
export { Game_DraculaBeHitLaser, Game_DraculaBullet, Game_DraculaCup, Game_DraculaProp } from './count.ts'
export {
  Game_DizoBlueBallBoom2,
  Game_DizoFollowBullet,
  Game_DizoHeadBulletGenerator,
  Game_DizoJumpAttackBoom,
  Game_DizoPositiveShieldBoom,
  Game_DizoPositiveShieldBullet,
  Game_DizoProp,
} from './dizo.ts'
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
} from './dode.ts'
export {
  Game_Dovo2BackFlipBullet,
  Game_Dovo2BlackBullet,
  Game_Dovo2DownDashWarning,
  Game_Dovo2FakeBody,
  Game_Dovo2Lightning,
  Game_Dovo2MagicBullet,
  Game_Dovo2VerticalBullet,
} from './dovo.ts'
export {
  Game_Dovo2EyesBall,
  Game_Dovo2EyesPupil,
  Game_Dovo2EyesRegion,
  Game_Dovo2EyesShadow,
  Game_Dovo2EyesSkin,
} from './dovosEye.ts'
export {
  Game_DurodFireFlame,
  Game_DurodRecoverProp,
  Game_DurodShieldBoom,
  Game_DurodStone,
  Game_DurodWood,
} from './durod.ts'
export {
  Game_DurodFairyFire,
  Game_DurodFairyGold,
  Game_DurodFairySoil,
  Game_DurodFairyWater,
  Game_DurodFairyWood,
} from './durodsFairies.ts'
export {
  Game_DurodFairyFireProp,
  Game_DurodFairyFireRegion,
  Game_DurodFairyWaterFlower,
  Game_DurodFairyWoodSpike,
  Game_DurodFairyWoodTrunk,
} from './durodsFairyShots.ts'
export { Game_FireFieldAttach, Game_FloorFire } from './fires.ts'
export { Game_BigIronBall } from './Game_BigIronBall.ts'
export { Game_CatMouseWave } from './Game_CatMouseWave.ts'
export { Game_CureCatBirdBoom } from './Game_CureCatBirdBoom.ts'
export { Game_FireCracker } from './Game_FireCracker.ts'
export { Game_FishBone } from './Game_FishBone.ts'
export { Game_FlyingRadish } from './Game_FlyingRadish.ts'
export { Game_FollowZXCEnergy } from './Game_FollowZXCEnergy.ts'
export { Game_GorillaIceNeedle } from './Game_GorillaIceNeedle.ts'
export { Game_MechineCatCopy } from './Game_MechineCatCopy.ts'
export { Game_Mucus } from './Game_Mucus.ts'
export { Game_PlagueEyeBullet } from './Game_PlagueEyeBullet.ts'
export { Game_PlasmaRay } from './Game_PlasmaRay.ts'
export { Game_SmallBomb } from './Game_SmallBomb.ts'
export { Game_SnowBall } from './Game_SnowBall.ts'
export { Game_SnowLionIce } from './Game_SnowLionIce.ts'
export { Game_VolleyBall } from './Game_VolleyBall.ts'
export { Game_WarningSignature } from './Game_WarningSignature.ts'
export { Game_ZXC2Object } from './Game_ZXC2Object.ts'
export {
  Game_HeartIceFrozen,
  Game_HeartIceFrozenUpper,
  Game_IceMagicBall,
  Game_IceMagicBullet,
  Game_IceMagicField,
} from './heartsBlock.ts'
export {
  Game_HeartIceSpikeGenerate,
  Game_HeartSnowBall,
  Game_IceShield,
  Game_IceSpike,
} from './heartsSnow.ts'
export { Game_IceBoom, Game_MineBoom } from './iceBlasts.ts'
export { Game_IronPie, Game_IronPieThrow } from './ironDiscs.ts'
export {
  Game_CycleRotationBullet,
  Game_LabMaidSummonBullet,
  Game_SummonDizoDownAttack,
} from './labMaids.ts'
export { Game_FollowBoomBullet, Game_FollowBulletBoom, Game_WallBoomBullet } from './lightBullets.ts'
export { Game_DraculaEnergyBall, Game_DraculaMagicField } from './magicField.ts'
export { Game_OrangeCatBullet, Game_OrangeCatBulletBoom, Game_OrangeCatObsorb } from './marigold.ts'
export {
  Game_DizoBlueBallBoom,
  Game_DizoDollLaser,
  Game_DizoDollLaserLeft,
  Game_DizoDollLaserRight,
  Game_DizoShield,
  Game_DizoTurningBall,
  Game_MechineNeedlesBall,
} from './measuringDoll.ts'
export { Game_NightMareVoziMagnet, Game_NightmareVoziLaser } from './nightmare.ts'
export { Game_BearEye, Game_TobrelBoom, Game_TobrelMagicBullet, Game_TobrelProp } from './otherSelf.ts'
export { Game_BlackCellBoom, Game_BlackFogRay, Game_PathogensSpike } from './plagues.ts'
export { Game_AttachLighting, Game_Cyclones, Game_GenLighting } from './raceWeather.ts'
export {
  Game_SuvikaButterflyBullet,
  Game_SuvikaFlame,
  Game_SuvikaLaser,
  Game_SuvikaRotateBullet,
  Game_SuvikaShield,
  Game_SuvikaShieldBullet,
} from './suvika.ts'
export {
  Game_WallDivisionBullet,
  Game_WallDivisionBulletFragment,
  Game_WallPurpleFlower,
  Game_WallRat,
} from './theWall.ts'
export {
  Game_BallLighting,
  Game_VolmiraShieldRecover,
  Game_VolmiraSmallBomb,
  Game_VolmiraStone,
} from './volmira.ts'
