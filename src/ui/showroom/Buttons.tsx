/*
 * Shows buttons, touchable icons and badges side by side in their variants, to be looked at and
 * tried out. Presses have no effect of their own, except that one button's handler returns a
 * promise which settles after two seconds. The component keeps no state.
 */
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {Badge} from '~/ui/indicators/Badge'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {MainButton} from '~/ui/buttons/MainButton'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {Group, Groups} from '~/ui/showroom/Group'

/**
 * Builds a handler and does not wait yet: `wait(2000)` returns a function, and each press starts a
 * new promise that resolves after 2000 ms. `onPress` hands that promise back to the button.
 */
const wait = (ms: number) => () =>
  new Promise<void>(resolve => {
    setTimeout(() => resolve(), ms)
  })
const nothing = () => {}

/**
 * The round ones take their badge by position: 1 for the first, 128 for the second, `true` for the
 * third. A fourth name would get `undefined` until a count is added. The names also serve as keys,
 * so they must differ.
 */
export const Buttons = () => (
  <>
    <MainButton title="PLAY" isFilled large icon={{name: 'wolf'}} onPress={nothing} />
    <Groups>
      <Group title="The main thing">
        <MainButton title="Join the village" isFilled onPress={nothing} />
        <MainButton title="Takes two seconds" isFilled onPress={wait(2000)} />
        <MainButton title="Loading" isFilled loading onPress={nothing} />
        <MainButton title="Not yet" isFilled disabled onPress={nothing} />
      </Group>
      <Group title="Beside it">
        <MainButton title="Custom games" icon={{name: 'cog'}} onPress={nothing} />
        <MainButton title="In the accent" isAccent onPress={nothing} />
        <MainButton title="Disabled" disabled onPress={nothing} />
        <MainButton title="Flat, like a link" isAccent noBorder onPress={nothing} />
      </Group>
      <Group title="Smaller, with pictures and hints" row>
        <MainButton title="600" medium isFilled imageSource={pictureSource('silver_coin')} onPress={nothing} />
        <MainButton title="Later" medium onPress={nothing} />
        <MainButton title="New" medium showHint onPress={nothing} />
      </Group>
      <Group title="Round ones and badges" row>
        {(['icon_seer_filled', 'icon_werewolf_filled', 'icon_fool_filled'] as const).map((name, index) => (
          <Touchable key={name} accessibilityLabel={name} onPress={nothing}>
            <Picture name={name} size={52} />
            <Badge count={[1, 128, true][index]} />
          </Touchable>
        ))}
        <ThemedIcon name="question-circle" size={26} disabled onPress={nothing} />
        <View>
          <ThemedIcon name="envelope" size={26} />
          <Badge />
        </View>
      </Group>
    </Groups>
  </>
)
