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
/** Names that can be told apart at a glance. */
export const VISITORS: readonly string[] = `
  Ansel Arvid Astrid Basil Benno Birgit Calla Casper Cosima Delphine
  Dorian Dunstan Elowen Emrys Esme Fabian Fiora Freya Gideon Giles
  Gwen Hamish Hedda Hugo Idris Imogen Ingrid Jasper Joss Juniper
  Kasimir Keir Kirsa Lark Leif Lisbet Lorcan Magnus Matilda Milo
  Morwen Nadia Nell Niamh Oberon Olwen Orla Otto Petra Phoebe
  Piers Pippa Quentin Rafe Rhys Roswitha Rufus Saskia Selby Signe
  Sorrel Sven Tamsin Thea Tobias Torin Unwin Ursula Valentin Vidar
  Viola Wendel Willa Winifred Xanthe Ximena Yorick Yvette Zelda Zoltan`
  .trim()
  .split(/\s+/)

/**
 * Unlike the two lists above, this one is typed as a plain changeable array of strings. Modules
 * share a single instance, so whoever wants to sort or shuffle the greetings should copy them
 * first; otherwise everyone else who imports them sees the new order too.
 */
export const GREETINGS = [
  'Never trust a quiet baker.',
  'Seer. Honestly. Always.',
  'Here for the roses.',
  'I only howl on weekends.',
  'Ask me about last night.',
  'Village first!',
  'Tea, then torches.',
]
