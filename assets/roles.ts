/**
 * Every role with the glyph of its icon. One row gives `icon_<base>_filled`, its `_small` twin and
 * the line drawing. `base` is the constant in lower case; a row may name another one.
 */
export type Medal = 'village' | 'werewolf' | 'solo' | 'voting' | 'any'

interface RoleRow {
  /**
   * Picked by the helper that builds the row, not by the constant's place in the table: LURKER
   * stands among solo rows and has the voting medal.
   */
  medal: Medal
  glyph: string
  /**
   * Needed only where the icon's name isn't the constant in lower case. Left out, it is absent
   * from the row's type too, which is what `BaseOf` tests.
   */
  base?: string
}

/**
 * The four helpers fill in the medal and keep their argument's literal type, so `typeof roles`
 * still knows that VILLAGER has the glyph 'farmer' and not just some string. They return no
 * `base`; a row that needs one spreads the result and adds it.
 */
const village = <const Glyph extends string>(glyph: Glyph) => ({medal: 'village', glyph}) as const
const werewolf = <const Glyph extends string>(glyph: Glyph) => ({medal: 'werewolf', glyph}) as const
const solo = <const Glyph extends string>(glyph: Glyph) => ({medal: 'solo', glyph}) as const
const voting = <const Glyph extends string>(glyph: Glyph) => ({medal: 'voting', glyph}) as const

/**
 * `satisfies` checks each row against `RoleRow` without widening the table; annotated as a record
 * with string keys, it would lose its exact names and `RoleConstant` would be plain `string`. The
 * order of the rows is also the order of `roleRows`. RANDOM_ALL is written out because no helper
 * makes the 'any' medal.
 */
