/** A script of its own in the web build, imported by every script that may read one of these texts. */
import {addLaterTexts} from '~/base/texts/split/first'

declare const __LATER_TEXTS__: Record<string, string>

addLaterTexts(__LATER_TEXTS__)
