import {useEffect} from 'react'
import {View} from 'react-native'
import {Card} from '~/ui/Card'
import {Icon, ThemedIcon} from '~/ui/Icon'
import {MainButton} from '~/ui/MainButton'
import {Picture} from '~/ui/Picture'
import {Screen} from '~/ui/Screen'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'

export function Showroom({dark = false}: {dark?: boolean}) {
  const {isDark, setIsDark} = useTheme()
  useEffect(() => setIsDark(dark), [dark, setIsDark])
  return (
    <Screen id="SCREEN_SHOWROOM" scrolls scenery>
      <MainButton title={isDark ? 'Day' : 'Night'} onPress={() => setIsDark(!isDark)} />
      <Card>
        <ThemedText variant="title">Seer</ThemedText>
        <ThemedText>Tap a player to learn their role.</ThemedText>
        <ThemedText secondary>Tilda, you found out, is a <ThemedText variant="span" accent>werewolf</ThemedText>.</ThemedText>
        <View style={{flexDirection: 'row', gap: 12}}>
          <Picture name="icon_seer_filled" size={64} /><Icon name="times" /><ThemedIcon name="gift" size={30} /><ThemedIcon accent name="crown" size={30} />
        </View>
      </Card>
      <MainButton title="PLAY" isFilled large icon={{name: 'wolf'}} />
      <MainButton title="Ranked" icon={{name: 'crown'}} />
      <MainButton title="Accent" isAccent />
      <MainButton title="Loading" isFilled loading />
      <MainButton title="Disabled" isFilled disabled />
      <MainButton title="Flat" isAccent noBorder medium showHint />
    </Screen>
  )
}
