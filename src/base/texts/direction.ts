import {strings} from '~/base/texts/strings'

const RIGHT_TO_LEFT: readonly string[] = ['ar', 'he', 'fa']
/** Of the language in use when none is given. */
export const isRightToLeft = (code: string = strings.getLanguage()) => RIGHT_TO_LEFT.includes(code)

/** Keeps a text in an unknown language from trading places with the words and numbers around it. */
export const isolated = (text = '') => (isRightToLeft() ? `\u2068${text}\u2069` : text)
