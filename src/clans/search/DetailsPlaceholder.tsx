import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {getClanForDetailsModal} from '~/clans/operations/search'
import {KEY_CLAN_DETAILS_REQUEST} from '~/clans/state/search'
import {EmptyState, LoadState} from '~/ui/layout/LoadState'

/** In place of a clan's page while none is chosen, while it loads, and after it has failed to. */
export function DetailsPlaceholder() {
  const dispatch = useDispatch()
  const request = useQuery(KEY_CLAN_DETAILS_REQUEST)
  if (!request) return <EmptyState picture="clan_overview_icon_dashboard" text={strings.clan_choose_one} />
  const reload = () => void dispatch(getClanForDetailsModal(request.clanId))
  const status = request.failed ? 'failed' : 'loading'
  return (
    <LoadState load={{status, hasLoaded: false, value: undefined, reload}} failedTitle={strings.clan_page_failed} />
  )
}
