import {useContext} from 'react'
import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {SeatAbility} from '~/game/roles/kit/ability'
import {PulsingTarget} from '~/game/roles/kit/PulsingTarget'
import {ABOVE_NAME, HalfSeat, SeatTap} from '~/game/roles/kit/SeatTap'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'
import type {PictureName} from '~assets/out/pictures'

interface SeatAbilityProps {
  readonly ability: SeatAbility
  readonly playerId: string
  readonly image: PictureName
  /** The accessible name of a tap, with a place for the player: 'Protect {0}'. */
  readonly label?: string
}

/** For a `seatAbility`: possible targets get a ring, and only the chosen ones the picture. */
export function SeatChoice({ability, playerId, image, label}: SeatAbilityProps) {
  const dispatch = useDispatch()
  const isSelectable = useQuery(ability.playerIsSelectable(playerId))
  const isSelected = useQuery(ability.playerIsSelected(playerId))
  const half = useContext(HalfSeat)
  if (!isSelectable && !isSelected) return null
  return (
    <SeatTap
      playerId={playerId}
      isSelected={isSelected}
      label={label}
      noSound={ability.playsSound}
      onPress={isSelectable ? () => dispatch(ability.tap(playerId)) : undefined}
    >
      {isSelected && (
        <Motion name="pulse" duration={4000} repeat={Infinity} style={[styles.mark, half?.mark]}>
          <Picture name={image} style={styles.picture} />
        </Motion>
      )}
    </SeatTap>
  )
}

/** For an `armedAbility`: the picture pulses on every possible target. A choice stays marked after disarming. */
export function SeatTargets(props: SeatAbilityProps) {
  const {ability, playerId, image, label} = props
  const dispatch = useDispatch()
  const isCandidate = useQuery(
    state => ability.playerIsSelectable(playerId)(state) && !ability.playerIsSelected(playerId)(state),
  )
  if (!isCandidate) return <SeatChoice {...props} />
  return (
    <PulsingTarget
      playerId={playerId}
      image={image}
      label={label}
      noSound={ability.playsSound}
      onPress={() => dispatch(ability.tap(playerId))}
    />
  )
}

const styles = StyleSheet.create({
  mark: {position: 'absolute', right: '5%', bottom: ABOVE_NAME, width: '42%', height: '42%'},
  picture: {width: '100%', height: '100%'},
})
