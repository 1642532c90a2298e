import {strings} from '~/base/texts/strings'

const GERMAN_ENDINGS = [
  'werwolf wolf meister bewohner wächter wärter jäger seher schamane beschwörer pazifist lehrling stifter steller',
  'leger kind dame wandler räuber treiber protz händler könig orakel knacker macher held schütze engel binder führer',
  'mörder halter mann reisender',
].flatMap(line => line.split(' '))
const BEFORE_ENDING = new RegExp(`(\\S{4})(${GERMAN_ENDINGS.join('|')})`)

/** For narrow tiles: a German compound gets a soft hyphen at its joint, or it would break at whatever letter is too many. */
export const breakableName = (name: string) =>
  strings.getLanguage() === 'de' ? name.replace(BEFORE_ENDING, '$1\u00ad$2') : name
