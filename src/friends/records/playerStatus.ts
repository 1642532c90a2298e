/** What players say about themselves: ready to play, available, not to be disturbed, or hidden. */
import {config} from '~/base/config'
import {DAY, MINUTE} from '~/base/durations'

const PLAY = 'PLAY'
const DEFAULT = 'DEFAULT'
const DND = 'DND'
const OFFLINE = 'OFFLINE'

type Time = Date | string | undefined
const isWithin = (time: Time, ms: number) => !!time && new Date(time).getTime() > Date.now() - ms
export const wasOnline = (lastOnline: Time) => isWithin(lastOnline, config.markPlayerAsOnlineMinutes * MINUTE)

const ranks: Readonly<Record<string, number>> = {[PLAY]: 3, [DEFAULT]: 2, [DND]: 1}

export const playerStatus = {
  PLAY,
  DEFAULT,
  DND,
  OFFLINE,
  /** Higher ranks are listed first; whoever is online comes before everybody who is not. */
  sort: (status: string | undefined, lastOnline: Time) =>
    (ranks[status ?? DEFAULT] ?? 0) + (wasOnline(lastOnline) ? 10 : 0),
  /** Nobody is still ready to play who has not been here for days. */
  realStatus: (status: string | undefined, lastOnline: Time) =>
    !status || (status === PLAY && !isWithin(lastOnline, config.lastOnlineDaysBeforeInvalidatePlayerPlayStatus * DAY))
      ? DEFAULT
      : status,
  realStatusWithLastOnline: (status: string | undefined, lastOnline: Time) => ({
    isOnline: wasOnline(lastOnline),
    status: playerStatus.realStatus(status, lastOnline),
  }),
}
