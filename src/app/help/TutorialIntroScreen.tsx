/** The idea of the game in three pages and its end, played rather than read: the first steps of everybody. */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_GAME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {startV2Tutorial} from '~/app/help/operations'
import {
  TutorialIntro0,
  TutorialIntro1,
  TutorialIntro2,
  TutorialIntro3,
  type TutorialData,
} from '~/app/help/TutorialPages'
import {introIds} from '~/intros/ids'
import {markVisited} from '~/intros/operations'
import {fetchAndActive, KEY_REMOTE_CONFIG} from '~/settings/remoteConfig'
import {MainButton} from '~/ui/buttons/MainButton'

const PAGES = [TutorialIntro0, TutorialIntro1, TutorialIntro2]

/** `startGameAfter`: on the way into the first game there is no way back. */
export function TutorialIntroScreen({
  route: {params},
}: {
  readonly route: {readonly params?: {readonly startGameAfter?: boolean}}
}) {
  const dispatch = useDispatch()
  const [part, setPart] = useState(0)
  const [tutorialData, setTutorialData] = useState<TutorialData>()
  const leadsToGame = !!params?.startGameAfter
  useEffect(() => {
    if (leadsToGame) void dispatch(fetchAndActive())
  }, [leadsToGame, dispatch])
  const handleNext = (data?: TutorialData) => {
    setPart(part + 1)
    setTutorialData(data)
  }
  const finish = () => {
    // Whoever has seen it in the help need not see it again before the first game.
    void dispatch(markVisited(introIds.TUTORIAL_DONE))
    NavigationService.back()
  }
  const cancel = !leadsToGame && {handleCancel: NavigationService.back}
  const Page = PAGES[part]
  if (Page) return <Page key={part} handleNext={handleNext} tutorialData={tutorialData} {...cancel} />
  return (
    <TutorialIntro3 handleNext={finish} tutorialData={tutorialData} {...cancel}>
      {leadsToGame && <WaysToPlay />}
    </TutorialIntro3>
  )
}

function WaysToPlay() {
  const dispatch = useDispatch()
  const offersPractice = useQuery(state => KEY_REMOTE_CONFIG(state).offerTutorialAfterIntro)
  return (
    <View style={styles.ways}>
      {offersPractice && (
        <MainButton title={strings.tutorial_practice_game} onPress={() => dispatch(startV2Tutorial())} />
      )}
      <MainButton isFilled title={strings.tutorial_real_game} onPress={() => NavigationService.reset(SCREEN_GAME)} />
    </View>
  )
}
const styles = StyleSheet.create({ways: {flexDirection: 'row', gap: 12}})
