import {SCREEN_PLAY} from '~/base/screenIds'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {handlePlayPressed} from '~/play/operations/lastGame'
import {clickPlayQuickGame} from '~/play/operations/ways'
import {MainButton} from '~/ui/MainButton'
import {Navbar} from '~/ui/Navbar'
import {Screen} from '~/ui/Screen'

export function PlayScreen() {
  const dispatch = useDispatch()
  return (
    <Screen id={SCREEN_PLAY} scenery scrolls header={<Navbar title={strings.play_choose} />}>
      <MainButton large isFilled title={strings.dashboard_quick_game} onPress={() => dispatch(handlePlayPressed(clickPlayQuickGame()))} />
    </Screen>
  )
}
