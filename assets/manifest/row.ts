import {medal, mono, sticker, type Mark, type Picture, type ToneName} from '../frames'
import type {Medal} from '../roles'

/** A row of the manifest: drawn only when it is asked for. */
export type Row = () => Picture

/** An ability, a mark on a seat or a reward; see `sticker`. */
export const s =
  (glyph: string, tone?: ToneName, mark?: Mark): Row =>
  () =>
    sticker(glyph, tone, mark)

/** A round button or coin; see `medal`. */
export const m =
  (glyph: string, kind: Medal = 'village', small = false): Row =>
  () =>
    medal(glyph, kind, small)

/** One colour, to be tinted by the app. */
export const white =
  (glyph: string): Row =>
  () =>
    mono(glyph)
