/*
 * Draws the indicators for money, levels, progress, time and waiting, mostly with fixed values at
 * the edges of their ranges. Only the gold changes by hand: the bar and the button below it both
 * add 50 to the same state. The timers count towards ends derived from one start kept in state.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {HOUR} from '~/base/durations'
import {DEFAULT_ROSE_SKIN} from '~/core/records/roses'
import {Counter} from '~/ui/indicators/Counter'
import {CurrencyBar} from '~/ui/indicators/Currencies'
import {MainButton} from '~/ui/buttons/MainButton'
import {LevelIcon, ProgressBar, XPBar, XPBarSimple} from '~/ui/indicators/Progress'
import {Group, Groups} from '~/ui/showroom/Group'
import {CentredLoadingSpinner, ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'
import {TimerView} from '~/ui/indicators/TimerView'

export function Numbers() {
  const [gold, setGold] = useState(1240)
  // Read once on mounting. Taken anew at each drawing, it would push every timer's end back
  // whenever gold is earned.
  const [start] = useState(() => Date.now())
  // The levels sit around changes of badge: 59 and 60 lie on two sides of a ten, -1 is below the
  // range and 1000 is where the last badge begins. The timers cover a span long enough to be told
  // in days, one of 5 hours, and 0.02 hours, which is 72 seconds and soon runs out.
  return (
    <Groups>
      <Group title="The purse">
        <CurrencyBar
          gold={gold}
          gems={85}
          roses={6}
          roseSkin={DEFAULT_ROSE_SKIN}
          handleBuyGold={() => setGold(gold + 50)}
          handleGemsPressed={() => {}}
        />
        <MainButton title="Earn 50" medium onPress={() => setGold(gold + 50)} />
      </Group>
      <Group title="Levels" row>
        {[-1, 7, 59, 60, 240, 520, 1000].map(level => (
          <LevelIcon key={level} level={level} width={40} />
        ))}
      </Group>
      <Group title="Progress">
        <XPBar player={{level: 12, xpUntilNextLevel: 380}} />
        <ProgressBar value={3} end={10} />
        <XPBarSimple currentXP={150} endXP={300} showXPText />
        <XPBarSimple currentXP={9} endXP={9} completed />
      </Group>
      <Group title="Time">
        <TimerView endDate={start + 100 * HOUR} />
        <TimerView endDate={start + 5 * HOUR} formatString={time => `New offers in ${time}`} />
        <TimerView
          endDate={start + 0.02 * HOUR}
          fontWeight="800"
          fontSize={20}
          color="#d9534a"
          formatString={time => time}
        />
        <Counter finalCount={1000} style={{fontSize: 30, fontWeight: '800'}} />
      </Group>
      <Group title="Waiting" row>
        <ThemedActivityIndicator />
        <ThemedActivityIndicator size="large" accent />
        <View
          style={{
            width: 120,
            height: 70,
            borderRadius: 12,
            overflow: 'hidden',
            alignItems: 'center',
            justifyContent: 'center',
          }}
        >
          <ThemedText>Below</ThemedText>
          <CentredLoadingSpinner loading />
        </View>
      </Group>
    </Groups>
  )
}
