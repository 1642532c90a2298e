/** The rows and the podium of every ranking. */
import type {ReactNode} from 'react'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {StyleSheet, View} from 'react-native'
import {showAlert, showModal} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {numberText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {avatarItemsById, bodyPaintsById} from '~/core/state/catalogue'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {AvatarImage} from '~/inventory/components/AvatarImage'
import type {EquippedItems} from '~/inventory/records/avatar'
import type {RankedLeaderboardPlayer} from '~/ranked/records/standings'
import {Touchable} from '~/ui/buttons/Touchable'
import {medalColor, Place} from '~/ui/indicators/Place'
import {PlayerRow} from '~/ui/layout/PlayerRow'
import {colors} from '~/ui/palette'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'

/**
 * One player as the podium and the rows need them. Without `items` a StandingRow leaves the figure
 * out, while the podium still draws a Figure.
 */
export interface Contender {
  readonly playerId: string
  readonly name: string
  readonly items?: EquippedItems | undefined
}

/**
 * Turns equipped items into a square avatar with the help of the item and body paint catalogues in
 * the store. Without items, AvatarImage is handed an undefined avatar.
 */
export function Figure({items, size}: {items: EquippedItems | undefined; size: number}) {
  const avatarItems = useQuery(avatarItemsById)
  const bodyPaints = useQuery(bodyPaintsById)
  return <AvatarImage avatar={items?.asAvatar(avatarItems, bodyPaints)} isLarge={false} width={size} height={size} />
}

/**
 * The score's title differs between rankings, so the caller passes it in. The name column takes
 * the spare width, which pushes that title to the right edge.
 */
export function StandingsHeader({score}: {score: string}) {
  return (
    <View style={styles.header}>
      <ThemedText variant="caption" secondary style={styles.placeTitle}>
        {strings.common_rank_single}
      </ThemedText>
      <ThemedText variant="caption" secondary style={styles.nameTitle}>
        {strings.common_player}
      </ThemedText>
      <ThemedText variant="caption" secondary>
        {score}
      </ThemedText>
    </View>
  )
}

interface StandingRowProps extends Contender {
  place: number
  score?: string
  marks?: ReactNode
}
export function StandingRow({place, playerId, name, items, score, marks}: StandingRowProps) {
  // One flag drives both the accent on the score and the highlight of the row, so the two can't
  // disagree about which row is the player's own.
  const isOwn = useQuery(ownPlayerId) === playerId
  return (
    <PlayerRow
      player={{id: playerId, username: name}}
      icon={
        <View style={styles.placeColumn}>
          <Place place={place} />
        </View>
      }
      left={items && <Figure items={items} size={40} />}
      marks={marks}
      right={
        score && (
          <ThemedText variant="heading" accent={isOwn}>
            {score}
          </ThemedText>
        )
      }
      isHighlighted={isOwn}
    />
  )
}

/**
 * Passes no items, so these rows have no figure. The skill goes through numberText because
 * StandingRow takes its score as text.
 */
export const SkillRow = ({player, place}: {player: RankedLeaderboardPlayer; place: number}) => (
  <StandingRow place={place} playerId={player.playerId} name={player.username} score={numberText(player.skill)} />
)

/**
 * Left to right as drawn, so the winner stands in the middle on the highest step. `figure` is the
 * avatar's size, and the length of this array is also the fewest contenders a podium needs.
 */
const STEPS = [
  {place: 2, height: 48, figure: 78},
  {place: 1, height: 68, figure: 92},
  {place: 3, height: 34, figure: 78},
]
interface PodiumProps {
  /** From the first place; with fewer than three there is no podium. */
  contenders: readonly Contender[]
  info: {readonly title: string; readonly msg: string}
}
export function Podium({contenders, info}: PodiumProps) {
  const dispatch = useDispatch()
  // Two players give no podium at all, while contenders after the third are ignored. The check
  // comes after useDispatch, since React needs the same hooks on each render.
  if (contenders.length < STEPS.length) return null
  return (
    <View style={styles.podium}>
      {STEPS.map(({place, height, figure}) => {
        // Places count from 1 and the array from 0: the middle step, place 1, takes contenders[0]
        // and the left one, place 2, takes contenders[1]. The length check above is what makes the
        // `!` hold.
        const {playerId, name, items} = contenders[place - 1]!
        return (
          <Touchable key={place} onPress={() => dispatch(showModal(MODAL_PROFILE, {playerId}))} style={styles.column}>
            <ThemedText variant="caption" numberOfLines={1}>
              {name}
            </ThemedText>
            <Figure items={items} size={figure} />
            <View style={[styles.step, {height, backgroundColor: medalColor(place)}]}>
              <ThemedText variant="title" style={styles.onMedal}>
                {place}
              </ThemedText>
            </View>
          </Touchable>
        )
      })}
      <Touchable
        accessibilityLabel={strings.common_info}
        onPress={() => dispatch(showAlert({...info, positiveBtnText: strings.common_ok}))}
        style={styles.info}
      >
        <ThemedIcon name="question-circle" size={22} disabled />
      </Touchable>
    </View>
  )
}

/**
 * `podium` aligns to the bottom so that steps of 48, 68 and 34 share one base line, and `info` is
 * absolute so that it takes no width from the columns. `step` stretches because its column centres
 * its children, which would otherwise shrink it to the width of its number.
 */
const styles = StyleSheet.create({
  placeColumn: {width: 52, alignItems: 'center'},
  onMedal: {color: colors.onMedal},
  header: {flexDirection: 'row', gap: 4, paddingVertical: 6, paddingRight: 10},
  placeTitle: {width: 56, textAlign: 'center'},
  nameTitle: {flex: 1, textAlign: 'left'},
  podium: {flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'center', gap: 4, paddingVertical: 10},
  column: {flex: 1, maxWidth: 130, alignItems: 'center'},
  step: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    boxShadow: 'inset 0px -5px 0px rgba(0, 0, 0, 0.18)',
  },
  info: {position: 'absolute', top: 0, right: 0, padding: 6},
})
