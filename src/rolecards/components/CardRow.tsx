/*
 * Draws a list of cards as small tappable previews; a tap dispatches the action that opens that
 * card's details.
 */
import {StyleSheet, View} from 'react-native'
import {useDispatch} from '~/base/react'
import {RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {showCardDetails, type Cards} from '~/rolecards/state/keys'

/**
 * Both flags go on unchanged to each preview. They are spread before the fixed props, so those win
 * if a name is ever shared.
 */
interface CardRowProps {
  cards: Cards
  hideEquippedBanner?: boolean
  hideOwnRoleIcon?: boolean
}

/** Small cards in wrapping rows; a tap shows one's details. */
export function CardRow({cards, ...look}: CardRowProps) {
  const dispatch = useDispatch()
  return (
    <View style={styles.row}>
      {cards.map(card => (
        <RoleCardPreview
          key={card.id}
          {...look}
          roleCard={card}
          width={70}
          onPress={() => dispatch(showCardDetails(card))}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({row: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 4}})
