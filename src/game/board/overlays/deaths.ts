/** How each death looks and sounds on its seat. A cause without a row dies quietly: only the fall of the figure is seen. */
import type {ViewStyle} from 'react-native'
import type {KilledCause} from '~/game/protocol/ids'
import type {AnimationName} from '~assets/out/animations'
import {SOUNDS, type Sound} from '~assets/out/sounds'

/**
 * One row of the tables below. DeathAnimations plays the animation, hands the sound to its
 * playOnceForAll and lays `place` over its own style, so a place can override what fills the seat.
 */
interface Death {
  readonly animation: AnimationName
  /**
   * Left out for a silent death, as with LOVER.
   */
  readonly sound?: Sound
  /** Where it does not simply fill the seat. */
  readonly place?: ViewStyle
}
/**
 * A margin in percent is measured by the parent's width, not its height: on a seat 80 wide this is
 * 8 from the top.
 */
const lower: ViewStyle = {marginTop: '10%'}

/**
 * These shared rows serve several causes, so a change here reaches every one that names them.
 * Causes with the same row also have the same sound, which lets a pack's victims be heard as one.
 */
const pack: Death = {animation: 'KILLING_WEREWOLF', sound: SOUNDS.ROLE_WEREWOLF_BERSERK_FRENZY}
const knife: Death = {animation: 'KILLING_KNIFE', sound: SOUNDS.SERIAL_KILLER_SELECT}
const arrow: Death = {animation: 'KILLING_ARROW', sound: SOUNDS.MARKSMAN_SHOOT}
const bullet: Death = {animation: 'KILLING_BULLET', sound: SOUNDS.ROLE_GUNNER_SHOOT}
/**
 * The thunder also belongs to the meteor and to lightning. Sounds are held back by sound and not
 * by cause, so an explosion and a lightning strike within 300 ms are heard once.
 */
const explosion: Death = {animation: 'KILLING_EXPLOSION', sound: SOUNDS.STORM_WOLF_THUNDER}
const meteor: Death = {animation: 'KILLING_ASTRONOMER', sound: SOUNDS.STORM_WOLF_THUNDER, place: lower}
/**
 * Shares its sound with VILLAGE_VOTE, though not its animation.
 */
const gavel: Death = {animation: 'KILLING_JUDGE', sound: SOUNDS.VOTING_STARTS}
const split: Death = {animation: 'KILLING_SPLIT_WOLF', sound: SOUNDS.ROLE_WEREWOLF_BERSERK_FRENZY}
const holyWater: Death = {animation: 'KILLING_PRIEST', sound: SOUNDS.ROLE_WITCH_POTION_GOOD}
const trap: Death = {animation: 'KILLING_TRAP', sound: SOUNDS.ROLE_JAILER_BARS}

/**
 * The keys must be known causes, so a misspelt one does not compile. Each is optional, so a new
 * cause without a row compiles too and simply has no animation.
 */
type Deaths = {readonly [Cause in KilledCause]?: Death}
/**
 * These rows hold with the switch on or off, unless `newer` has a row for the same cause.
 */
