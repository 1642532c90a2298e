/**
 * The items that come with the offers that have no end. Imports nothing: their pictures are drawn from these lists too.
 * A starter pack counts as bought once its first item is owned, so that item must be sold nowhere else.
 */
export const offerItems = {
  starter: ['hxj4', '0uo6', '21uv'],
  starterDeluxe: ['hw8s', 'em7f', '5v0v'],
  starterEpic: ['joq6', '4eum', '7s1x', 'frjl', 'bq8k'],
  starterEpicProfileIcons: ['i0u', 'i0v'],
  cardsFemale: ['dlit', 'poxu', 'kg7o'],
  cardsMale: ['lzzg', '77rl', '0utp'],
  doubleXpMale: ['sgtr', 'om7s', '8hhs'],
  doubleXpFemale: ['pssm', 'ass5', '2bm3'],
  doubleXpWolf: ['kufg', 'ecvi', 'sz3c'],
  talismansFemale: ['2d8h', 'v6e9', 'hklp'],
  talismansMale: ['jprx', 'mmmh', 'w724'],
  profileFemale: ['acvs', 'egwu', '3dkg'],
  profileMale: ['ssao', 'vx2b', 'chgr'],
} as const

/** The outfits that ranked seasons award, from the lowest tier. Here too the first item marks the set as owned. */
export const rankedItems = {
  COPPER: ['hccs', 'g9o5'],
  BRONZE: ['ak2d', '4jc9', '8odf'],
  SILVER: ['vrf7', 'sjxn', 'xn9b'],
  GOLD: ['oya2', 'ge49', 'fkc'],
  PLATINUM: ['wsb0', 'upds', 'quf'],
} as const
