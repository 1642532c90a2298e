/** The idea of the game in three pages, played rather than read: the first steps of everybody. */
import {useEffect, useState} from 'react'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useStore} from '~/base/react'
import {SCREEN_GAME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {startV2Tutorial} from '~/app/help/operations'
import {TutorialIntro0, TutorialIntro1, TutorialIntro2, type TutorialData} from '~/app/help/TutorialPages'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {fetchAndActive, KEY_REMOTE_CONFIG} from '~/settings/remoteConfig'

const PAGES = [TutorialIntro0, TutorialIntro1, TutorialIntro2]

/** `startGameAfter`: on the way into the first game there is no way back. */
export function TutorialIntroScreen({
  route: {params},
}: {
  readonly route: {readonly params?: {readonly startGameAfter?: boolean}}
}) {
  const dispatch = useDispatch()
  const store = useStore()
  const [part, setPart] = useState(0)
  const [tutorialData, setTutorialData] = useState<TutorialData>()
  const leadsToGame = !!params?.startGameAfter
  useEffect(() => {
    if (leadsToGame) void dispatch(fetchAndActive())
  }, [leadsToGame, dispatch])
  const Page = PAGES[part]!
  const handleNext = (data?: TutorialData) => {
    if (part < 2) {
      setPart(part + 1)
      setTutorialData(data)
      return
    }
    if (!leadsToGame) {
      // Whoever has seen it in the help need not see it again before the first game.
      void dispatch(markVisited(introIds.TUTORIAL_DONE))
      return NavigationService.back()
    }
    if (!KEY_REMOTE_CONFIG(store.getState()).offerTutorialAfterIntro) return void NavigationService.reset(SCREEN_GAME)
    dispatch(
      showAlert({
        title: strings.common_tutorial,
        msg: strings.join_real_game_or_play_tutorial,
        positiveBtnText: strings.common_join_game,
        handlePositive: () => NavigationService.reset(SCREEN_GAME),
        buttons: [{title: strings.common_tutorial, onPress: () => dispatch(startV2Tutorial())}],
      }),
    )
  }
  return (
    <Page
      key={part}
      handleNext={handleNext}
      tutorialData={tutorialData}
      {...(!leadsToGame && {handleCancel: NavigationService.back})}
    />
  )
}
