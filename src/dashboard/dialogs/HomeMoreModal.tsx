/*
 * Shows the buttons for which the current layout has no room, and closes when one is pressed.
 */
import {strings} from '~/base/texts/strings'
import {MedalGrid} from '~/dashboard/components/MedalGrid'
import {useButtonColumns, useOpenSideButtons} from '~/dashboard/components/SideMedals'
import {inRow} from '~/dashboard/sideButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useIsLargeWindow} from '~/ui/layout/window'

/** Home's small buttons that have no place of their own. */
export function HomeMoreModal() {
  const close = useCloseDialog()
  // Row and columns are both worked out, though one is used, because the hooks behind them must
  // run on each render.
  const row = inRow(useOpenSideButtons())
  const columns = useButtonColumns()
  const {rest} = useIsLargeWindow() ? row : columns
  // The list can run empty while the dialog is open, as when the last offer in it ends by the
  // clock.
  if (!rest.length) return null
  return (
    <Dialog title={strings.home_more_title} positiveBtnText={strings.common_ok}>
      <MedalGrid buttons={rest} onPress={close} />
    </Dialog>
  )
}
