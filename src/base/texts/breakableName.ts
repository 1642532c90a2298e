import {strings} from '~/base/texts/strings'

const GERMAN_ENDINGS = [
  'werwolf wolf meister bewohner wächter wärter jäger seher schamane beschwörer pazifist lehrling stifter steller',
  'leger kind dame wandler räuber treiber protz händler könig orakel knacker macher held schütze engel binder führer',
  'mörder halter mann reisender fluencer tausch',
].flatMap(line => line.split(' '))

const DANISH_ENDINGS = [
  'ulv$ jæger morder mester vogter vægter maner mand seer lærling skytte barn konge røver ringer vinker binder rejsende',
  'handler orakel knækker optimist peter hvalp shaman skriver fluencer stifter langer leder bringer skifter hank hare',
  'mager smed hund engel fan$ bo$',
].flatMap(line => line.split(' '))

const DUTCH_JOINTS =
  /\S{3}(?=der$|engel|haas|handelaar|houwer|langer|leerling|oproeper|orakel|reiz|rover|schouwer|sjamaan|sneller|wisselaar|zegger|ziener)/

/** German breaks where two words meet, and English at joints that no rule knows. Danish and Dutch need both: some of their words meet within what looks like a syllable. */
const JOINTS: Readonly<Record<string, RegExp>> = {
  da: new RegExp(`\\S{3}(?=${DANISH_ENDINGS.join('|')})`),
  de: new RegExp(`\\S{4}(?=${GERMAN_ENDINGS.join('|')})`),
  en: /\S{3}(?=fluenc|guard|hunter|shifter|tionist)/,
  nl: DUTCH_JOINTS,
  nl_BE: DUTCH_JOINTS,
  sq: /\S{3}(?=gjues|gjyqtar|lidhës|lindjesh|ndryshues|njeri|shitës|sjellës|ujk$|vënës)/,
}
const WITHOUT_SYLLABLES = ['de', 'en']
/** Languages that never part "ll" and "rr". */
const WITH_DOUBLE_LETTERS = ['es', 'es_419', 'gl']

const GREEK_VOWELS = 'αάεέηήιίϊΐοόυύϋΰωώ'
const VOWEL = `[aəàáâãäåæăąeèéêëěęėiìíîïıįoòóôõöőøuùúûüűůųyýаеёиоуыэюяєіїაეიოუ${GREEK_VOWELS}]`
/** Greek breaks before what can begin a word. Two vowels are often one sound, so no syllable begins with one. */
const GREEK_START = 'σ?(?:μπ|ντ|γκ|[βγδθκπτφχ])[λρ]|σ[βθκλμνπτφχ]|μπ|ντ|γκ|τ[σζ]|[γθκμπχ]ν|[κπφχ]τ|[φχ]θ'
const SYLLABLES_START = `(?:sch|[scrd]z|dž|[csgpt]h|n[hjy]|l[hj]|g[ln]|[bcdfgkptvбвгґдкптфх][lrлр]|кн|${GREEK_START}|[^ьъй${GREEK_VOWELS}])`
const SYLLABLE = new RegExp(`.*?${VOWEL}.*?(?=${SYLLABLES_START}${VOWEL}.)`, 'gi')
/** Georgian letters are wide. */
const LONG_WORD = /[^\s\-'’\u00ad]{8,}|[ა-ჰ]{7}/g
/** A second word has a line of its own. */
const LONG_AMONG_OTHERS = /[^\s\-'’\u00ad]{10,}/g
const SHORTEST_PART = 3

const betweenSyllables = (word: string) =>
  word.replace(SYLLABLE, (syllable, start: number) =>
    start + syllable.length < SHORTEST_PART ? syllable : `${syllable}\u00ad`,
  )

/** For narrow tiles: a long name gets soft hyphens where a reader would break it, or it would break at whatever letter is too many. */
export function breakableName(name: string) {
  const language = strings.getLanguage()
  const joint = JOINTS[language]
  const joined = joint ? name.replace(joint, '$&\u00ad') : name
  if (WITHOUT_SYLLABLES.includes(language)) return joined
  const hyphenated = joined.replace(/\s/.test(name) ? LONG_AMONG_OTHERS : LONG_WORD, betweenSyllables)
  return WITH_DOUBLE_LETTERS.includes(language) ? hyphenated.replace(/([lr])\u00ad\1/g, '\u00ad$1$1') : hyphenated
}
