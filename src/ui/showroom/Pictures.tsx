/*
 * Draws pictures, flags, profile icons, motions and backgrounds. Nearly everything is fixed; the
 * one piece of state is a counter that restarts the motions. The page without a connection stands
 * outside the groups, in a box of its own height, because it is a whole screen rather than a
 * piece.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {AnimatedSvgPath} from '~/ui/animation/AnimatedSvgPath'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Flag} from '~/ui/pictures/Flag'
import {MainButton} from '~/ui/buttons/MainButton'
import {Motion} from '~/ui/animation/Motion'
import type {MotionName} from '~/ui/animation/motions'
import {NoInternetConnection} from '~/ui/layout/NoInternetConnection'
import {Picture} from '~/ui/pictures/Picture'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {Group, Groups} from '~/ui/showroom/Group'
import {ThemedText} from '~/ui/Text'
import {ThemedBackground} from '~/ui/pictures/ThemedBackground'

/**
 * The type catches a misspelt name, but not a motion left out: a new one has to be added here by
 * hand to be seen.
 */
const names: readonly MotionName[] = ['pulse', 'glow', 'popIn', 'fadeInUp', 'swing', 'shake', 'bob', 'spin']
/**
 * The const assertion keeps words such as 'hidden' as literal types, which the style props ask
 * for. The second background lays its own height of 180 over this 110, as later styles in an array
 * win.
 */
const box = {height: 110, borderRadius: 14, overflow: 'hidden', justifyContent: 'center', alignItems: 'center'} as const

export function Pictures() {
  // Serves as the key of the view around the motions. Raising it makes React throw that view away
  // and mount a new one, so the motions begin again. Without it popIn and fadeInUp, which play
  // once, could not be seen a second time; the others repeat without end.
  const [round, setRound] = useState(0)
  // The language '??' is there for the fallback flag, and 'vi' for a language whose flag goes by
  // another code. The first profile icon is given no colours, to show what it draws without them.
  return (
    <Groups>
      <Group title="Pictures" row>
        <Picture name="icon_seer_filled" size={64} alt="Seer" />
        {['en', 'de', 'pt', 'vi', '??'].map(language => (
          <Flag key={language} language={language} isLanguage size={44} />
        ))}
      </Group>
      <Group title="Profile icons" row>
        <ProfileIconImage size={56} onPress={() => {}} accessibilityLabel="Maren" />
        <ProfileIconImage
          size={56}
          profileIconInfo={{
            mode: 'GRADIENT',
            gradientPrimary: '#d9534a',
            gradientAccent: '#f4b25b',
            gradientDirection: 'DIAGONAL',
          }}
        />
        <ProfileIconImage size={26} isSmall profileIconInfo={{backgroundColor: '#2f7d5b'}} />
      </Group>
      <Group title="Motion">
        <View key={round} style={{flexDirection: 'row', flexWrap: 'wrap', gap: 14}}>
          {names.map(name => (
            <Motion
              key={name}
              name={name}
              duration={900}
              repeat={name === 'popIn' || name === 'fadeInUp' ? 1 : Infinity}
              style={{alignItems: 'center'}}
            >
              <Picture name="icon_doctor_filled" size={40} />
              <ThemedText variant="small">{name}</ThemedText>
            </Motion>
          ))}
          <AnimatedSvgPath svgData="seer" width={70} height={70} />
        </View>
        <MainButton title="Again" medium onPress={() => setRound(round + 1)} />
      </Group>
      <Group title="Backgrounds">
        <View style={box}>
          <BackgroundTile />
          <ThemedText style={{color: 'white'}}>Dark tile</ThemedText>
        </View>
        <View style={[box, {height: 180}]}>
          <ThemedBackground />
        </View>
      </Group>
      <View style={{height: 620, flexBasis: 330, flexGrow: 1, borderRadius: 18, overflow: 'hidden'}}>
        <NoInternetConnection handleTryAgain={() => {}} errorMsg="The server did not answer within 10 seconds" />
      </View>
    </Groups>
  )
}
