/*
 * Lays a pulsing rose over a seat, and a tap on it sends the waiting rose to that player. The
 * picker doesn't check whether a rose is waiting or whose seat it is, so whoever renders it has
 * to, with isChoosingForRose for the first.
 */
import {StyleSheet} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {sendRoseToPlayer} from '~/game/operations/roses'
import {SeatTap} from '~/game/roles/kit/SeatTap'
import {KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {Motion} from '~/ui/animation/Motion'
import {Picture} from '~/ui/pictures/Picture'

export const isChoosingForRose: Query<boolean> = state => KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID(state) !== undefined

/** While a rose waits for its player, everybody else's seat takes it. */
export function SeatRosePicker({playerId}: {readonly playerId: string}) {
  const dispatch = useDispatch()
  const skin = useQuery(equippedRoseSkin)
  return (
    <SeatTap playerId={playerId} label={strings.roses_give_to} onPress={() => dispatch(sendRoseToPlayer(playerId))}>
      <Motion name="pulse" duration={2000} repeat={Infinity} style={styles.rose}>
        <Picture source={skin.imageSourceSingleSticker} style={styles.picture} />
      </Motion>
    </SeatTap>
  )
}
/**
 * The size follows the surrounding box up to a limit: at a width of 100 the rose gets 46, at 200
 * it would be 92 and stops at 80.
 */
const styles = StyleSheet.create({
  rose: {position: 'absolute', left: '6%', bottom: '16%', width: '46%', height: '46%', maxWidth: 80, maxHeight: 80},
  picture: {width: '100%', height: '100%'},
})
