import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {ownId} from '~/core/state/ownPlayer'
import {selectList} from '~/game/state/lists'
import {KEY_AVATARS} from '~/game/state/players'
import {playersAsArray} from '~/game/state/queries/people'
import {KEY_WINNERS} from '~/game/state/results'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {Motion} from '~/ui/animation/Motion'
import {styleConstants} from '~/ui/styleConstants'
import {ThemedText} from '~/ui/Text'

/** The own player stands in front, the living before the dead. */
const winners = selectList([playersAsArray, KEY_WINNERS, ownId], (players, won, own) => {
  const place = ({id, isAlive}: Player) => (id === own ? 0 : isAlive ? 1 : 2)
  return players.filter(({id = ''}) => won[id]).sort((a, b) => place(a) - place(b))
})

/** The least room for a name. */
const NAME = 60
/** Those who have won, side by side on the grass. `height` of a figure; as many as `width` has room for. */
export function Winners({width, height}: {readonly width: number; readonly height: number}) {
  const all = useQuery(winners)
  const avatars = useQuery(KEY_AVATARS)
  const step = Math.max(NAME, height * 0.62)
  const room = Math.max(1, Math.floor((width - height * 0.3) / step))
  if (!all.length || height < 40) return null
  const shown = all.slice(0, all.length > room ? room - 1 : room)
  const left = all.length - shown.length
  return (
    <View
      style={styles.row}
      role="img"
      aria-label={`${strings.game_over_winners}: ${all.map(player => player.getUsernameWithGridIndex()).join(', ')}`}
    >
      {shown.map(({id = '', username}, place) => (
        <Motion
          key={id}
          name="fadeInUp"
          duration={500}
          delay={500 + 90 * place}
          style={{width: step, alignItems: 'center'}}
        >
          <Motion name="bob" duration={900} delay={1200 + 170 * place} repeat={6}>
            <AvatarImage avatar={avatars[id]} width={height * 0.87} height={height} isLarge={false} />
          </Motion>
          <ThemedText
            variant="caption"
            numberOfLines={1}
            style={[styles.name, styleConstants.commonStyles.textOutline]}
          >
            {username}
          </ThemedText>
        </Motion>
      ))}
      {left > 0 && (
        <View style={[styles.more, {height}]}>
          <ThemedText variant="heading">{strings.formatString(strings.game_over_more_winners, left)}</ThemedText>
        </View>
      )}
    </View>
  )
}
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-end'},
  name: {
    color: 'white',
    fontSize: 10,
    lineHeight: 14,
    maxWidth: '98%',
    textAlign: 'center',
    paddingHorizontal: 3,
    borderRadius: 7,
    backgroundColor: '#191a3fb3',
  },
  more: {justifyContent: 'center', paddingHorizontal: 8},
})
