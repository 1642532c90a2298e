/**
 * What the game says in chats, by the key that the server sends. A role that has something to say adds its line to
 * `SystemLines`, where the server finds it too, and a row here; a line without a row does not compile.
 */
import {strings, textOf, type TextKey} from '~/base/texts/strings'
import {stringKeys, type SystemLine, type SystemLines} from '~/game/protocol/systemLines'
import type {ChatMessage} from '~/game/records/chatMessage'
import {endingOf} from '~/game/records/endings'
import {findRoleById} from '~/roles/records/all'
import type {PictureName} from '~assets/out/pictures'

/** What stands in a gap of a text: a word, or what the server tells about a player, a team or a day. */
export type Argument = string | number | object
/**
 * A text whose gaps are still open. `fillingOf` later reduces each argument to what is shown, for
 * instance a player object to a name with a role.
 */
export interface SystemText {
  /** With a gap for each argument, `{0}` to `{9}`. */
  readonly text: string
  /**
   * By position: the first belongs to `{0}`, the second to `{1}`. An undefined or missing one
   * leaves its gap empty in `plainText`.
   */
  readonly args?: readonly (Argument | undefined)[]
  readonly picture?: PictureName
  /** Concerns the own player alone, and not the game. */
  readonly isInfo?: boolean
}
type Row<Args> = (args: Args) => SystemText

/** The server's arguments are not checked on arrival: whatever is neither text nor number says nothing. */
export const textIn = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '')

/** The usual row: the line's own arguments fill the one gap. */
const row =
  (key: TextKey, picture?: PictureName): Row<Argument> =>
  args => ({text: strings[key], args: [args], ...(picture && {picture})})

/**
 * The text, and perhaps a picture, for each cause of death that has words of its own. Several
 * causes may share a text, as GUNNER and VIGILANTE do. A cause need not be listed:
 * 'game-player-died' has a general text for the rest.
 */
const deaths: {readonly [cause: string]: readonly [TextKey, PictureName?] | undefined} = {
  WEREWOLVES_VOTE: ['chat_died_werewolves', 'icon_werewolf_filled'],
  WEREWOLVES_VOTE_TOXIC: ['chat_died_werewolves', 'icon_werewolf_filled'],
  WEREWOLF_FRENZY: ['chat_died_werewolves', 'icon_werewolf_filled'],
  JUNIOR_WEREWOLF: ['chat_died_werewolves', 'icon_werewolf_filled'],
  SERIAL_KILLER: ['chat_died_serial_killer'],
  SUICIDE: ['chat_died_fled', 'left_players'],
  GUNNER: ['chat_died_shot'],
  MARKSMAN_SHOT: ['chat_died_shot'],
  MARKSMAN_BACKFIRE: ['chat_died_shot'],
  VIGILANTE: ['chat_died_shot'],
  JAILER: ['chat_died_jailer'],
  LOVER: ['chat_died_lover'],
  ARSONIST_IGNITE: ['chat_died_fire'],
  BOMBER: ['chat_died_bomb'],
  HOT_POTATO: ['chat_died_bomb'],
  WITCH: ['chat_died_witch'],
  PRIEST_KILL: ['chat_died_holy_water'],
  BEAST_HUNTER_TRAP: ['chat_died_trap'],
  TRAPPER_TRAP: ['chat_died_trap'],
  WEATHER_THUNDERSTORM: ['chat_died_lightning', 'chat_thunderstorm'],
  CANNIBAL_EAT: ['chat_died_eaten'],
  AVENGER: ['chat_died_avenger'],
  CORRUPTOR: ['chat_died_corruptor'],
  ILLUSIONIST: ['chat_died_illusion'],
  SIREN: ['chat_died_drowned'],
  BLIGHT: ['chat_died_blight'],
  SHAPESHIFTER: ['chat_died_shapeshifter'],
  HEADLESS_HORSEMAN: ['chat_died_horseman'],
  EVIL_SANTA: ['chat_died_gift'],
  PRAYER_KILL: ['chat_died_prayer'],
  PUMPKIN_DEALER_BULLET: ['chat_died_shot'],
  PUMPKIN_DEALER_PRICE: ['chat_died_deal'],
  YULE_WOLF_SACRIFICE: ['chat_died_sacrifice'],
  CANDY_WOLF: ['chat_died_witch'],
  ALCHEMIST_KILL: ['chat_died_witch'],
  HARLOT_VISIT: ['chat_died_visit'],
  GHOST_LADY: ['chat_died_bound'],
  SPLIT_WOLF: ['chat_died_bound'],
  SPLIT_WOLF_TARGET: ['chat_died_bound'],
  WOUNDS: ['chat_died_wounds'],
  FORGER_SWORD_KILL: ['chat_died_sword'],
  BANDIT_KILL: ['chat_died_bandits'],
  INSTIGATOR: ['chat_died_instigator'],
  EVIL_DETECTIVE: ['chat_died_evil_detective'],
  PARTY_WOLF_KILL: ['chat_died_party_wolf'],
  PRIEST_SUICIDE: ['chat_died_mistake'],
  JUDGE_HAS_WRONGFULLY_CONVICTED: ['chat_died_mistake'],
  ASTRONOMER_KILLED_VILLAGER: ['chat_died_mistake'],
  WARDEN_SUICIDE: ['chat_died_mistake'],
  WARDEN: ['chat_died_cellmate'],
  JUDGE_HAS_RIGHTFULLY_CONVICTED: ['chat_died_convicted'],
  ASTRONOMER_METEOR_SHOWER: ['chat_died_meteor'],
  BULLY_ROCK: ['chat_died_rock'],
  SECT_LEADER_SUICIDE: ['chat_died_sect'],
  SECT_LEADER_SACRIFICE_TARGET: ['chat_died_sacrificed'],
  SECT_LEADER_SACRIFICE_MEMBER: ['chat_died_sacrificed'],
}

