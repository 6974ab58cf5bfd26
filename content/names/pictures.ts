import { picturesInTemplates } from './picturesInTemplates.ts'

export interface PictureName {
  /** Below "img/", without its ending. */
  path: string
  width: number
  height: number
}

/** Names apart by blanks, each with its own size ("name:320x200") or the folder's. */
function table(folder: string, usual: string, names: string): PictureName[] {
  return names
    .trim()
    .split(/\s+/)
    .map(entry => {
      const [name, size = usual] = entry.split(':') as [string, string?]
      const [width, height] = size.split('x').map(Number) as [number, number]
      return { path: `${folder}/${name}`, width, height }
    })
}

const namedByCode: PictureName[] = [
  // bars, menus, notices
  ...table(
    'ui',
    '96x96',
    `
title_select_background:1760x134 title:1760x720 title_night:1760x720 logo:440x232 logo_english:440x232
gallery_cursor:371x264 gallery_lock:347x214 gallery_upper:337x196 achieve_cursor:565x255
achieve_item:541x205 title_move_sign:40x56 title_load_cursor_cat:72x56 button_left_selected:24x56
button_right_selected:24x56 button_inner_selected:16x56 button_left:24x56 button_right:24x56
button_inner:16x56 music_cursor:904x150 music_item:880x100 music_pause:58x58 music_play:58x58
option_background:1280x720 option_cursor:1040x56 option_single_selected:40x40
option_single_unselected:40x40 option_progress_cursor:28x36 option_switch_pad:96x40
option_switch_cursor:44x40 option_control_cursor:392x40 menu_background:250x720 menu_logo_fish:96x56
menu_logo_star1:24x24 menu_logo_star2:20x20 menu_logo_star3:18x18 menu_logo_star4:16x16
menu_logo_star5:14x14 menu_command_cursor_selected:190x80 menu_command_cursor_unselected:190x80
menu_system_playtime:300x56 menu_system_back:520x64 menu_system_cursor:528x70
menu_map_content:640x500 menu_map_progress:440x46 menu_map_namebox:320x50 option_move_sign:40x32
menu_item_cursor:56x66 menu_item_slot:48x48 menu_item_cat:46x38 menu_item_selected_back0:431x198
menu_item_selected_back1:297x198 menu_item_selected_back2:565x160 menu_item_selected_back3:900x244
menu_item_consumables:403x170 menu_item_weapons:269x170 menu_item_stones:537x132
menu_item_ornaments:872x216 map_player_face_back:108x112 map_player_status_back:64x64
map_coin_back:150x44 message:720x190 message_left:140x190 message_right:140x190 message_lt:160x140
message_rb:160x60 message_namebox:260x48 message_cat:64x48 choice_item:616x52 notification:600x156
map_enemy_hp_back:318x72 map_enemy_hp_roll:272x14 map_enemy_hp_progress:272x14
map_digit_recover:240x30 map_digit_player_damage:280x36 map_digit_enemy_damage:200x26
interact:110x44 interact_down:110x44 map_thumbnail:212x140 transport_title_back:360x56
transport_command_back:280x540 transport_map_back:780x540 transport_command_item_back:254x116
transport_command_lock:254x116 transport_command_cursor:290x164 map_sp_small:80x16
map_sp_small_progress:72x6 map_sp_small_letter:24x14 map_hp_small:80x16 map_hp_small_progress:72x6
map_hp_small_letter:24x14 map_hp_small_enemy:80x16 map_hp_small_enemy_progress:72x6
map_hp_small_enemy_letter:24x14 task_signature:24x24 notification_task_main:460x152
notification_task_sub:420x116 gameover:1760x720 gameover_title:520x120 gameover_select_box_back:440x284 boss_hint_back:80x40
gameover_button_selected:220x52 gameover_button_unselected:220x52 transport_tips:420x48
task_select_cursor:640x90 task_select_item:640x58 menu_map_tips:360x40
menu_map_task_select_back:560x42 menu_map_task_select_cursor:560x74 menu_skill_plus:32x32
menu_skill_back:436x84 menu_skill_hold:44x12 menu_skill_arrow:44x44 menu_skill_equal:32x32 shop_background_up:1760x96
shop_background_down:1760x96 shop_background_middle:1760x528 shop_background_rect:1240x508
shop_background_up_tiling:128x96 shop_background_down_tiling:128x96 gameover_artwork1:480x420
gameover_artwork2:480x420 gameover_artwork_vozi1:480x420 gameover_artwork_vozi2:480x420
shop_balloon:420x160 shop_coin_back:180x48 shop_info_bar_back:560x120 shop_move_sign:40x28
shop_select_cursor:530x50 shop_select_item:520x42 guide_button_back:48x44 guide_stick:56x56 guide_stick_knob:28x28
soft_guide_back:560x72
soft_guide_cat:64x50 hard_guide_back:760x430 hard_guide_cat:56x46 buff_status:26x14
map_boss_hp_back:473x96 map_boss_hp_roll:375x18 map_boss_hp_progress:375x18
map_boss_face_back:108x112 icons:384x192 bell:64x64 joycoin:64x64 skillst:64x64 hpst:64x64
obtain_item_artwork1:208x176 obtain_item_artwork2:208x176 obtain_item_cat:432x64
obtain_item_light:640x640 obtain_item_text_back:760x130 obtain_item_aura:360x360
obtain_item_name_pad_edge:24x56 obtain_item_name_pad_inner:16x56 buff_icons:384x24
map_moving_cursor_back:300x24 map_moving_cursor:26x34 spec_progress_back:300x24 spec_progress:282x8
spec_progress_small_back:86x22 spec_progress_small:68x4 boss_score_back:300x56 boss_score_star:40x40
menu_book_command_unselect:200x58 menu_book_command_select:200x58 menu_book_back:880x600
menu_boss_score_star:44x44 menu_boss_score_unknow:96x96 menu_map_status_progress_back:170x20
menu_map_status_progress:166x16 splash_edge_lt:264x210 splash_edge_rt:264x210 splash_edge_lb:264x190
splash_edge_rb:264x190 splash_edge_t:320x110 splash_edge_b:200x80 dunmoth:280x224 reedfox:280x224
cancel:44x44 cancel_press:44x44 screen_button_config_back:1760x720
screen_button_config_tips_back:560x64 screen_button_config_selected:200x76
screen_button_config_unselected:200x76 button_cursor:189x80 autosave_cat:64x48
autosave_back1:240x64 autosave_back2:240x64 autosave_back3:240x64 autosave_back4:240x64
skip_story_button:84x44 skip_story_button_down:84x44 skip_story_sign:32x32 bell_back:84x40
signature_sample_back:176x30 shop_confirm_item_back:500x64 shop_confirm_icon_back:48x48
shop_confirm_select:56x44 shop_confirm_unselect:56x44 shop_confirm_add:40x40 shop_confirm_sub:40x40
collection_complete:14x14 map_player_bar_back:400x150 map_player_hp_back:298x30
map_player_hp_roll:296x18 map_player_hp_progress:296x18 map_player_sp_back:238x30
map_player_sp_progress:236x10 map_player_zp_back:200x14 map_player_zp_progress:196x12
zxc_effect1:232x30 zxc_effect2:232x30 zxc_effect3:232x30 zxc_effect4:232x30 task_guide_arrow:32x32
task_guide_pad_edge:24x48 task_guide_pad_inner:16x48 hint_artwork2:168x208 hint_artwork1:168x208
boss_destination:48x48 collection_tips:320x48 boss_rush_star:40x40 quick_load_background:330x84
boss_rush:460x300 boss_rush_artwork1:420x480 boss_rush_artwork2:420x480
boss_rush_artwork3:420x480 frozen:96x48 normal_attack_icon:64x64 down_attack_icon:64x64
up_attack_icon:64x64 dash_icon:64x64 hpmax_icon:64x64 skillst_panel_cat:76x62
skillst_panel_item_select:1110x222 skillst_panel_item_unselect:1110x222 skillst_panel_top:1760x92 tobrel_logo:440x600
zzz:96x96 revert_step:64x64 logo_japanese:440x232 small_map_guide:464x136
notification_achievement:540x140 menu_item_equip:24x24 menu_boss_score_star_dark:44x44
map_player_face1:100x104 map_player_face_danger1:100x104 map_player_face3:100x104
map_player_face4:100x104 map_player_face5:100x104 map_player_face6:100x104 map_player_face7:100x104
map_player_face14:100x104 VantorSplash:1280x720
`,
  ),
  // touch buttons and what only phones show
  ...table(
    'ui',
    '96x96',
    `
joystick:282x282 joystick_pressed:282x282 joystick_unpressed:282x282 menu_pressed:132x46
menu_unpressed:132x46 attack:96x96 jump:96x96 bullet:96x96 zxc:96x96 subattack:96x96 map:96x96
consumable:96x96 screen_button_pressed:160x160 screen_button_unpressed:160x160
screen_button_pressed2:160x160 screen_button_unpressed2:160x160 screen_button_progress:160x160
screen_button_energy:160x160 cadpa:96x120 cloud_upload:64x64 cloud_upload_press:64x64
cloud_download:64x64 cloud_download_press:64x64 logout:64x64 logout_press:64x64
battery_background:58x32 battery_charging:12x18 battery_energy_red:5x16 battery_energy_yellow:5x16
battery_energy_blue:5x16 battery_energy_green:5x16
`,
  ),
  // the loading screen
  ...table(
    'ui',
    '96x96',
    `
preload:1760x720 preload_bar_content:560x28 preload_bar_lower:560x28 preload_bar_tiling:64x28
kov_engine_icon:400x80 Vantor:640x360 VantorLogo:320x96 VantorLogon:320x96 preload_brel1:400x200
preload_brel2:400x200 preload_brel3:400x200 preload_brel4:400x200 preload_cat1:128x96
preload_cat2:128x96 preload_cat3:128x96 preload_cat4:128x96
`,
  ),
  // sheets of the image-frame table, at half the size they are shown
  ...table(
    'characters',
    '48x48',
    `
;angora_cat_jump_down ;angora_cat_jump_up ;angora_cat_move ;angora_cat_move2 ;angora_cat_standing
;anti_gravity_staff ;artillery_body ;artillery_in ;author ;balance_broad ;bear_doll:160x220
;bear_doll_eye ;big_iron_ball:133x138 ;black_board3 ;black_cell_boom ;black_rat ;black_rat_move
;black_rat_stagger ;cat1_bullet_end:20x20 ;cat1_attack ;cat1_bullet_run:20x20 ;cat1_move ;cat1_stagger
;cat1_stand ;cat2_attack ;cat2_move ;cat2_stagger ;cat2_stand ;cat3_stand ;cat4_stand ;cat5_stand ;cat6_jumpdown
;cat6_jumpup ;cat6_move ;cat6_stagger ;cat6_stand ;cat7_move ;cat7_stagger ;cat_crab_move
;cat_crab_stagger ;cat_crab_stand ;cat_mouse_door1_off ;cat_mouse_door1_on ;cat_mouse_door2_off
;cat_mouse_door2_on ;coin_copper:12x12 ;coin_copper_remove ;coin_gold:12x12 ;coin_gold_remove
;coin_silver:12x12 ;coin_silver_remove ;coin_stoneA ;coin_stoneB ;coin_stoneC ;coin_stoneD
;contaminants_bullet:20x20 ;conveyor_left_left ;conveyor_left_right ;conveyor_middle_left
;conveyor_middle_right ;conveyor_right_left ;conveyor_right_right ;conveyor_switch ;dizo_n_jumpdown
;dizo_n_jumpup ;dizo_n_move ;dizo_n_stagger ;dizo_n_stand ;dizo_shadow ;dode_awake_dash
;dode_stagger ;dovo2_backflip_bullet_boom:20x20 ;dovo2_eye_attack ;dovo2_eye_closing
;dovo2_eye_opening ;dovo2_eye_pupil ;dovo2_eye_pupil_attacking ;down_attack_cloud
;down_attack_cloud_fadein ;down_attack_cloud_fadeout ;dracula_cup_break ;dracula_doll_stagger
;dracula_doll_thunder_bullet:20x20 ;dracula_sit_down ;dracula_sit_down_up ;durod_attack_gold_boom
;durod_attack_mode_fire ;durod_attack_mode_gold ;durod_attack_mode_soil ;durod_attack_mode_water
;durod_attack_mode_wood ;durod_fairy_fire_prop_back ;durod_fairy_gold_laser
;durod_fairy_gold_laser_ready ;durod_fairy_gold_laser_start ;durod_fairy_water_ice_flower
;durod_fairy_water_ice_fragment1 ;durod_fairy_water_ice_fragment2 ;durod_fairy_water_ice_fragment3
;durod_fairy_wood_spike ;durod_wood ;empty_character:24x44 ;evil_eye ;evil_eye_attack ;evil_eye_body
;evil_eye_closed ;evil_eye_closing ;evil_eye_division ;evil_eye_division_fragment ;evil_eye_dizzy ;evil_eye_laser
;evil_laser:24x960 ;evil_light_bottom ;evil_light_bottom_break ;evil_purple_flower
;evil_purple_flower_attack ;evil_purple_flower_break ;evil_wall:56x569 ;evil_wall_fade:56x569
;evil_wall_normal_upper:56x569 ;evil_wall_upper:56x569 ;fish_bone_attack ;frame ;gas_lion ;glass_mon_bullet:20x20 ;globefish_big
;globefish_bigger ;gorilla_ice1 ;gorilla_ice2 ;gorilla_ice3 ;granny_standing ;gray_rat
;gray_rat_jump ;gray_rat_move ;gray_rat_running ;gray_rat_stagger ;heart_frozen_ice_upper:108x153 ;heart_ice_ball ;heart_ice_ball_weak ;horn_cat_jumpdown
;horn_cat_jumpup ;horn_cat_stagger ;ice_laser ;impact_1 ;iron_pie ;jump_change_cloud ;lab_radish
;lightning ;mechine_cat3_bullet:20x20 ;moving_platform:72x24 ;moving_platform_cloud:72x24
;moving_platform_upper:72x24 ;mucus_boom ;mucus_rat_death ;mucus_rat_rebirth ;mucus_ready_boom
;muscle_cat_move ;muscle_cat_stagger ;muscle_cat_stand ;mushroom ;mushroom_bullet:20x20
;mushroom_monster ;mushroom_monster_in ;mushroom_stagger ;normal_gravity_staff
;orange_cat_fast_move:80x90 ;orange_cat_jumpdown:80x90 ;orange_cat_jumpup:80x90
;orange_cat_move:80x90 ;orange_cat_s_jumpdown:80x90 ;orange_cat_s_jumpup:80x90
;orange_cat_s_move:80x90 ;orange_cat_s_stagger:80x90 ;orange_cat_s_stand:80x90
;orange_cat_stagger:80x90 ;orange_cat_stand:80x90 ;penny_standing ;plague_eye1 ;plague_eye1_easy
;plague_eye1_hard ;plague_eye1_reverse ;plague_eye1_reverse_easy ;plague_eye1_reverse_hard
;plague_eye_bullet:20x20 ;plasma_ray_red ;purple_rat_move ;purple_rat_stagger ;purple_rat_stand
;quarn_attack1 ;quarn_attack3 ;quarn_charge_attack ;quarn_cold ;quarn_dash ;quarn_dash_attack
;quarn_dash_down_attack ;quarn_dash_jump_sample ;quarn_double_jump_up ;quarn_down_attack1
;quarn_down_dash_attack ;quarn_floating ;quarn_gameover ;quarn_gameover1 ;quarn_gameover2
;quarn_gameover3 ;quarn_gameover4 ;quarn_gameover5 ;quarn_get_down ;quarn_get_down_move
;quarn_head_impact ;quarn_jump_down ;quarn_jump_ground ;quarn_jump_middle ;quarn_jump_up ;quarn_lose
;quarn_move ;quarn_normal_attack1 ;quarn_reverse_dash_attack ;quarn_slow_down ;quarn_stagger
;quarn_standing ;quarn_up_attack1 ;quarn_walldown ;quarn_win ;quarn_zxc_bullet1:20x20
;quarnc_standing ;rabbit_doll ;rabbit_doll2 ;rabbit_doll_eye_l ;rabbit_doll_eye_r ;red_rat_move
;red_rat_stagger ;red_rat_stand ;resident1_move ;resident1_standing ;resident2_move
;resident2_standing ;resident3_move ;resident3_standing ;resident4_move ;resident4_standing
;resident5_move ;resident5_standing ;resident6_move ;resident6_standing ;sakura_stagger
;small_bomb:20x20 ;small_bomb_caution ;small_crow_fly ;small_orange_cat_move
;small_orange_cat_stagger ;small_orange_cat_stand ;spring ;spring_stand ;spring_switch_off
;spring_switch_on ;string_blue:96x8 ;string_green:96x8 ;string_red:96x8 ;string_white:96x8
;suvika_move_ex2 ;suvika_standing_ex2 ;sword_rat_move ;sword_rat_stagger ;sword_rat_stand
;tobrel_magic_bullet:20x20 ;tobrel_plague_eye1 ;tobrel_plague_eye12 ;tobrel_plague_eye1_reverse
;tobrel_plague_eye1_reverse2 ;tobrel_prop ;tortoise_bullet:20x20 ;tortoise_move ;tortoise_move_fast
;tortoise_shrink ;tortoise_shrink_in ;tortoise_shrink_out ;tortoise_stagger
;tumblox_active_cell:48x48 ;tumblox_active_cell1:48x48 ;tumblox_active_cell2:48x48
;tumblox_active_cell3:48x48 ;tumblox_terrain_cell:48x48 ;tumblox_terrain_cell1:48x48
;tumblox_terrain_cell2:48x48 ;tumblox_terrain_cell3:48x48 ;volmira_air_standing
;volmira_ball_lighting ;volmira_bullet:20x20 ;volmira_cloud ;volmira_cloud_hitting
;volmira_cloud_off ;volmira_cloud_reverse ;volmira_electronic_shield ;volmira_electronic_shield_off
;volmira_em_field ;volmira_jumpdown ;volmira_jumpup ;volmira_lockon ;volmira_magnet
;volmira_recover_sheild ;volmira_stagger ;volmira_standing ;volmira_stone1 ;volmira_stone2
;volmira_stone3 ;volmira_wall_down ;vozi_bomb:20x20 ;vozi_bomb_boom ;vozi_bomb_boom_volmira
;vozi_bomb_water ;vozi_breathless ;vozi_catch_mouse_hidden ;vozi_catch_mouse_hidden_1000 ;vozi_cold ;vozi_dash ;vozi_fan
;vozi_fan_bullet:20x20 ;vozi_fan_dash ;vozi_fan_down ;vozi_fan_normal ;vozi_floating ;vozi_gameover ;vozi_gameover1 ;vozi_gameover2 ;vozi_gameover3
;vozi_gameover4 ;vozi_gameover5 ;vozi_get_down ;vozi_in_meditation ;vozi_jump_down ;vozi_jump_up
;vozi_lose ;vozi_move ;vozi_moveless ;vozi_pan ;vozi_pan_attack ;vozi_pan_jump_attack ;vozi_sitdown ;vozi_sitdown2 ;vozi_stagger
;vozi_standing ;vozi_throw_bomb ;vozi_win ;vozi_zxc ;vozi_zxc_next ;wall_mushroom ;warning:24x24 ;water_bubble_red ;water_bubble_red_move
;wind_prop ;yuro_and_dunmoth ;yuro_move ;yuro_standing ;yuro_with_rabbit_doll
;yuro_with_rabbit_doll_standing
`,
  ),
  // endings, credits, gallery, wipes
  ...table(
    'pictures',
    '640x360',
    `
defence_shield:160x160 shattered_partical:12x12 cg1:1760x720 cg2:1760x720 cg3:1760x720 cg41:1760x720 cg42:1760x720
cg5:1760x720 cg6:1760x720 cg7:1760x720 cg8:1760x720 cg9:1760x720 cg10:1760x720
`,
  ),
  // portraits and cut-ins
  ...table(
    'artwork',
    '420x560',
    `
shop_normal:660x930 shop_disable:660x930 shop_coin_not_enough:660x930 shop_normal2:660x930
shop_coin_not_enough2:660x930 shop_normal3:660x530 zxc1:760x620 zxc_zozuz:760x620 rabbit/normal:420x560
rabbit/extra:420x560
`,
  ),
  // veils over a map
  ...table(
    'overlays',
    '1280x720',
    `
dracula_moon_mask
`,
  ),
  // one locked, one unlocked
  ...table(
    'achievement',
    '128x128',
    `
BR BRA BR_30star BR_30starA BR_40star BR_40starA BR_50star BR_50starA HIDDEN5 HIDDEN5A HIDDEN6
HIDDEN6A HIDDEN7 HIDDEN7A HIDDEN9 HIDDEN9A
`,
  ),
  { path: 'system/Window', width: 192, height: 64 },
  { path: 'system/balloons', width: 288, height: 480 },
]

const known = new Set(namedByCode.map(({ path }) => path))

/**
 * Pictures that the program and its tables ask for by name. The build draws a plain stand-in for each that no
 * painter has made, so a screen is never empty. A size after a name is what the layout round it leaves room for.
 */
export const pictureNames: PictureName[] = [
  ...namedByCode,
  ...picturesInTemplates().filter(({ path }) => !known.has(path)),
]
