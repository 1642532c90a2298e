/*
 * Draws one seat from its index: the place at the bottom, avatar and name if somebody sits there,
 * and the seat's layers on top. The player's data comes from the store through the seat's own
 * queries, so the parent passes nothing but the index. A press on the filled area dispatches
 * `handleGridSelected`, whether or not the seat is taken.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {handleGridSelected} from '~/game/operations/voting'
import {stackedOnSeats} from '~/game/screen/layers'
import {placeLayers, seatLayers, type PlaceProps} from '~/game/screen/seatLayers'
import {ALL} from '~/game/seats/all'
import {AvatarImageAnimated} from '~/inventory/components/AvatarImage'
import {TouchableHighlight} from '~/ui/Pressable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Built once, outside the component: made during rendering, they would be new component types each
 * time, and React would remount all their pieces.
 */
const PlaceLayers = stackedOnSeats(placeLayers), SeatLayers = stackedOnSeats(seatLayers)

/** A seat: the place, who sits there, and what lies on them. */
export function GamePlayerGridCell({index}: PlaceProps) {
  // `index` counts from 0 and needs an entry in `ALL`, since the `!` checks nothing at run time.
  // People see it counted from 1: index 0 is shown as 1.
  const seat = ALL[index]!, themed = useStyles(), dispatch = useDispatch(), playerId = useQuery(seat.playerId), avatar = useQuery(seat.playerAvatar), name = useQuery(seat.playerUsername)
  return (
    <View style={[styles.seat, themed.seat]} testID={`seat-${index}`}>
      <TouchableHighlight style={styles.fill} onPress={() => dispatch(handleGridSelected(index))}>
        <PlaceLayers index={index} />
        {playerId && <AvatarImageAnimated width="100%" height="82%" isLarge={false} avatar={avatar} />}
        {playerId && <ThemedText variant="caption" numberOfLines={1}>{index + 1} {name}</ThemedText>}
      </TouchableHighlight>
      {playerId && <SeatLayers index={index} playerId={playerId} killedCause={undefined} heroJoining={false} animatingPresidentReveal={false} />}
    </View>
  )
}
const styles = StyleSheet.create({seat: {flex: 1, borderRadius: 12}, fill: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0}})
const useStyles = themedStyles(({look}) => ({seat: {backgroundColor: look.card, boxShadow: `0px 3px 0px ${look.cardEdge}`}}))
