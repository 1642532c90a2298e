/*
 * Labels a taken seat and decides whether the label can be pressed. One `label` goes into one of
 * two wrappers: a plain view that lets presses through, or a pressable strip that asks for the
 * player's profile and shows a spinner until the request has settled. Queries on the seat and the
 * game choose the wording and the accent, while window size and row count choose the type size.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {featureHooks} from '~/game/operations/featureHooks'
import {nameSize} from '~/game/screen/layouts/sizes'
import {rowNumber} from '~/game/screen/state'
import {ALL} from '~/game/seats/all'
import {gameIsInDrafting} from '~/game/state/queries/status'
import {isWeb} from '~/platform/checks'
import {featureFlagSelectors} from '~/settings/featureFlags/state'
import {TransparentPressable} from '~/ui/buttons/Pressable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/layout/window'
import {webStyle} from '~/ui/webStyle'

/** Number and name, at the foot of a seat, where nothing covers them. While roles are drafted people are numbers only. With a mouse the name leads to the profile. */
export function GamePlayerGridCellUsername({index}: {readonly index: number}) {
  const seat = ALL[index]!
  const themed = useStyles()
  const name = useQuery(seat.playerUsername)
  const isLarge = useIsLargeWindow()
  const rows = useQuery(rowNumber)
  const id = useQuery(seat.playerId)
  const dispatch = useDispatch()
  const [isLoading, setIsLoading] = useState(false)
  // Both must hold: with the flag off, a game in drafting shows names as usual.
  const isDrafting = useQuery(state => gameIsInDrafting(state) && featureFlagSelectors.reworkedDraftingEnabled(state))
  // The choice is between two queries inside a single hook call, so the number of hooks stays the
  // same when drafting ends.
  const isSelf = useQuery(isDrafting ? seat.draftingIsSelf : seat.isSelf)
  // Has to stay below the hooks: React needs the same hooks in every render, also when a name
  // comes or goes.
  if (!name) return null
  // Small windows fit the type to the whole text, number included: index 4 and the name Anna are
  // measured as "5 Anna".
  const size = isLarge ? styles.large : nameSize(rows, `${index + 1} ${name}`)
  const {showCareerProfile} = featureHooks()
  const strip = [styles.strip, themed.strip]
  const label = (
    <>
      {isLoading && <ThemedActivityIndicator size="small" />}
      <ThemedText variant="caption" accent={isSelf} numberOfLines={1} style={[size, turns]}>
        {isDrafting ? (
          strings.formatString(strings.lobby_chat_drafting_player_numbered, index + 1)
        ) : (
          <>
            <ThemedText variant="span" style={isSelf ? styles.own : themed.number}>
              {index + 1}
            </ThemedText>{' '}
            {name}
          </>
        )}
      </ThemedText>
    </>
  )
  // Pressable only in a large window, on the web, and if the feature offers a profile. Otherwise
  // `quiet` gives presses up to what lies beneath.
  if (!isLarge || !isWeb() || !showCareerProfile) return <View style={[strip, styles.quiet]}>{label}</View>
  const open = async () => {
    setIsLoading(true)
    // The empty `catch` swallows a rejected request, so that the next line still runs and the
    // spinner goes away.
    await dispatch(showCareerProfile(id!)).catch(() => {})
    setIsLoading(false)
  }
  return (
    <TransparentPressable
      style={strip}
      onPress={open}
      accessibilityLabel={strings.formatString(strings.game_seat_profile, name)}
    >
      {label}
    </TransparentPressable>
  )
}
/**
 * The strip is 18% of the seat but at least 15 high: a seat of 70 would give 12.6, and gets 15.
 */
const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: '18%',
    minHeight: 15,
    paddingHorizontal: 3,
    flexDirection: 'row',
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
  },
  quiet: {pointerEvents: 'none'},
  own: {opacity: 0.7},
  large: {fontSize: 15, lineHeight: 19},
})
/**
 * Shared by strip and text, so that ground and letters change colour over the same 900 ms.
 */
const turns = webStyle({transitionProperty: 'background-color, color', transitionDuration: '900ms'})
const useStyles = themedStyles(({look}) => ({
  strip: {backgroundColor: look.card, ...turns},
  number: {color: look.muted},
}))
