/*
 * Puts together villagers from the item lists, repeatably for a given seed. Every choice takes the
 * next number from one generator, so the order of the choices is part of the result: an extra draw
 * in the middle changes all that follow it. Gender, skin, age and hair colour are settled first,
 * since the later filters depend on them.
 */
import {naturalHair, oldHair} from './colours'
import {defaultGravestoneId, itemNamed} from './compose'
import type {Equipped} from './compose'
import type {AvatarItemType} from './design'
import {avatarItems, bodyPaints} from './items'

/** The same villager for the same seed: a small generator with a well-mixed start. */
function chances(seed: number | string) {
  // The seed is read as text, so 7 and '7' give the same sequence. `Math.imul` keeps the product
  // within 32 bits.
  let state = 2166136261
  for (const character of String(seed)) state = Math.imul(state ^ character.charCodeAt(0), 16777619)
  const next = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    // `>>> 0` makes the number unsigned, and dividing by 2 to the power of 32 keeps it below 1, so
    // `pick` can't run past the end of a list.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296
  }
  return {
    happens: (probability: number) => next() < probability,
    // An empty list still uses up a number and gives undefined, in spite of the type.
    pick: <T>(list: readonly T[]): T => list[Math.floor(next() * list.length)]!,
  }
}

/** Cloth that goes with each cloth: worn together they look chosen, not drawn by lot. */
const matches: Record<string, string[]> = {
  Moss: ['Ochre', 'Walnut', 'Brick'],
  Pine: ['Ochre', 'Brick', 'Walnut'],
  Brick: ['Slate', 'Ochre', 'Moss'],
  Wine: ['Plum', 'Slate', 'Ochre'],
  Ochre: ['Indigo', 'Moss', 'Brick'],
  Indigo: ['Ochre', 'Plum', 'Slate'],
  Heather: ['Indigo', 'Plum', 'Moss'],
  Slate: ['Brick', 'Ochre', 'Indigo'],
  Walnut: ['Moss', 'Ochre', 'Brick'],
  Linen: ['Brick', 'Indigo', 'Moss'],
}
const darkSkins = ['Bronze', 'Cinnamon', 'Chestnut', 'Cocoa', 'Ebony']
const plain = (type: AvatarItemType) => avatarItems.filter(item => item.type === type && item.design.plain)
/**
 * Compared with `design.name`, which carries no colour, so these must equal the names in hair.ts.
 */
const beards = ['Short beard', 'Full beard', 'Elder beard', 'Curled moustache', 'Broad moustache']
const isBeard = (name: string) => beards.includes(name)

/** A believable villager: mostly everyday clothes, hair of one colour, hats that fit over the hair. */
export function randomAvatar(seed: number | string, wishedGender?: 'MALE' | 'FEMALE'): Equipped {
  const {happens, pick} = chances(seed)
  // A wished gender skips a draw, so the same seed then continues differently.
  const gender = wishedGender ?? (happens(0.5) ? 'MALE' : 'FEMALE')
  const suits = (item: {gender?: string}) => !item.gender || item.gender === gender
  const skin = pick(bodyPaints.filter(item => item.paint.natural))
  const old = happens(0.2)
  // Dark skins use the first three natural colours, so the order of that list counts.
  const hairColour = pick(old ? oldHair : darkSkins.includes(skin.name) ? naturalHair.slice(0, 3) : naturalHair)

  const hat = happens(0.3) ? pick(plain('HAT').filter(suits)) : undefined
  // Beards are still included here, so that a beard picked later has the same colour as the hair.
  const styles = avatarItems.filter(item => item.type === 'HAIR' && item.colourName === hairColour && suits(item))
  const hair = styles.filter(({design}) => !isBeard(design.name) && (hat ? design.plain : design.rarity !== 'EPIC') && (old || design.name !== 'Thin on top'))
  const bearded = gender === 'MALE' && happens(old ? 0.7 : 0.35)

  const shirt = pick(plain('CLOTHES_BODY').filter(suits))
  // Every colour of a plain shirt needs an entry in `matches`; without one, `pick` would fail on
  // undefined.
  const accents = matches[shirt.colourName]!
  const accent = pick(accents)
  const eyes = pick(plain('EYES').filter(item => suits(item) && ['Many summers', 'Laughter lines'].includes(item.name) === old))

  // The properties are evaluated from top to bottom and several of them draw numbers, so their
  // order matters too. A hat changes to the accent colour if its design comes in it and otherwise
  // stays as picked.
  return {
    bodyPaintId: skin.id,
    gravestoneId: defaultGravestoneId,
    avatarEyesId: eyes.id,
    avatarMouthId: pick(plain('MOUTH')).id,
    avatarClothesBodyId: shirt.id,
    avatarHairId: pick(hair).id,
    ...(bearded && {avatarHairId2: pick(styles.filter(item => isBeard(item.design.name))).id}),
    ...(hat && {avatarHatId: (avatarItems.find(item => item.design === hat.design && item.colourName === accent) ?? hat).id}),
    ...(happens(old ? 0.35 : 0.12) && {avatarGlassesId: pick(plain('GLASSES')).id}),
    ...(!hat && happens(0.15) && {avatarFrontId: itemNamed('FRONT', `Scarf, ${accent.toLowerCase()}`)}),
  }
}

/** A villager who is glad to be here. */
export function smilingAvatar(seed: number | string, gender?: 'MALE' | 'FEMALE'): Equipped {
  // A sequence of its own leaves the villager the same as in randomAvatar, apart from the eyes and
  // mouth that are overwritten below. 'Open' stands twice among four, so it comes up half the
  // time.
  const {pick} = chances(`${seed} smiles`)
  return {
    ...randomAvatar(seed, gender),
    avatarEyesId: itemNamed('EYES', pick(['Open', 'Open', 'Merry', 'Cheerful'])),
    avatarMouthId: itemNamed('MOUTH', 'Smile'),
  }
}
