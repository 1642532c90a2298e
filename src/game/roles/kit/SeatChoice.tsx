import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation, Query} from '~/base/store'
import {ABOVE_NAME, SeatTap} from '~/game/roles/kit/SeatTap'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface SeatChoiceProps {
  readonly playerId: string
  readonly playerIsSelectable: (playerId: string) => Query<boolean>
  readonly playerIsSelected: (playerId: string) => Query<boolean>
  readonly tap: (playerId: string) => Operation
  /** Marks the chosen player for as long as the choice holds. */
  readonly image: PictureName
  readonly label?: string
}
/** Choosing a player with one tap, without a button first: doctor, bodyguard, tough guy. */
export function SeatChoice({playerId, playerIsSelectable, playerIsSelected, tap, image, label}: SeatChoiceProps) {
  const dispatch = useDispatch()
  const can = useQuery(playerIsSelectable(playerId))
  const isSelected = useQuery(playerIsSelected(playerId))
  if (!can && !isSelected) return null
  return (
    <SeatTap
      playerId={playerId}
      isSelected={isSelected}
      label={label}
      onPress={can ? () => dispatch(tap(playerId)) : undefined}
    >
      {isSelected && (
        <Motion name="pulse" duration={4000} repeat={Infinity} style={styles.mark}>
          <Picture name={image} style={styles.picture} />
        </Motion>
      )}
    </SeatTap>
  )
}

const styles = StyleSheet.create({
  mark: {position: 'absolute', right: '5%', bottom: ABOVE_NAME, width: '42%', height: '42%'},
  picture: {width: '100%', height: '100%'},
})
