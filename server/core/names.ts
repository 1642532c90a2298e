/** The neighbours whom everybody knows, and what names the others go by. */
export const NEIGHBOURS = [
  ['Alder', 'MALE'],
  ['Bryony', 'FEMALE'],
  ['Corin', 'MALE'],
  ['Dagny', 'FEMALE'],
  ['Edda', 'FEMALE'],
  ['Fenwick', 'MALE'],
  ['Greta', 'FEMALE'],
  ['Hollis', 'MALE'],
  ['Ilse', 'FEMALE'],
  ['Jory', 'MALE'],
  ['Kestrel', 'FEMALE'],
  ['Ludo', 'MALE'],
  ['Mirela', 'FEMALE'],
  ['Nils', 'MALE'],
  ['Odile', 'FEMALE'],
  ['Perrin', 'MALE'],
  ['Quill', 'MALE'],
  ['Runa', 'FEMALE'],
  ['Silas', 'MALE'],
  ['Tansy', 'FEMALE'],
  ['Ulric', 'MALE'],
  ['Vesna', 'FEMALE'],
  ['Wystan', 'MALE'],
  ['Yarrow', 'FEMALE'],
] as const
const KINDS = ['Misty', 'Amber', 'Quiet', 'Frosty', 'Merry', 'Sleepy', 'Bold', 'Lucky', 'Mossy', 'Starry']
const ANIMALS = ['Fox', 'Owl', 'Badger', 'Raven', 'Hare', 'Heron', 'Otter', 'Stag']
export const VISITORS: readonly string[] = ANIMALS.flatMap(animal => KINDS.map(kind => kind + animal))

export const CLANS = ['MOON', 'OAK', 'FERN', 'LAMP', undefined] as const
export const GREETINGS = [
  'Never trust a quiet baker.',
  'Seer. Honestly. Always.',
  'Here for the roses.',
  'I only howl on weekends.',
  'Ask me about last night.',
  'Village first!',
  'Tea, then torches.',
]