const always: Deaths = {
  WEREWOLVES_VOTE: pack,
  WEREWOLVES_VOTE_TOXIC: pack,
  JUNIOR_WEREWOLF: pack,
  AVENGER: knife,
  CORRUPTOR: {animation: 'KILLING_BLIGHT', sound: SOUNDS.CORRUPTOR_SELECT},
  CANDY_WOLF: {animation: 'KILLING_WITCH', sound: SOUNDS.ROLE_WITCH_POTION_BAD, place: lower},
  EVIL_SANTA: explosion,
  YULE_WOLF_SACRIFICE: {animation: 'KILLING_BURN', sound: SOUNDS.ARSONIST_IGNITE},
  WEREWOLF_FRENZY: pack,
  SERIAL_KILLER: knife,
  BANDIT_KILL: knife,
  SHAPESHIFTER: knife,
  VILLAGE_VOTE: {animation: 'KILLING_VOTE', sound: SOUNDS.VOTING_STARTS},
  MARKSMAN_SHOT: arrow,
  MARKSMAN_BACKFIRE: arrow,
  BOMBER: explosion,
  HOT_POTATO: explosion,
  ARSONIST_IGNITE: {animation: 'KILLING_BURN', sound: SOUNDS.ARSONIST_IGNITE},
  GUNNER: bullet,
  JAILER: bullet,
  VIGILANTE: bullet,
  PUMPKIN_DEALER_BULLET: bullet,
  PUMPKIN_DEALER_PRICE: {animation: 'KILLING_BURN', sound: SOUNDS.ARSONIST_IGNITE},
  LOVER: {animation: 'KILLING_LOVERS'},
  GHOST_LADY: {animation: 'KILLING_GHOST_LADY', sound: SOUNDS.ASLEEP},
  SIREN: {animation: 'KILLING_SIREN', sound: SOUNDS.SIREN_HARP},
  BLIGHT: {animation: 'KILLING_BLIGHT', sound: SOUNDS.BLIGHT_KILL},
  HEADLESS_HORSEMAN: {animation: 'KILLING_HORSEMAN', sound: SOUNDS.FORGER_SWORD_USED},
  SECT_LEADER_SUICIDE: {animation: 'KILLING_SECT_LEADER_SUICIDE', sound: SOUNDS.SECT_CONVERTED},
  WEATHER_THUNDERSTORM: {animation: 'KILLING_LIGHTNING', sound: SOUNDS.STORM_WOLF_THUNDER},
}
/** Behind the switch for the newer animations. */
const newer: Deaths = {
  INSTIGATOR: {animation: 'KILLING_INSTIGATOR', place: {marginTop: '10%', marginRight: '20%'}},
  ALCHEMIST_KILL: {animation: 'KILLING_ALCHEMIST', sound: SOUNDS.ROLE_WITCH_POTION_BAD, place: lower},
  ASTRONOMER_KILLED_VILLAGER: meteor,
  ASTRONOMER_METEOR_SHOWER: meteor,
  BULLY_ROCK: {animation: 'KILLING_BULLY'},
  EVIL_DETECTIVE: {animation: 'KILLING_EVIL_DETECTIVE'},
  JUDGE_HAS_WRONGFULLY_CONVICTED: gavel,
  JUDGE_HAS_RIGHTFULLY_CONVICTED: gavel,
  SECT_LEADER_SACRIFICE_TARGET: {animation: 'KILLING_SECT_TARGET', sound: SOUNDS.SECT_CONVERTED, place: lower},
  SECT_LEADER_SACRIFICE_MEMBER: {
    animation: 'KILLING_SECT_MEMBER',
    sound: SOUNDS.SECT_CONVERTED,
    place: {marginRight: '10%'},
  },
  SPLIT_WOLF_TARGET: split,
  SPLIT_WOLF: split,
  WARDEN_SUICIDE: {animation: 'KILLING_WARDEN_BACKFIRE', sound: SOUNDS.ROLE_GUNNER_SHOOT, place: lower},
  WARDEN: {animation: 'KILLING_WARDEN', sound: SOUNDS.ROLE_GUNNER_SHOOT},
  WEREWOLF_FRENZY: {animation: 'KILLING_BERSERK', sound: SOUNDS.ROLE_WEREWOLF_BERSERK_FRENZY},
  CANNIBAL_EAT: {animation: 'KILLING_CANNI', sound: SOUNDS.CANNIBAL_EAT},
  SUICIDE: {animation: 'KILLING_SUICIDE'},
  PRIEST_KILL: holyWater,
  PRAYER_KILL: {animation: 'KILLING_LIGHTNING', sound: SOUNDS.STORM_WOLF_THUNDER},
  ILLUSIONIST: {animation: 'KILLING_BURN', sound: SOUNDS.ILLUSIONIST_SELECT},
  PRIEST_SUICIDE: holyWater,
  FORGER_SWORD_KILL: {animation: 'KILLING_SWORD', sound: SOUNDS.FORGER_SWORD_USED},
  BEAST_HUNTER_TRAP: trap,
  TRAPPER_TRAP: trap,
  WOUNDS: {animation: 'KILLING_WEREWOLF'},
  HARLOT_VISIT: {animation: 'KILLING_LOVERS', sound: SOUNDS.HARLOT_SELECT},
  WITCH: {animation: 'KILLING_WITCH', sound: SOUNDS.ROLE_WITCH_POTION_BAD, place: lower},
  EVENT_EASTER_BUNNY: {animation: 'KILLING_BUNNY'},
  PARTY_WOLF_KILL: {
    animation: 'KILL_PARTY_WEREWOLF',
    sound: SOUNDS.ROLE_WEREWOLF_BERSERK_FRENZY,
    place: {width: '150%', marginHorizontal: '-25%'},
  },
}
/**
 * The later spread wins. WEREWOLF_FRENZY stands in both: it shows KILLING_WEREWOLF without the
 * switch and KILLING_BERSERK with it, to the same sound. Turning the order round would lose the
 * newer one.
 */
const all: Deaths = {...always, ...newer}

/** Nothing for a cause that this build, or this player's version of the rules, has no animation for. */
export function deathOf(cause: string | undefined, withNewer: boolean): Death | undefined {
  // WITCH, for example, stands in `newer` alone: it gives KILLING_WITCH with the switch on and
  // undefined with it off.
  const rows = withNewer ? all : always
  // The cause is any string, so hasOwn comes before the lookup: a plain rows[cause] would find
  // inherited members such as 'toString' and return a function as a death. The cast holds only
  // behind that check.
  return cause !== undefined && Object.hasOwn(rows, cause) ? rows[cause as KilledCause] : undefined
}