/**
 * A status that `endingOf` does not find, or whose ending has no text, reads as a tie. That
 * includes a missing status, which arrives there as an empty string.
 */
export function winnerText({status}: {readonly status?: string | undefined}): SystemText {
  return {text: strings[endingOf(textIn(status))?.text ?? 'chat_tie']}
}

/**
 * Keyed by the server's word for the weather. A weather that is not listed still gets its
 * sentence, without a picture.
 */
const weathers: {readonly [weather: string]: PictureName | undefined} = {
  sun: 'chat_sun',
  fog: 'chat_fog',
  thunderstorm: 'chat_thunderstorm',
  tornado: 'chat_tornado',
  rain: 'chat_rain',
  blizzard: 'chat_snow',
  heatwave: 'chat_heatwave',
}
/** The day begins with its weather. */
export function weatherText(day: Argument, weather: string): SystemText {
  // A plain lookup would also find what objects inherit: 'constructor' would give a function in
  // place of a picture's name.
  const picture = Object.hasOwn(weathers, weather) ? weathers[weather] : undefined
  // The weather's own words are looked up by a key made from the server's word, and the gap stays
  // empty if there are none. For 'blizzard' that key ends in `_blizzard`, while the picture is
  // 'chat_snow'.
  return {
    text: strings.chat_day_discussion_intro_today_weather,
    args: [day, textOf(`chat_day_discussion_intro_today_weather_${weather}`) ?? ''],
    ...(picture && {picture}),
  }
}

const {PARAM_PLAYER, PARAM_COUNT} = stringKeys
/**
 * Rose lines fill two gaps, the player and the number, which `row` with its single argument
 * cannot. Both lines share this function, so their arguments must keep the same shape.
 */
const roses =
  (key: TextKey): Row<SystemLines['game-rose-from-player']> =>
  args => ({text: strings[key], args: [args[PARAM_PLAYER], args[PARAM_COUNT]], isInfo: true})

