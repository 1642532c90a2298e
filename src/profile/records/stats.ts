/** How a player has played: with each role, and what the wins have earned. */
import {pictureSource} from '~/base/pictures'
import {number, or, record, text, time} from '~/base/record'
import {decimalText, percentText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {ImageSource} from '~/platform/services'
import {findRoleById} from '~/roles/records/all'
import type {Role} from '~/roles/records/role'

const count = or(number, 0)
/** At most two decimals, halves going up. Multiplies first: 3618 / 3600 * 100 comes out just below 100.5. */
const inUnits = (seconds: number, unit: number) => decimalText(Math.round((seconds * 100) / unit) / 100)

/** With one role, in one kind of games. */
export class PlayerRoleStats extends record({
  playerId: text,
  roleId: text,
  gameModeCategory: text,
  lastWinTime: time,
  lastLoseTime: time,
  lastTieTime: time,
  winCount: count,
  loseCount: count,
  tieCount: count,
  messagesSentCount: count,
  xpEarnedCount: count,
  rankedSkillPointsEarnedCount: count,
  totalPlayTimeInSeconds: count,
  suicideCount: count,
  emojisPlayedCount: count,
  killedFirstNightCount: count,
  playedWithFriendsCount: count,
  playedAsHeroCount: count,
  finishedGameAliveCount: count,
  leftAfterDeathCount: count,
  consumedTalismansCount: count,
  sentRosesCount: count,
  receivedRosesCount: count,
  gotKilledByVillageLynchCount: count,
  gotKilledByVillageAbilitiesCount: count,
  gotKilledByWerewolvesLynchCount: count,
  gotKilledByWerewolvesAbilitiesCount: count,
  gotKilledBySoloAbilitiesCount: count,
  gotRevivedCount: count,
}) {
  /** Nothing for what a player becomes through another role, such as a lover. */
  get role(): Role | undefined {
    return findRoleById(this.roleId)
  }
  get totalPlayTimeAsString() {
    const seconds = this.totalPlayTimeInSeconds
    // The unit is chosen from the raw seconds, before rounding: 5400 gives 1.5 hours, 90 gives 1.5
    // minutes, and 3599 stays in minutes as 59.98.
    if (seconds >= 3600) return inUnits(seconds, 3600) + strings.common_symbol_of_hours
    return seconds >= 60
      ? inUnits(seconds, 60) + strings.common_symbol_of_minutes
      : inUnits(seconds, 1) + strings.common_symbol_of_seconds
  }
  /** Empty before the first game. */
  private percent(part: number) {
    // Ties count in the total, so the win, lose and tie shares are parts of the same whole. With 6
    // wins, 3 losses and 1 tie, the win share passed on is 0.6. The check for 0 keeps 0 / 0, which
    // is NaN, out of the text.
    const all = this.winCount + this.loseCount + this.tieCount
    return all ? percentText(part / all) : ''
  }
  getWinAsPercentage() {
    return this.percent(this.winCount)
  }
  getLoseAsPercentage() {
    return this.percent(this.loseCount)
  }
  getTieAsPercentage() {
    return this.percent(this.tieCount)
  }
}

/**
 * The names of the numeric fields of PlayerRoleStats. Fields of text, the times, the role and the
 * methods drop out, and a new count field joins by itself.
 */
export type RoleStatsCount = Extract<
  {[K in keyof PlayerRoleStats]: PlayerRoleStats[K] extends number ? K : never}[keyof PlayerRoleStats],
  string
>

export const EASY = 'EASY'
export const NORMAL = 'NORMAL'
export const HARD = 'HARD'
/**
 * Wins needed, with the level as the index. Each list has ten steps, for levels 0 to 9.
 */
const NEEDED: {readonly [type: string]: readonly number[] | undefined} = {
  [EASY]: [10, 20, 30, 40, 50, 100, 150, 200, 250, 350],
  [NORMAL]: [5, 10, 15, 20, 25, 50, 75, 100, 125, 150],
  [HARD]: [2, 4, 7, 10, 13, 16, 20, 25, 30, 50],
}
/**
 * The argument order is easy, hard, other. All three share one type, so the compiler does not
 * notice a swap. NORMAL has no test of its own: it takes the last value together with undefined
 * and unknown types.
 */
const ofType = <T>(type: string | undefined, easy: T, hard: T, other: T) =>
  type === EASY ? easy : type === HARD ? hard : other

/** Wins with one role. The server counts the levels, from 0. */
export class Achievement {
  constructor(
    readonly imgSrc: ImageSource,
    readonly level: number,
    readonly points: number,
    readonly pointsNextLevel: number,
    readonly title: string,
    readonly subtitle: string,
    readonly type: string | undefined,
  ) {}

  static neededWinsForLevel(level: number, type: string) {
    // Level 0 of HARD needs 2 wins and level 9 needs 50. Level 10 gives undefined, and so does an
    // unknown type, which is not treated as NORMAL here, unlike in the methods below.
    return NEEDED[type]?.[level]
  }
  static getExampleImageForType(type: string | undefined) {
    return pictureSource(ofType(type, 'icon_gunner_filled', 'icon_serial_killer_filled', 'icon_werewolf_filled'))
  }
  static typeString(type: string | undefined) {
    return ofType(type, strings.common_easy, strings.common_hard, strings.common_normal)
  }
  static allNamesForType(type: string | undefined) {
    return ofType(
      type,
      strings.achievements_help_roles_easy,
      strings.achievements_help_roles_hard,
      strings.achievements_help_roles_normal,
    )
  }
}
