/** Loaded with the first picture: the sets of glyphs take a moment. */
import {renderAsync} from '@resvg/resvg-js'
import {cosmeticPicture} from '../../assets/cosmetics.ts'
import {avatarItemPicture, avatarItems, bodyPaints, composeAvatar, randomAvatar} from '../../assets/avatars.ts'
import {emojiDrawings} from '../../assets/cosmetics/designs.ts'
import {emojiAnimation} from '../../assets/animations/emoji.ts'
import {sticker, type Picture} from '../../assets/frames.ts'
import {scene} from '../../assets/scenes.ts'
import {outfitOf} from '../core/avatarFile.ts'
import {stages, type Stage} from '../core/goods.ts'

/** An offer's picture shows the goods themselves. */
function drawStage(name: string, {sky, props}: Stage) {
  // Each prop is told by the key it carries, and what has none of the first three is taken for an
  // item. Glyphs pass through unchanged, since `scene` takes them in that form.
  const drawn = props.map((prop, index) => {
    if ('glyph' in prop) return prop
    // An emoji without an entry in the table is looked for under its own name with hyphens:
    // `red_heart` becomes `emoji:red-heart`.
    if ('emojiName' in prop) return `emoji:${emojiDrawings[prop.emojiName] ?? prop.emojiName.replaceAll('_', '-')}`
    // The stage's name and the prop's position seed the body paint, which gives villagers of one
    // scene seeds of their own. The outfit is spread afterwards, so a paint that it names wins.
    if ('outfit' in prop) return {villager: {bodyPaintId: randomAvatar(`${name} ${index}`).bodyPaintId, ...prop.outfit}}
    // The item must be in `avatarItems`: an unknown id makes this throw rather than leave a gap in
    // the scene.
    return {drawing: avatarItemPicture(avatarItems.find(({id}) => id === prop.itemId)!.storeImage.fileName)!}
  })
  return scene(698, 337, sky, drawn)
}

/** Pictures that this world's own answers name. */
const ours: Readonly<Record<string, () => Picture>> = {
  'promos/harvest': () => scene(698, 337, 'gold', ['emoji:sheaf-of-rice', {villager: 8}, 'emoji:jack-o-lantern']),
  'promos/all_in_love': () => scene(698, 337, 'rose', [{villager: 3}, 'emoji:red-heart', {villager: 12}]),
  'promos/merch_shop': () => scene(698, 337, 'moss', ['emoji:t-shirt', 'emoji:hot-beverage', 'emoji:billed-cap']),
  'promos/old_pals': () => scene(698, 337, 'dusk', [{villager: 5}, 'emoji:wolf', {villager: 9}]),
  'promos/honor': () =>
    scene(698, 301, 'violet', [{villager: 4}, {glyph: 'ribbon-medal', tone: 'gold'}, {villager: 11}]),
  'icons/old_pals': () => sticker('emoji:wolf'),
  'gridOverlays/ogre': () => ({...sticker('emoji:ogre'), width: 720}),
  'icons/gem_sale': () => sticker('emoji:gem-stone'),
  'icons/xmas23-letter': () => sticker('emoji:love-letter'),
  ...Object.fromEntries(
    [1, 3, 24].map(hours => [`icons/xp_booster_${hours}h.inventory`, () => sticker('own:star', 'gold', 2)]),
  ),
  'icons/default': () => sticker('emoji:wrapped-gift'),
  ...Object.fromEntries([...stages].map(([name, stage]) => [`promos/${name}`, () => drawStage(name, stage)])),
}

/** Beside the world's own thread: a wide background takes most of a second, and games go on meanwhile. */
const render = async (svg: string, width: number): Promise<Uint8Array> =>
  (await renderAsync(svg, {fitTo: {mode: 'width', value: width}, font: {loadSystemFonts: false}})).asPng()

/**
 * Turns a failure for an unknown emoji into undefined, which the route answers with 404.
 */
function moving(name: string) {
  try {
    return emojiAnimation(name)
  } catch {
    return undefined
  }
}

export async function drawCosmetic(path: string): Promise<Uint8Array | undefined> {
  const [, emoji] = /^emojis\/animations\/(\w+)\.lottie$/.exec(path) ?? []
  if (emoji) return moving(emoji)
  const name = path.replace(/(?:@[23]x)?\.(?:jpg|png)$/, '')
  const found = Object.hasOwn(ours, name) ? ours[name]!() : cosmeticPicture(path)
  return found && render(found.svg, found.width)
}

/** Sharper than asked for: the same figure is also shown large. */
export async function drawAvatar(file: string): Promise<Uint8Array | undefined> {
  const [, name = '', density = '1'] = /^(.+?)(?:@([23])x)?\.png$/.exec(file) ?? []
  const outfit = outfitOf(name)
  // The body paint decides whether the name describes a figure; without a known one nothing is
  // composed.
  return bodyPaints.some(({id}) => id === outfit.bodyPaintId)
    ? render(composeAvatar(outfit), 180 * Number(density))
    : undefined
}
