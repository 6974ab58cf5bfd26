/**
 * The figure that a character's picture belongs to: names of its pictures begin with the same word, as ";cat1_stand" and
 * ";cat1_bullet_run" do.
 */
export function figureOf(picture: string): string {
  return picture.split('_', 1)[0]!
}