export const roles = {
  VILLAGER: village('farmer'),
  SEER: village('crystal-ball'),
  AURA_SEER: village('aura'),
  SEER_APPRENTICE: village('spell-book'),
  JAILER: village('handcuffs'),
  MEDIUM: village('candles'),
  WARDEN: village('prisoner'),
  CONJUROR: village('magic-hat'),
  RITUALIST: village('pentacle'),
  DOCTOR: village('caduceus'),
  BODYGUARD: village('shield'),
  GUNNER: village('revolver'),
  PRIEST: village('holy-water'),
  FERRYMAN: village('canoe'),
  GRUMPY_GRANDMA: village('yarn'),
  MAYOR: village('top-hat'),
  BEAST_HUNTER: village('wolf-trap'),
  AVENGER: village('crossed-swords'),
  WITCH: village('witch-face'),
  DETECTIVE: village('sherlock-holmes'),
  PACIFIST: village('peace-dove'),
  MARKSMAN: village('bow-arrow'),
  SHERIFF: village('police-badge'),
  SPIRIT_SEER: village('floating-ghost'),
  HARLOT: village('lips'),
  CUPID: village('cupidon-arrow'),
  TOUGH_GUY: village('biceps'),
  FLOWER_CHILD: village('daisy'),
  FORTUNE_TELLER: village('card-pick'),
  LOUDMOUTH: village('shouting'),
  FORGER: village('anvil-impact'),
  SANTA: village('santa-hat'),
  EASTER_BUNNY: village('rabbit'),
  PUMPKIN_KING: village('pumpkin-lantern'),
  VIGILANTE: village('western-hat'),
  GRAVE_ROBBER: village('hasty-grave'),
  GHOST_LADY: village('spectre'),
  BAKER: village('bread'),
  TRAPPER: village('box-trap'),
  BELLRINGER: village('ringing-bell'),
  MORTICIAN: village('coffin'),
  NIGHT_WATCHMAN: village('old-lantern'),
  ANALYST: village('magnifying-glass'),
  FLAGGER: village('flying-flag'),
  VIOLINIST: village('violin'),
  LOCKSMITH: village('padlock'),
  BULLY: village('rock'),
  JUDGE: village('gavel'),
  BUTCHER: village('steak'),
  SPY: village('spy'),
  RAINMAKER: village('raining'),
  PREACHER: village('public-speaker'),
  GAMBLER: village('rolling-dices'),
  ASTRONOMER: village('telescope'),
  JOURNALIST: village('newspaper'),
  WATCHDOG: village('sitting-dog'),
  PRAYER: village('prayer'),
  SOULBINDER: village('linked-rings'),
  TIME_TRAVELER: village('hourglass'),
  PUMPKIN_DEALER: village('pumpkin'),
  PUMPKIN_ORACLE: village('pumpkin-mask'),
  NUTCRACKER: village('guards'),
  SNOW_ANGEL: village('snowflake-2'),
  RESOLUTIONIST: village('scroll-quill'),
  CURSED_HUMAN: village('bleeding-wound'),
  PRESIDENT: village('capitol'),
  KEYMAKER: village('skeleton-key'),

  INSTIGATOR: solo('fist'),
  LURKER: voting('hood'),
  ASSASSIN: solo('hooded-assassin'),

  WEREWOLF: werewolf('wolf-head'),
  SORCERER: werewolf('wizard-face'),
  WOLF_SEER: werewolf('evil-eyes'),
  JUNIOR_WEREWOLF: werewolf('paw'),
  WEREWOLF_BERSERK: werewolf('claw-slashes'),
  NIGHTMARE_WEREWOLF: werewolf('night-sleep'),
  GUARDIAN_WOLF: werewolf('griffin-shield'),
  WOLF_SHAMAN: werewolf('totem-mask'),
  WOLF_PACIFIST: werewolf('olive'),
  SHADOW_WOLF: werewolf('two-shadows'),
  WOLF_TRICKSTER: werewolf('duality-mask'),
  SPLIT_WOLF: werewolf('split-body'),
  ALPHA_WEREWOLF: werewolf('wolf-howl'),
  VOODOO_WEREWOLF: werewolf('voodoo-doll'),
  WEREWOLF_FAN: werewolf('paw-heart'),
  WOLF_SUMMONER: werewolf('raise-skeleton'),
  JELLY_WOLF: werewolf('jelly'),
  CONFUSION_WOLF: werewolf('star-swirl'),
  WOLF_SCRIBE: werewolf('quill-ink'),
  GENTLEWOLF: werewolf('bow-tie'),
  TOXIC_WOLF: werewolf('poison-bottle'),
  WOLFFLUENCER: werewolf('smartphone'),
  STORM_WOLF: werewolf('lightning-storm'),
  BLIND_WEREWOLF: werewolf('blindfold'),
  SWAMP_WOLF: werewolf('swamp'),
  CANDY_WOLF: werewolf('wrapped-sweet'),
  GHOST_WOLF: werewolf('ghost'),
  PARTY_WOLF: werewolf('party-hat'),
  WOLF_TIME_TRAVELER: werewolf('sands-of-time'),
  YULE_WOLF: werewolf('candy-canes'),
  KITTEN_WOLF: werewolf('cat'),
  STUBBORN_WEREWOLF: werewolf('werewolf'),

  HEADHUNTER: voting('wanted-reward'),
  FOOL: voting('jester-hat'),
  ANARCHIST: voting('anarchy'),

  SERIAL_KILLER: solo('bloody-sword'),
  ARSONIST: solo('match-head'),
  BOMBER: solo('unlit-bomb'),
  CORRUPTOR: solo('static'),
  CANNIBAL: solo('ham-shank'),
  ILLUSIONIST: solo('card-ace-spades'),
  BANDIT: solo('bandit'),
  ACCOMPLICE: solo('robber-mask'),
  SECT_LEADER: solo('third-eye'),
  ZOMBIE: solo('shambling-zombie'),
  ALCHEMIST: solo('bubbling-flask'),
  EVIL_DETECTIVE: solo('smoking-pipe'),
  SIREN: solo('mermaid'),
  BLIGHT: solo('plague-doctor-profile'),
  SHAPESHIFTER: solo('chameleon-glyph'),
  HEADLESS_HORSEMAN: solo('mounted-knight'),
  EVIL_SANTA: solo('present'),

  RANDOM_VILLAGE_NORMAL: {...village('village'), base: 'random_villager_normal'},
  RANDOM_VILLAGE_STRONG: {...village('castle'), base: 'random_villager_strong'},
  RANDOM_WEREWOLF: werewolf('dice-six-faces-six'),
  RANDOM_KILLER: solo('dice-six-faces-three'),
  RANDOM_VOTING: voting('vote'),
  RANDOM_ALL: {medal: 'any', glyph: 'perspective-dice-six-faces-random'},
} as const satisfies Record<string, RoleRow>

/**
 * The names follow from the table, so adding or removing a row changes this union, and typed code
 * that names a removed role stops compiling.
 */
export type RoleConstant = keyof typeof roles
/**
 * Works out in types what `roleRows` does at run time, so the two must change together.
 * RANDOM_WEREWOLF has no `base` and becomes 'random_werewolf'; RANDOM_VILLAGE_NORMAL names
 * 'random_villager_normal'. It takes one constant at a time: given the whole union, the test would
 * ask whether all the rows have a `base`, fail, and lower-case every constant, which is why
 * `RoleIconBase` maps over them.
 */
type BaseOf<Constant extends RoleConstant> = (typeof roles)[Constant] extends {base: infer Base extends string}
  ? Base
  : Lowercase<Constant>
/** The middle part of a role icon's name, as in `icon_<base>_filled`. */
export type RoleIconBase = {[Constant in RoleConstant]: BaseOf<Constant>}[RoleConstant]

/**
 * Seen through `RoleRow`, each row may have a `base`, which the exact type of most rows doesn't
 * offer. `Object.entries` gives the keys as plain strings, so the casts put back what the types
 * above already know. AURA_SEER comes out with base 'aura_seer', medal 'village' and glyph 'aura'.
 */
export const roleRows = Object.entries(roles as Record<string, RoleRow>).map(([constant, row]) => ({
  constant: constant as RoleConstant,
  base: (row.base ?? constant.toLowerCase()) as RoleIconBase,
  medal: row.medal,
  glyph: row.glyph,
}))
