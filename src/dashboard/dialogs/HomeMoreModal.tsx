import {strings} from '~/base/texts/strings'
import {MedalGrid} from '~/dashboard/components/MedalGrid'
import {useOpenSideButtons} from '~/dashboard/components/SideMedals'
import {inColumns, inRow} from '~/dashboard/sideButton'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useIsLargeWindow} from '~/ui/layout/window'

/** Home's small buttons that have no place of their own. */
export function HomeMoreModal() {
  const close = useCloseDialog()
  const open = useOpenSideButtons()
  const {rest} = useIsLargeWindow() ? inRow(open) : inColumns(open)
  if (!rest.length) return null
  return (
    <Dialog title={strings.home_more_title} positiveBtnText={strings.common_ok}>
      <MedalGrid buttons={rest} onPress={close} />
    </Dialog>
  )
}
