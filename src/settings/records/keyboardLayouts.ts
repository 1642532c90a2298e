/** How the letters of a word puzzle are arranged: like a keyboard that the player knows. */
import {strings, type TextKey} from '~/base/texts/strings'

/** Each layout exists once, so that the chosen one can be told by identity. */
class KeyboardLayout {
  constructor(
    readonly id: string,
    private readonly nameKey: TextKey,
    ...rows: string[]
  ) {
    this.layout = rows.map(row => [...row])
  }
  /** Three rows of letters; empty ones leave the letters in their own order. */
  readonly layout: readonly (readonly string[])[]
  get name() {
    return strings[this.nameKey]
  }
}

export const ALPHABETICAL = new KeyboardLayout('alphabetical', 'keyboard_layout_alphabetical', '', '', '')
export const ALL_LAYOUTS: readonly KeyboardLayout[] = [
  ALPHABETICAL,
  new KeyboardLayout('us-standard', 'keyboard_layout_us_standard', 'qwertyuiop', 'asdfghjkl', 'zxcvbnm'),
  new KeyboardLayout('vietnamese', 'keyboard_layout_vietnamese', 'qwertyuiopươ', 'asdfghjkl', 'zxcvbnm'),
  new KeyboardLayout('german', 'keyboard_layout_german', 'qwertzuiopü', 'asdfghjklöä', 'yxcvbnmß'),
  new KeyboardLayout('french', 'keyboard_layout_french', 'azertyuiop', 'qsdfghjklmù', 'wxcvbn'),
  new KeyboardLayout('turkish', 'keyboard_layout_turkish', 'fgğıodrnhpqw', 'uieaütkmlyş', 'jövcçzsb'),
]
export const findKeyboardLayoutById = (id: string | undefined) => ALL_LAYOUTS.find(layout => layout.id === id)

/** Four rows: the letters that the layout lacks, then those of its three rows. */
export function getLetterLayoutForLetters(keyboard: KeyboardLayout, letters: readonly string[]): string[][] {
  if (keyboard === ALPHABETICAL) {
    const first = Math.ceil(letters.length / 3)
    const second = first + Math.ceil((letters.length - first) / 2)
    return [[], letters.slice(0, first), letters.slice(first, second), letters.slice(second)]
  }
  const missing = letters.filter(letter => !keyboard.layout.some(row => row.includes(letter)))
  return [missing, ...keyboard.layout.map(row => row.flatMap(key => letters.filter(letter => letter === key)))]
}
