/*
 * Builds the hair designs: tables of short rows are mapped into Design records that share one
 * palette, and one more design is drawn by hand from SVG paths. Each record keeps a draw function
 * that takes the chosen colour, so no hair is drawn while the list is built. The optional third
 * entry of a row is spread last and so overrides the defaults set before it.
 */
import {hairColours} from './colours'
import type {Design} from './design'
import {line, mirrored, path, shade} from './design'
import {part} from './villager'

/**
 * The second entry is the key that `part` looks up, so it must match a name in that group exactly.
 */
type Style = [name: string, part: string, more?: Partial<Design>]

/** `plain` styles are close enough to the head to stay inside a hat. */
const styles: Style[] = [
  ['Bob', 'bob', {gender: 'FEMALE'}],
  ['Bun', 'bun', {gender: 'FEMALE'}],
  ['Cloud curls', 'curly'],
  ['River waves', 'curvy', {gender: 'FEMALE', rarity: 'RARE'}],
  ['Long locks', 'dreads', {rarity: 'RARE'}],
  ['Round curls', 'fro'],
  ['Ribbon curls', 'froBand', {gender: 'FEMALE', rarity: 'RARE'}],
  ['Shoulder cut', 'longButNotTooLong'],
  ['Page cut', 'miaWallace', {gender: 'FEMALE'}],
  ['Swept long', 'straight02', {gender: 'FEMALE'}],
  ['Over one shoulder', 'straight01', {gender: 'FEMALE'}],
  ['Long and loose', 'straightAndStrand', {gender: 'FEMALE', plain: true}],
  ['Shaved side', 'shavedSides', {rarity: 'RARE'}],
  ['Short locks', 'dreads01'],
  ['Wild locks', 'dreads02', {rarity: 'RARE'}],
  ['Quiff', 'frizzle', {gender: 'MALE'}],
  ['Tousled', 'shaggy'],
  ['Barn mullet', 'shaggyMullet', {gender: 'MALE'}],
  ['Short curls', 'shortCurly'],
  ['Brushed up', 'shortFlat', {gender: 'MALE'}],
  ['Side parting', 'shortRound', {gender: 'MALE', plain: true}],
  ['Wave', 'shortWaved', {gender: 'MALE'}],
  ['Thin on top', 'sides', {gender: 'MALE', plain: true}],
  ['Cropped', 'theCaesar', {plain: true}],
  ['Cropped with parting', 'theCaesarAndSidePart', {plain: true}],
  ['Grand hair', 'bigHair', {gender: 'FEMALE', rarity: 'EPIC'}],
]

/**
 * random.ts repeats these names to tell beards from hair, so the two lists must change together.
 */
const beards: Style[] = [
  ['Short beard', 'beardLight'],
  ['Full beard', 'beardMedium'],
  ['Elder beard', 'beardMajestic', {rarity: 'RARE'}],
  ['Curled moustache', 'moustacheFancy', {rarity: 'RARE'}],
  ['Broad moustache', 'moustacheMagnum'],
]

const fringe = 'M76 104C70 60 92 34 132 34s62 26 56 70c-6-18-16-28-30-34-20 8-44 8-58 2-12 6-20 16-24 32Z'
/**
 * Five strands start 22 apart but are 26 tall, so neighbours overlap by 4: the first runs from y
 * 112 to 138, the next from 134. The red band at y 222 is painted over the end of the last one at
 * 226.
 */
const braid = (colour: string) =>
  mirrored(
    [0, 1, 2, 3, 4].map(i => path(colour, `M${60 + i} ${112 + i * 22}q-12 14 3 26q20-8 10-26q-7-8-13 0Z`)).join('') +
      shade('M58 138q10 6 18-2l1 4q-9 8-18 2ZM59 160q10 6 18-2l1 4q-9 8-18 2ZM60 182q10 6 18-2l1 4q-9 8-18 2ZM61 204q10 6 18-2l1 4q-9 8-18 2Z') +
      path('#d0503f', 'M62 222h16v8H62Z') +
      path(colour, 'M63 230h14l4 16q-10 6-21 0Z'),
  )

/** Beards are worn as hair too, in the second layer, so that they take nothing away from the mouth. */
export const hair: Design[] = [
  ...styles.map(([name, style, more]): Design => ({
    type: 'HAIR',
    name,
    palette: hairColours,
    // A misspelt style throws only when the picture is drawn, because `part` runs inside this
    // function.
    draw: colour => part('top', style, colour),
    ...more,
  })),
  ...beards.map(([name, style, more]): Design => ({
    type: 'HAIR',
    name,
    palette: hairColours,
    gender: 'MALE',
    draw: colour => part('facialHair', style, colour),
    ...more,
  })),
  {
    type: 'HAIR',
    name: 'Two braids',
    palette: hairColours,
    gender: 'FEMALE',
    rarity: 'RARE',
    plain: true,
    // Painting order matters: the fringe covers the tops of the braids, and the parting is black
    // at 15% so that it darkens whatever hair colour lies beneath.
    draw: colour => braid(colour) + path(colour, fringe) + line('#000', 2, 'M132 36v32', 'stroke-opacity=".15"'),
  },
]
