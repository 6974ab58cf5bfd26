/** Every sound that the game may ask for, by folder below "audio/". A name that isn't here isn't built. Music: `sounds/songs/`. */

const numbered = (stem: string, from: number, to: number): string[] =>
  Array.from({ length: to - from + 1 }, (_, index) => `${stem}${from + index}`)

/**
 * Splits at any run of blanks, line breaks included, which lets the long template strings below
 * wrap and be indented freely. Without `trim` a blank at either end would add an empty name.
 * `numbered` suits only unbroken runs without leading zeros: from 1 to 3 it makes stem1, stem2,
 * stem3. Names such as `player_hit_01`, or `Heal1` followed by `Heal6`, therefore have to be
 * written out here. A name can't contain a blank, and nothing removes duplicates.
 */
const list = (text: string): string[] => text.trim().split(/\s+/)

/** "audio/se/" */
export const soundEffects: readonly string[] = [
  // foot steps by ground
  ...numbered('fs_grass', 1, 6),
  ...numbered('fs_stone', 1, 6),
  ...numbered('fs_broad', 1, 7),
  ...numbered('fs_lower_grass', 1, 5),
  ...numbered('fs_school', 1, 7),
  ...numbered('fs_cavestone', 1, 5),
  ...numbered('fs_church', 1, 8),
  ...numbered('fs_snow', 1, 8),
  // the heroine
  ...list(`mtv_jump1 mtv_jump2 charge_start1 charge_start2 charge_start3 charge_ok cfish rouse delta_time
    spar1 spar2 zxc zxc_max Magic1 quarn_dash_bullet1 quarn_dash_bullet2`),
  // blows and leaps of anybody, heard also when they miss
  ...list(
    'swing1 swing2 swing3 swing_heavy1 swing_heavy2 dash1 dash2 up_dash1 up_dash2 smash roll spit1 spit2',
  ),
  // what befalls a fighter
  ...list('buff_add squash medusa_attack frozen player_fall cloud_elastic1 cloud_elastic2 cloud_elastic3'),
  // hits, by what is hit
  ...list(`player_hit_01 player_hit_02 player_hit_03 attack_impact_01 attack_impact_02 attack_impact_03
    attack_impact_04 attack_impact_05 hard_hit fish_slap1 fish_slap2 woodenonhit stone_mass_onhit glass_mon_onhit spike_hit1 spike_hit2 spike_hit3
    shield_hit1 shield_hit2 prop_hit1 prop_hit2 pan_hit1 pan_hit2 bubble ice_hit1 ice_hit2 ice_hit3
    broad_hit_floor heavy_impact_11 nod_off boss_nods_off`),
  // coins, finds, notices, talk
  ...list(`coin coin_pick coin_get item_obtain Recovery Recovery2 resume_add Heal1 Heal6 Heal_02 Heal_03
    skill_st add_task del_task new_achievement guide text1 text2 book1`),
  ...list('speech_tobrel speech_zozuz speech_dode'),
  // screens and menus
  ...list('cursor ok cancel buzzer load newgame gameover winner new_day Noise2 full'),
  // the companion
  ...list(`vozi_ai vozi_bomb vozi_bomb_boom vozi_zxc_shake vozi_pan_attack vozi_pan_attack_in bubble_in`),
  // ordinary enemies
  ...list(`warning cat3jump orange_cat_eyes enemy_jump1 enemy_jump2 enemy_jump3 rat_bite5 mucus_rebirth mucus_bomb1
    mucus_bomb2 mucus_boom1 mucus_boom2 mucus_boom3 throw_pie fish_bone1 fish_bone2 plague_eye_attack1
    plague_eye_attack2 plague_eye_attack3 cat1_ball_end cont_attack1 cont_attack2 cont_attack3 electron_bullet`),
  // things that stand in a level
  ...list(`mushroom Jump1 Jump2 Ice52 jet_port chandeliers_fall nailboard_impact1 nailboard_impact2 nailboard_impact3
    stone_move switch_on black_board_break black_board_jump1 black_board_jump2 crow_flap crow_flap2 crow_flap3
    crow_flap4 heart1 heart2 shoot1 shoot2 Fire1 Fire2 terrain_boom shield_close artillery_fire`),
  // snow and laboratory
  ...list(`snow_lion_ice1 snow_lion_ice2 snow_lion_ice3 gorilla_ice1 gorilla_ice2 gorilla_ice3 snow_ball1 snow_ball2
    snow_ball_gen black_flower_prop1 black_flower_prop2 black_flower_prop3 lab_maid3_attack1 lab_maid3_attack2
    lab_maid4_attack Wind5 pathogens_bullet_copy1 pathogens_bullet_copy2`),
  // thunder, fire, ice and their like
  ...list(`Explosion1 Earthquake3 Thunder3 Thunder4 Thunder9 Thunder11 Thunder12 Paralyze1 Paralyze3 Ice2 Ice5 Water1
    Raise3 Darkness7 Wind9 Wind_Buff_01 Wind_Buff_02 Wind_Buff_03 Wind_Spell_02 Wind_Spell_03 Ice_Buff_03 Ice_Buff_04
    Ice_Buff_05 Cast_01 Cast_02 Cast_03 Cast_06 Cast_07 Negative_Aura_01 Negative_Aura_02 Negative_Aura_03
    Negative_Aura_08 Shadow_Buff_01 Shadow_Buff_03 Shadow_Spell_02 Shadow_Spell_04`),
  // bosses
  ...list(`volmira_lightning_off volmira_prop stone_fall wall_bullet_division wall_laser tobrel_boom1 tobrel_boom2
    tobrel_summon globefish_attack quarn_down_dash1 quarn_down_dash2 quarn_down_dash3 bell bell3`),
  ...list(`durod_fairy_laser1 durod_fairy_laser2 durod_fairy_laser3 durod_fairy_laser4 durod_fairy_laser5
    durod_fairy_water_flower1 durod_fairy_water_flower2 durod_fairy_water_flower_setup1
    durod_fairy_water_flower_setup2 durod_stone durod_fire1 durod_fire2 durod_wood durod_ice1 durod_ice2 durod_ice3
    durod_gold`),
  ...list(`dracula_doll_field_start dracula_doll_field_end dracula_magic_field dracula_prop1 dracula_prop2
    dracula_cup_break dracula_impact dracula_dash1 dracula_dash2 nightmare_laser heart_dash1 heart_dash2 heart_summon`),
  ...list(`dizo_blue_ball_boom dizo_blue_ball_boom2 dizo_doll_move1 dizo_doll_move2 dizo_doll_move3 dizo_jump_attack
    dizo_n_prop_attack fortify zadoz_power_respawn`),
  ...list(`spark_pierce bulwark dode_rotate3 dode_rotate4 dode_z_attack1 dode_z_attack2 dode_z_attack3 dode_z_attack4
    dode_circle_bullet1 dode_circle_bullet2 suvika_dash suvika_illust chain_break1 chain_break2`),
  // small games
  ...list('aopen3 aclose7 tumblox_down'),
  // the lane
  'meow',
]

/** "audio/bgs/": what a place sounds like while nobody plays. */
export const backgroundSounds: readonly string[] = ['crickets', 'drip', 'wind', 'bubbles', 'hum']

/** "audio/me/": jingles that music waits for. */
export const musicEffects: readonly string[] = ['bell_found', 'good_night']
