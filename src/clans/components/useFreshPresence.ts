import {MINUTE} from '~/base/durations'
import {useQuery} from '~/base/react'
import {getOwnClan} from '~/clans/operations/ownClan'
import {useReloadAfter} from '~/clans/quests/hooks'
import {isInClan, KEY_OWN_CLAN_LOADED} from '~/clans/state/clan'

/** Less than the time for which somebody counts as online. */
const FRESH_MS = 2 * MINUTE

/** For views that show which members are online: only the clan itself tells that, and nobody pushes it. */
export function useFreshPresence() {
  const loaded = useQuery(state => (isInClan(state) ? KEY_OWN_CLAN_LOADED(state) : undefined))
  useReloadAfter(loaded && loaded + FRESH_MS, getOwnClan)
}
