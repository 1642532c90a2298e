/*
 * Shows a button for each player who can get a rose, leaving out the player themselves and those
 * who have left. A tap only reports the id; checking the amount, sending and closing are up to the
 * parent.
 */
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {playersAsArrayWithSpecs} from '~/game/state/queries/people'
import {hasLeft} from '~/game/state/rules'
import {MainButton} from '~/ui/buttons/MainButton'

/** Where nobody has a seat yet, a rose is given to a name. */
export function RoseReceivers({onChoose}: {readonly onChoose: (playerId: string) => void}) {
  const players = useQuery(playersAsArrayWithSpecs)
  const own = useQuery(ownPlayerId)
  return (
    <View style={styles.names}>
      {players
        .filter(player => player.id !== own && !hasLeft(player))
        .map(({id, username}) => (
          <MainButton key={id} medium title={username ?? ''} onPress={() => onChoose(id!)} />
        ))}
    </View>
  )
}
const styles = StyleSheet.create({names: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, justifyContent: 'center'}})
