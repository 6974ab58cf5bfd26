/** Cells of the sheet "buff_icons". */
export const buffTypeNum = 16

/** Cell by the name of the buff. */
export const buffIcons: Readonly<Record<string, number>> = {
  invincible: 0,
  unvisible_invincible: 0,
  useless_invincible: 0,
  def_up: 1,
  def_up2: 1,
  def_down: 2,
  atk_up: 3,
  atk_down: 4,
  jump_down: 5,
  mov_up: 6,
  mov_down: 7,
  zp_resume: 8,
  sp_drop: 9,
  sp_resume: 10,
  hp_drop: 11,
  hp_resume: 12,
  hp_resume_very_easy: 12,
  hp_lock: 13,
  skill_force_immue: 14,
  anti_stagger: 15,
}
