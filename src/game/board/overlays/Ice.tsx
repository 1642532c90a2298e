/*
 * Lays ice over a seat's picture and animates its coming and going. The store says whether the
 * player is frozen; a local step remembers which motion belongs to that, since melting ice must
 * stay drawn after the store has let go of it. The end of the melting motion finally removes it.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {useIsNews} from '~/game/screen/layers'
import {seats} from '~/game/board/seats'
import {overPicture} from '~/game/board/overlays/SeatPanel'
import {KEY_WEATHER_BLIZZARD_FROZEN_PLAYERS_DAY} from '~/game/state/effects'
import {playersFrozenByWeatherBlizzardToday} from '~/game/state/queries/effects'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'

/** Also on the day after, when the ice has melted. */
export const wasFrozen =
  (index: number): Query<boolean> =>
  state =>
    !!KEY_WEATHER_BLIZZARD_FROZEN_PLAYERS_DAY(state)?.playerIds.includes(seats[index]!.playerId(state) ?? '')

/**
 * A step without a motion name leaves the prop out, so 'holds' stands still.
 */
const motions = {falls: 'fadeInDownBig', holds: undefined, melts: 'fadeOutUp', gone: undefined} as const
/** The blizzard drops its ice on a player; it melts with the new day. */
export function Ice({playerId}: {readonly playerId: string}) {
  const isFrozen = useQuery(state => playersFrozenByWeatherBlizzardToday(state).includes(playerId))
  const isNews = useIsNews()
  const [was, setWas] = useState(isFrozen)
  // Ice that was there before the seat was seen does not fall again.
  const [ice, setIce] = useState<keyof typeof motions>(!isFrozen ? 'gone' : isNews ? 'falls' : 'holds')
  // Setting state while rendering makes React render again at once, before the old step is
  // painted. Updating `was` in the same go ends the loop.
  if (was !== isFrozen) {
    setWas(isFrozen)
    setIce(isFrozen ? 'falls' : 'melts')
  }
  const motion = motions[ice]
  return (
    ice !== 'gone' && (
      <Motion
        {...(motion && {name: motion})}
        duration={1000}
        onEnd={() => {
          // The end of 'falls' comes here too and must leave the ice lying.
          if (ice === 'melts') setIce('gone')
        }}
        style={overPicture}
      >
        <View style={styles.ice} />
        <Picture name="weather_frozen_grid_icon" alt={strings.common_frozen} style={styles.cube} />
      </Motion>
    )
  )
}
const styles = StyleSheet.create({
  ice: {
    flex: 1,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    borderWidth: 3,
    borderColor: '#e6f6ff',
    backgroundColor: 'rgba(140,205,245,0.5)',
  },
  cube: {position: 'absolute', bottom: '4%', left: '5%', width: '28%', height: '30%'},
})
