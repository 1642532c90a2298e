/** The rules of one game, in the form in which the app reads them. */
import {config} from '~/base/config'
import {isPlain, type PlainObject} from '~/base/record'

export interface Settings extends PlainObject {
  readonly roles: readonly string[]
  readonly startGameDelayInMs: number
  readonly nightDurationInMs: number
  readonly dayDiscussionDurationInMs: number
  readonly dayVotingDurationInMs: number
  /** Between two phases, so that everybody sees who has died. */
  readonly pauseInMs: number
  readonly hideRoleOnDeath?: boolean
  /** Everybody starts with a lover. */
  readonly allCoupled?: boolean
  readonly votesHidden?: boolean
  readonly discussionSkipEnabled?: boolean
  readonly honorEnabled?: boolean
}
const PAUSE_IN_MS = 3000
const TEN_MINUTES = 600_000
const times = {...config.defaultGameSettings, pauseInMs: PAUSE_IN_MS}
type Time = keyof typeof times

/** `speed` is how many times faster than usual. */
export function settingsOf(requested: unknown, speed = 1): Settings {
  const own: PlainObject = isPlain(requested) ? requested : {}
  const durationOf = (time: Time) => {
    const ms = own[time]
    return (typeof ms === 'number' && ms >= 0 && ms <= TEN_MINUTES ? ms : times[time]) / speed
  }
  return {
    discussionSkipEnabled: true,
    ...own,
    ...(!!own.isGridWars && {isRowWars: true}),
    roles: Array.isArray(own.roles) ? own.roles.filter(role => typeof role === 'string') : [],
    startGameDelayInMs: durationOf('startGameDelayInMs'),
    nightDurationInMs: durationOf('nightDurationInMs'),
    pauseInMs: durationOf('pauseInMs'),
    dayDiscussionDurationInMs: durationOf('dayDiscussionDurationInMs'),
    dayVotingDurationInMs: durationOf('dayVotingDurationInMs'),
  }
}

/** The same rules with shorter phases. */
export function fasterBy(settings: Settings, factor: number): Settings {
  return {
    ...settings,
    nightDurationInMs: settings.nightDurationInMs / factor,
    dayDiscussionDurationInMs: settings.dayDiscussionDurationInMs / factor,
    dayVotingDurationInMs: settings.dayVotingDurationInMs / factor,
  }
}

/** How many rows, and columns, the app's board has. */
export const boardSide = (settings: Settings) => (settings.is9PlayerGame ? 3 : settings.is25PlayerGame ? 5 : 4)
