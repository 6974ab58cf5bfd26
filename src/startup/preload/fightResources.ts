import { battleObjects } from '../../combatdata/battleObjects.ts'
import { BulletFrame } from '../../combatdata/bullets/BulletFrame.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { picture, type Resource, sound } from './resources.ts'

/** All that fights name, by whose it is. It is loaded like every picture and sound that the workshop has made. */
export function* fightResources(): Iterable<[owner: string, resources: Resource[]]> {
  for (const id of battleObjects.keys()) yield [`template ${id}`, templateResources(id)]
  for (const name of AttackFrame.data.keys()) yield [`skill "${name}"`, skillResources(name)]
  for (const name of BulletFrame.data.keys()) yield [`bullet "${name}"`, bulletResources(name)]
}

export const figure = (key: string): Resource => picture('characters', ImageFrame.info(key).res || key)
const effects = (names: readonly string[]) => names.map(name => sound('se', name))

/** Pictures and sounds of a skill, of its bullets, and of the skills that follow from it. Names may be empty. */
export function skillResources(name: string, known = new Set<string>()): Resource[] {
  const skill = AttackFrame.info(name)
  if (!skill || known.has(name)) return []
  known.add(name)
  const { image, moveimage, jumpimage, zxc, se, se2, se3, hit, bullet, next } = skill
  const following = [next, ...hit.map(({ onHit }) => onHit.attackChange.name)]
  return [
    ...[image, moveimage, jumpimage].map(figure),
    picture('artwork', zxc),
    ...effects([se, se2, se3]),
    ...hit.flatMap(({ se, se2, onHit }) => effects([se, se2, ...onHit.se])),
    ...bullet.flatMap(({ name }) => bulletResources(name)),
    ...following.flatMap(name => skillResources(name, known)),
  ]
}

export function bulletResources(name: string): Resource[] {
  const kind = BulletFrame.info(name)
  if (!kind) return []
  const pictures = [...kind.image.map(({ name }) => name), kind.endimage.name]
  return [...pictures.map(figure), ...effects([...kind.start_se, kind.end_se, ...kind.onHit.se])]
}

/** Pictures and sounds of whoever is made from a template, but not of its skills: these its behaviour chooses. */
export function templateResources(id: number): Resource[] {
  const template = battleObjects.get(id) ?? {}
  const { onHitSe = [], fallDownSe = '', faceName, dangerFaceName, hitCreateFragment = [] } = template
  const poses = Object.entries(template).filter(([field]) => field.endsWith('Image'))
  return [
    ...poses.map(([, name]) => figure(String(name))),
    ...hitCreateFragment.map(({ name }) => figure(name)),
    ...[faceName, dangerFaceName].map(name => picture('ui', name)),
    ...effects([...onHitSe, fallDownSe]),
  ]
}
