/*
 * Draws the strip at the foot of a seat and decides between two forms of it: a quiet view that
 * lets touches through, or, on the web in a wide layout, a button that opens the profile. The
 * seat's size from the context and the length of the text set the letter size, and the drafting
 * state decides whether a name or only a number is written. The same label goes into both forms,
 * and the loading flag that the button sets shows up inside that label.
 */
import {useState} from 'react'
import {I18nManager, StyleSheet, View} from 'react-native'
import {clamp} from '~/base/numbers'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import {showProfileFromSeat} from '~/game/board/pressSeat'
import {useSeatSize} from '~/game/board/seatSize'
import {fittedName} from '~/game/screen/layouts/sizes'
import {seats} from '~/game/board/seats'
import {isOwnDraftingSeat, playersAreNumbered} from '~/game/state/drafting'
import {isWeb} from '~/platform/checks'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useIsWideLayout} from '~/game/screen/layouts/shape'
import {webStyle} from '~/ui/webStyle'

/** Number and name, at the foot of a seat, where nothing covers them. While roles are drafted people are numbers only. With a mouse the name leads to the profile. */
export function SeatName({index, player}: {readonly index: number; readonly player: Player}) {
  const themed = useStyles()
  const {id, username: name} = player
  const isLarge = useIsWideLayout()
  const {width, height} = useSeatSize()
  const dispatch = useDispatch()
  const [isLoading, setIsLoading] = useState(false)
  const isNumbered = useQuery(playersAreNumbered)
  // The condition picks the query, not the hook, so `useQuery` is called once either way. During
  // numbered drafting the own seat is found through the drafting state instead of the seat's usual
  // query.
  const isSelf = useQuery(isNumbered ? isOwnDraftingSeat(index) : seats[index]!.isSelf)
  // Stands below the hooks so that their number stays the same when a name arrives later.
  if (!name) return null
  // The wished size is an eighth of the seat's height, held between 10 and 17: a height of 120
  // gives 15, 40 gives 10 and 200 gives 17. The number is part of the measured text because it
  // shares the line.
  const size = fittedName(width, `${index + 1} ${name}`, clamp(Math.round(height / 8), 10, 17))
  const strip = [styles.strip, themed.strip, isSelf && themed.ownStrip]
  const numberColor = isSelf ? themed.ownName : themed.number
  // In one mirrored line, a Latin name would take its number to the left, or lose its first letters when cut.
  const isNumberApart = I18nManager.isRTL && !isNumbered
  const label = (
    <>
      {isLoading && <ThemedActivityIndicator size="small" />}
      {isNumberApart && (
        <ThemedText variant="caption" maxFontSizeMultiplier={1} style={[size, numberColor]}>
          {index + 1}
        </ThemedText>
      )}
      <ThemedText
        variant="caption"
        numberOfLines={1}
        maxFontSizeMultiplier={1}
        style={[size, turns, isSelf && themed.ownName]}
      >
        {isNumbered ? (
          strings.formatString(strings.lobby_chat_drafting_player_numbered, index + 1)
        ) : isNumberApart ? (
          name
        ) : (
          <>
            <ThemedText variant="span" maxFontSizeMultiplier={1} style={numberColor}>
              {index + 1}
            </ThemedText>{' '}
            {name}
          </>
        )}
      </ThemedText>
    </>
  )
  // Without pointer events the strip leaves a tap to whatever lies beneath it.
  if (!isLarge || !isWeb()) return <View style={[strip, styles.quiet]}>{label}</View>
  const open = async () => {
    setIsLoading(true)
    // A failed request is swallowed here, so the next line still runs and the spinner does not
    // turn for good.
    await dispatch(showProfileFromSeat(id!)).catch(() => {})
    setIsLoading(false)
  }
  return (
    <Touchable
      style={strip}
      onPress={open}
      // The list of players leads there too, without a stop at every seat.
      tabIndex={-1}
      accessibilityLabel={
        isNumbered ? undefined : strings.formatString(strings.friends_profile_of, `${index + 1} ${name}`)
      }
    >
      {label}
    </Touchable>
  )
}
/**
 * At 18% the strip fills what the background and the figure leave free. `minHeight` takes over on
 * seats lower than about 72, where 18% would be less than 13, and the strip then reaches up over
 * their lower edge.
 */
const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: '18%',
    minHeight: 13,
    paddingHorizontal: 1,
    flexDirection: 'row',
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
  },
  quiet: {pointerEvents: 'none'},
})
/**
 * Used for the strip and for the letters, so that ground and text change colour over the same time
 * when a seat becomes the own one.
 */
const turns = webStyle({transitionProperty: 'background-color, color', transitionDuration: '900ms'})
/**
 * The own seat is inverted: its ground takes the text colour and its letters take the card colour.
 */
const useStyles = themedStyles(({look}) => ({
  strip: {backgroundColor: look.card, ...turns},
  ownStrip: {backgroundColor: look.text},
  ownName: {color: look.card},
  number: {color: look.muted},
}))
