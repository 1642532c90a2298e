import {strings} from '~/base/texts/strings'

const GERMAN_ENDINGS = [
  'werwolf wolf meister bewohner wächter wärter jäger seher schamane beschwörer pazifist lehrling stifter steller',
  'leger kind dame wandler räuber treiber protz händler könig orakel knacker macher held schütze engel binder führer',
  'mörder halter mann reisender fluencer',
].flatMap(line => line.split(' '))
const GERMAN_JOINT = new RegExp(`(\\S{4})(${GERMAN_ENDINGS.join('|')})`)
const OTHER_JOINT = /(\S{3})(fluenc|shifter|tionist)/

/** Russian and its neighbours may break a word after any of its syllables. */
const CYRILLIC_LONG_WORD = /[а-яёґєії]{8,}/gi
const CYRILLIC_SYLLABLE =
  /(.[аеёиоуыэюяєії][йьъ]?(?:[бвгґджзклмнпрстфхцчшщ]ь?)*?)(?=(?:[бвгґджзклмнпрстфхцчшщ][рл]?|кн)[аеёиоуыэюяєії])/gi

/** For narrow tiles: a long compound gets a soft hyphen at its joint, or it would break at whatever letter is too many. */
export const breakableName = (name: string) =>
  name
    .replace(strings.getLanguage() === 'de' ? GERMAN_JOINT : OTHER_JOINT, '$1\u00ad$2')
    .replace(CYRILLIC_LONG_WORD, word => word.replace(CYRILLIC_SYLLABLE, '$1\u00ad'))
