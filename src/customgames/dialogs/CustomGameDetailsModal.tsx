/*
 * Shows the settings of a single game and lets the player join it. The dialog data names the game,
 * the settings are loaded from its server, and LoadState hands them to the summary. Until they
 * arrive the title is a general one and the join button has no label.
 */
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {roleIconsById} from '~/core/state/catalogue'
import {customGameApi} from '~/customgames/api'
import {GameSummary} from '~/customgames/components/GameSummary'
import {MODAL_CUSTOM_GAME_DETAILS_MODAL} from '~/customgames/dialogIds'
import {useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState} from '~/ui/layout/LoadState'

export function CustomGameDetailsModal() {
  const {gameIdAndServerUrl, onJoin} = useDialogData(MODAL_CUSTOM_GAME_DETAILS_MODAL)
  const {gameId = '', serverUrl: gameServerUrl = ''} = gameIdAndServerUrl
  const roleIcons = useQuery(roleIconsById)
  // The role icons go into the request as they are in the store when the load runs.
  const load = useLoad(() => customGameApi.getCustomGameSettings({gameServerUrl, gameId, roleIcons}))
  return (
    <Dialog
      title={load.value?.name ?? strings.common_custom_game}
      positiveBtnText={load.value && strings.common_join}
      handlePositive={onJoin}
      negativeBtnText={strings.common_cancel}
    >
      <LoadState load={load} failedTitle={strings.custom_games_details_failed}>
        {settings => <GameSummary settings={settings} />}
      </LoadState>
    </Dialog>
  )
}
