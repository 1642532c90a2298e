/*
 * Draws the winners as a row of figures standing behind the rail, with their names on it. The
 * cached list puts them in order, and the component then works out from width and height how many
 * fit. The others are summed up in a number at the end. Positions rest on RAIL_HEIGHT from Stage,
 * so the row has to be placed directly above a Ground.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {labelled, listText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {RAIL_HEIGHT} from '~/game/over/Stage'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {selectList} from '~/game/state/lists'
import {KEY_AVATARS} from '~/game/state/players'
import {playersAsArray} from '~/game/state/queries/people'
import {KEY_WINNERS} from '~/game/state/results'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import {Motion} from '~/ui/animation/Motion'
import {ThemedText} from '~/ui/Text'

/** The own player stands in front, the living before the dead. */
const winners = selectList([playersAsArray, KEY_WINNERS, ownPlayerId], (players, won, own) => {
  // The own player ranks 0 even when dead, because that test comes first.
  const place = ({id, isAlive}: Player) => (id === own ? 0 : isAlive ? 1 : 2)
  // The filter makes a new array, so the sort does not disturb the list in the store. Sorting is
  // stable, and players of equal rank keep their order.
  return players.filter(({id = ''}) => won[id]).sort((a, b) => place(a) - place(b))
})

/** The least room for a name. */
const NAME = 62
/** The room for "+7". */
const MORE = 36

interface WinnersProps {
  readonly width: number
  /** Of a figure. */
  readonly height: number
  /** Ms until they step up. */
  readonly delay: number
}
/** Those who have won, behind the terrace's rail, which bears their names: as many as there is room for. */
export function Winners({width, height, delay}: WinnersProps) {
  const all = useQuery(winners)
  const avatars = useQuery(KEY_AVATARS)
  // Below a height of 40 nothing is drawn, nor when nobody has won. The hooks stand above this
  // return, since they must run in each render.
  if (!all.length || height < 40) return null
  const step = Math.max(NAME, height * 0.6)
  // Room for the number is set aside only if not all fit. With width 360 and height 120 a step is
  // 72: five winners need exactly 360 and are all shown, while of eight floor(324 / 72) = 4 are
  // shown and 4 are counted. At least one is drawn, however narrow the row.
  const shown = all.length * step <= width ? all : all.slice(0, Math.max(1, Math.floor((width - MORE) / step)))
  const left = all.length - shown.length
  const medal = Math.max(18, height * 0.22)
  // The label names all winners, including those for whom there was no room, and the role of an
  // image lets a screen reader take the row as one item.
  return (
    <View
      style={styles.row}
      role="img"
      aria-label={labelled(strings.game_over_winners, listText(all.map(player => player.getUsernameWithGridIndex())))}
    >
      {shown.map(({id = '', username, role}, place) => (
        <Motion key={id} name="fadeIn" duration={400} delay={delay + 70 * place} style={[styles.winner, {width: step}]}>
          <AvatarImage avatar={avatars[id]} width={height * 0.87} height={height} isLarge={false} />
          {role && (
            <View style={styles.role}>
              <GameRoleIconImage role={role} style={{width: medal, height: medal}} />
            </View>
          )}
          <ThemedText
            variant="caption"
            maxFontSizeMultiplier={1}
            numberOfLines={1}
            style={[styles.name, step < 80 && styles.smallName]}
          >
            {username}
          </ThemedText>
        </Motion>
      ))}
      {left > 0 && (
        <ThemedText variant="caption" style={[styles.name, styles.more]}>
          {strings.formatString(strings.game_over_more_winners, left)}
        </ThemedText>
      )}
    </View>
  )
}
/**
 * The row hangs below its container by the height of the rail, and a name's line is just as high,
 * so the names land on the rail and the figures on its upper edge. The role badge starts 1 above
 * the name for the same reason.
 */
const styles = StyleSheet.create({
  row: {position: 'absolute', bottom: -RAIL_HEIGHT, flexDirection: 'row', alignItems: 'flex-end'},
  winner: {alignItems: 'center'},
  role: {position: 'absolute', bottom: RAIL_HEIGHT + 1, left: 2},
  name: {color: '#fff3dc', lineHeight: RAIL_HEIGHT, maxWidth: '96%', textAlign: 'center'},
  smallName: {fontSize: 11},
  more: {width: MORE},
})
