import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {rowNumber} from '~/game/screen/state'
import {ALL} from '~/game/seats/all'
import {gameIsInDrafting} from '~/game/state/queries/status'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/window'
import {webStyle} from '~/ui/webStyle'

const LONG = 8
/** Number and name, at the foot of a seat, where nothing covers them. While roles are drafted people are numbers only. */
export function GamePlayerGridCellUsername({index}: {readonly index: number}) {
  const seat = ALL[index]!, themed = useStyles(), name = useQuery(seat.playerUsername), isLarge = useIsLargeWindow(), rows = useQuery(rowNumber)
  const isDrafting = useQuery(state => gameIsInDrafting(state) && featureFlagSelectors.reworkedDraftingEnabled(state)), isSelf = useQuery(isDrafting ? seat.draftingIsSelf : seat.isSelf)
  if (!name) return null
  const size = isLarge ? styles.large : rows > 4 || (rows > 3 && name.length > LONG) ? styles.tiny : styles.small
  return (
    <View style={[styles.strip, themed.strip]}>
      <ThemedText variant="caption" accent={isSelf} numberOfLines={1} style={size}>
        {isDrafting ? strings.formatString(strings.lobby_chat_drafting_player_numbered, index + 1)
          : <><ThemedText variant="span" style={isSelf ? styles.own : themed.number}>{index + 1}</ThemedText> {name}</>}
      </ThemedText>
    </View>
  )
}
const styles = StyleSheet.create({
  strip: {position: 'absolute', right: 0, bottom: 0, left: 0, height: '18%', minHeight: 15, paddingHorizontal: 3, alignItems: 'center', justifyContent: 'center'},
  own: {opacity: 0.7},
  tiny: {fontSize: 10.5, lineHeight: 13},
  small: {fontSize: 12, lineHeight: 15},
  large: {fontSize: 15, lineHeight: 19},
})
const turns = webStyle({transitionProperty: 'background-color, color', transitionDuration: '900ms'})
const useStyles = themedStyles(({look}) => ({strip: {backgroundColor: look.card, ...turns}, number: {color: look.muted}}))
