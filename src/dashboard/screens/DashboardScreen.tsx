import {useEffect} from 'react'
import {View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME, SCREEN_PLAY} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {getActiveGameModes} from '~/core/operations/gameModes'
import {playerSelectors} from '~/core/state/ownPlayer'
import {AvatarImageAnimated} from '~/inventory/components/AvatarImage'
import {MainButton} from '~/ui/MainButton'
import {Screen} from '~/ui/Screen'

export function DashboardScreen() {
  const dispatch = useDispatch(), avatar = useQuery(playerSelectors.ownAvatar)
  useEffect(() => { void dispatch(getActiveGameModes()).catch(() => {}) }, [dispatch])
  return (
    <Screen id={SCREEN_HOME} scenery>
      <View style={{flex: 1, padding: 24, justifyContent: 'space-between', alignItems: 'center'}}>
        <MainButton large isFilled title={strings.common_play} onPress={() => NavigationService.push(SCREEN_PLAY)} />
        <AvatarImageAnimated avatar={avatar} width={280} height={280} animation={9} />
      </View>
    </Screen>
  )
}
