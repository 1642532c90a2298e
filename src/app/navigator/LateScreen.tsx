import {Late, LateSpinner} from '~/ui/layout/Late'
import {Navbar} from '~/ui/layout/Navbar'
import {Screen} from '~/ui/layout/Screen'

/** Stands in for a screen whose script is still on its way. */
export function LateScreen({canLeave}: {readonly canLeave: boolean}) {
  const header = canLeave && (
    <Late>
      <Navbar />
    </Late>
  )
  return (
    <Screen id="late-screen" header={header}>
      <LateSpinner />
    </Screen>
  )
}
