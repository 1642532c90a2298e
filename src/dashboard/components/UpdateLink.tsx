import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {isAppUpdateAvailable} from '~/core/state/startUp'
import {isWeb} from '~/platform/checks'
import {openStorePage} from '~/play/operations/appVersion'
import {MainButton} from '~/ui/buttons/MainButton'

/** Leads to the store while it has a newer version. The web edition has no store. */
export function UpdateLink() {
  const isAvailable = useQuery(isAppUpdateAvailable)
  return isAvailable && !isWeb() && <MainButton medium title={strings.update_app_available} onPress={openStorePage} />
}
