import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {offerPremium} from '~/customgames/editor/operations'
import {ownsCustomPremium} from '~/inventory/state/inventory'
import {MainButton} from '~/ui/buttons/MainButton'

/** Leads to the offer. Nothing for those who own premium custom games. */
export function PremiumLock({title = strings.premium_custom_games_required}: {title?: string}) {
  const dispatch = useDispatch()
  if (useQuery(ownsCustomPremium)) return null
  return <MainButton title={title} icon={{name: 'lock'}} onPress={() => dispatch(offerPremium())} />
}
