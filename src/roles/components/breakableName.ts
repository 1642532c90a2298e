import {strings} from '~/base/texts/strings'

const GERMAN_ENDINGS = [
  'werwolf wolf meister bewohner wächter wärter jäger seher schamane beschwörer pazifist lehrling stifter steller',
  'leger kind dame wandler räuber treiber protz händler könig orakel knacker macher held schütze engel binder führer',
  'mörder halter mann reisender',
].flatMap(line => line.split(' '))
const JOINTS: Readonly<Record<string, RegExp>> = {
  de: new RegExp(`(\\S{4})(${GERMAN_ENDINGS.join('|')})`),
  fr: /(\S{4})(fluenceur)/,
}

/** For narrow tiles: a long compound gets a soft hyphen at its joint, or it would break at whatever letter is too many. */
export function breakableName(name: string) {
  const joint = JOINTS[strings.getLanguage()]
  return joint ? name.replace(joint, '$1\u00ad$2') : name
}
