import {forAccount, inOrder, succeeds} from '~/base/answers'
import {carryOut} from '~/base/carryOut'
import {MINUTE} from '~/base/durations'
import {isFresh} from '~/base/loads'
import type {Operation, RootState} from '~/base/store'
import {clanApi} from '~/clans/api'
import {attempt, forClan, type Attempt} from '~/clans/operations/ownClan'
import type {ClanAnnouncement} from '~/clans/records/chat'
import {
  announcementsSet,
  announcementsViewed,
  KEY_CLAN_ANNOUNCEMENTS,
  KEY_CLAN_ANNOUNCEMENTS_LAST_LOADED,
} from '~/clans/state/chat'
import {lastViewedAnnouncementTime} from '~/clans/storage'

const FRESH_MS = 10 * MINUTE

/** The newest announcements, before the older ones of a list that was loaded whole. */
function withOlder(newest: readonly ClanAnnouncement[], loaded: readonly ClanAnnouncement[] = []) {
  const oldest = Date.parse(newest.at(-1)?.timestamp ?? '')
  return [...newest, ...loaded.filter(({timestamp}) => Date.parse(timestamp) < oldest)]
}

const lists = inOrder()
const store =
  (
    request: () => Promise<readonly ClanAnnouncement[]>,
    onOvertaken?: Operation<unknown>,
  ): Operation<Promise<unknown>> =>
  dispatch => {
    const show = (announcements: readonly ClanAnnouncement[]) =>
      dispatch(announcementsSet({announcements, lastLoaded: Date.now()}))
    return dispatch(forClan(request(), show, lists, onOvertaken))
  }

/** The `limited` load asks only for the newest, and is skipped while the list is fresh. */
export const getClanAnnouncements =
  (limited = false): Attempt =>
  async (dispatch, getState) => {
    if (limited && isFresh(KEY_CLAN_ANNOUNCEMENTS_LAST_LOADED(getState()), FRESH_MS)) return true
    const load = async () => {
      const announcements = await clanApi.getClanAnnouncements({limit: limited})
      return limited ? withOlder(announcements, KEY_CLAN_ANNOUNCEMENTS(getState())) : announcements
    }
    // The newest ones may have been asked for later, and tell nothing of the others.
    return succeeds(() => dispatch(store(load, limited ? undefined : getClanAnnouncements())))
  }

/** The newest `count` of them. */
const contents = (state: RootState, count: number) =>
  JSON.stringify(
    KEY_CLAN_ANNOUNCEMENTS(state)
      ?.slice(0, count)
      .map(({id, content}) => [id, content]),
  )

const change = (id: string, request: () => Promise<readonly ClanAnnouncement[]>, onDone?: () => unknown) =>
  attempt(
    carryOut({
      id,
      queue: 'clan announcements',
      request: store(request, getClanAnnouncements()),
      reload: getClanAnnouncements(),
      hasHappened(before, now) {
        // Only the newest may have been known.
        const count = KEY_CLAN_ANNOUNCEMENTS(before)?.length || 1
        return contents(before, count) !== contents(now, count)
      },
      onDone,
    }),
  )

export const postAnnouncement = (announcement: string, onDone?: () => unknown) =>
  change(`announce ${announcement}`, () => clanApi.postClanAnnouncement({announcement}), onDone)
export const editAnnouncement = (announcement: string, announcementId: string, onDone?: () => unknown) =>
  change(
    `announcement ${announcementId}: ${announcement}`,
    () => clanApi.editAnnouncement({announcementId, announcement}),
    onDone,
  )
export const deleteAnnouncement = (id: string) =>
  change(`delete announcement ${id}`, () => clanApi.deleteAnnouncement({id}))

export const restoreLastViewedAnnouncementTime = (): Attempt => dispatch =>
  succeeds(async () =>
    dispatch(announcementsViewed({lastViewedTime: await forAccount(lastViewedAnnouncementTime.get())})),
  )

/** No earlier than the newest announcement, since the server's clock may be ahead of the device's. */
export const updateLastViewedAnnouncementTime = (): Operation => (dispatch, getState) => {
  const newest = KEY_CLAN_ANNOUNCEMENTS(getState())?.[0]
  const lastViewedTime = Math.max(Date.now(), Date.parse(newest?.timestamp ?? '') || 0)
  dispatch(announcementsViewed({lastViewedTime}))
  void lastViewedAnnouncementTime.set(lastViewedTime)
}
