/** Serbian is written in two alphabets, letter for letter. Imports nothing. */
const LATIN = 'dž lj nj a b c č ć d đ e f g h i j k l m n o p r s š t u v z ž'.split(' ')
const CYRILLIC = 'џ љ њ а б ц ч ћ д ђ е ф г х и ј к л м н о п р с ш т у в з ж'.split(' ')
const LETTER = new RegExp(LATIN.join('|'), 'gi')
/** Two letters that only look like one: nad-živeti, in-jekcija. */
const APART = /nad(?=živ)|in(?=jekc)|kon(?=jug)/gi

/** What stays in Latin letters: foreign words, the names of companies, collections and keys, and the labels of plural forms. */
const KEPT =
  /^(?:zero:|one:|two:|few:|many:|.*[qwxy].*|ID|API|PIN|Brindlemoor|Enter|Escape|Google|Facebook|Apple|Discord|Twitch|Instagram|Reddit|TikTok|Safari|Brave|Chrome|Corvelle|Orrisbloom|Orrisnight|Tamsprig|Ninefold|Mirefold)$/i
const WORD = /(?:zero|one|two|few|many):|[a-zčćđšž]+/gi

function letter(latin: string) {
  const cyrillic = CYRILLIC[LATIN.indexOf(latin.toLowerCase())]!
  return latin[0] === latin[0]!.toLowerCase() ? cyrillic : cyrillic.toUpperCase()
}
function spelledWord(word: string) {
  if (KEPT.test(word)) return word
  // The sign of the hour, which Cyrillic shortens from "čas".
  if (word === 'h') return 'ч'
  return word.replace(APART, '$&\u2060').replace(LETTER, letter).replaceAll('\u2060', '')
}
/** For texts with their places still empty: what is put there, such as a player's name, keeps its letters. */
export const inCyrillic = (text: string) => text.replace(WORD, spelledWord)
