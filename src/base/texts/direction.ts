import {strings} from '~/base/texts/strings'

const RIGHT_TO_LEFT: readonly string[] = ['ar', 'he', 'fa']
export const isRightToLeft = () => RIGHT_TO_LEFT.includes(strings.getLanguage())