/**
 * Rows hold the key of a text and read `strings` when they are called, so a line gets the words
 * that `strings` has at that moment, not those from when this table was built.
 */
const texts: {readonly [Line in SystemLine]: Row<SystemLines[Line]>} = {
  'lobby-welcome': row('chat_lobby_welcome'),
  'lobby-player-joined': row('chat_lobby_joined'),
  'lobby-player-left': row('chat_lobby_left'),
  'game-start-countdown': args => ({text: strings.chat_start_countdown, args: [args['remaining-seconds']]}),

  'game-day-discussion-intro': args =>
    args.weather ? weatherText(args.day, textIn(args.weather)) : row('chat_day_discussion_intro', 'chat_sun')(args),
  'game-werewolves-chat-night-intro': row('chat_werewolves_night_intro', 'chat_moon'),
  'game-zombie-chat-night-intro': row('chat_zombie_night_intro', 'chat_moon'),
  'game-day-voting-intro': row('chat_voting_intro', 'vote_day'),
  'game-discussion-skipped': row('chat_discussion_skipped', 'vote_day'),
  'game-night-without-victims': row('chat_night_without_victims'),

  'game-player-died': args => {
    // A missing cause becomes an empty string, which has no entry in `deaths`, so it ends at the
    // general text.
    const cause = textIn(args.cause)
    // WITCH has a text but no picture, so `picture` is undefined and the gravestone below steps
    // in. SUICIDE brings both. An unlisted cause makes the left side false, and the general text
    // takes over, again with the gravestone.
    const [key, picture] = (Object.hasOwn(deaths, cause) && deaths[cause]) || (['chat_player_died'] as const)
    return {text: strings[key], args: [args], picture: picture ?? 'gravestone_sticker'}
  },
  'game-day-vote-result-kill': row('chat_vote_killed', 'gravestone_sticker'),
  'game-day-vote-result-nobody': row('chat_vote_nobody', 'vote_day'),
  'game-player-revived': args => {
    // The order decides if several are set: medium before ritualist before wolf summoner. With
    // none set the result is falsy, and the general text follows.
    const reviver = args.medium ? 'medium' : args.ritualist ? 'ritualist' : args.wolf_summoner && 'wolf_summoner'
    // The name is used twice: 'medium' leads to the text `chat_revived_medium` and the picture
    // `icon_medium_filled`. Another reviver needs both under its name.
    return reviver
      ? {text: strings[`chat_revived_${reviver}`], args: [args], picture: `icon_${reviver}_filled`}
      : row('chat_player_revived')(args)
  },
  'game-player-took-seat': row('chat_player_took_seat'),
  'game-role-shown': row('chat_role_shown'),

  'game-seer-result': row('chat_seer_result', 'icon_seer_filled'),
  'game-aura-seer-result': row('chat_aura_seer_result', 'icon_aura_seer_filled'),
  'game-role-result': ({role, text, args}) => {
    const picture = findRoleById(textIn(role))?.pngIconFilled as PictureName | undefined
    // Here the server names the text itself, and `args` is already the list for its gaps, so it is
    // not wrapped as in `row`. The outer `textIn` turns a key without words into an empty text;
    // anything but an array leaves the gaps empty.
    return {text: textIn(textOf(textIn(text))), args: Array.isArray(args) ? args : [], ...(picture && {picture})}
  },
  'game-rose-from-player': roses('chat_roses_received'),
  'game-rose-to-player': roses('chat_roses_given'),

  'game-over-winners': winnerText,
}

/** Nothing for a key that this version of the app does not know. */
export function getLocalizedMessage({
  msgKey = '',
  msgArgs = {},
}: Pick<ChatMessage, 'msgKey' | 'msgArgs'>): SystemText | undefined {
  // The check has to come before the lookup, since the cast proves nothing at run time and a key
  // like 'toString' would reach an inherited function. The arguments go to the row as they came.
  return Object.hasOwn(texts, msgKey) ? (texts[msgKey as SystemLine] as Row<unknown>)(msgArgs) : undefined
}
