/*
 * Offers the special modes as tiles to tick, and a field for a pinned message; both sections end
 * with the lock that leads to premium. Tiles are picked in two steps: the modes that the state
 * offers, less those that the present settings rule out. Taps go through `toggleMode` and text
 * through `setValues`, and the result comes back by way of `lobbyEditorGameSettings`.
 */
import {View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {Section, Wrap} from '~/customgames/components/pieces'
import {setValues, toggleMode} from '~/customgames/editor/operations'
import {isRuledOut, specialModes} from '~/customgames/editor/options'
import {PremiumLock} from '~/customgames/editor/PremiumLock'
import {lobbyEditorGameSettings} from '~/customgames/editor/state'
import {ownsCustomPremium} from '~/inventory/state/inventory'
import {featureFlag} from '~/settings/featureFlags/state'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {Touchable} from '~/ui/buttons/Touchable'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const MAX_PINNED_LENGTH = 160

export function GameModes() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const settings = useQuery(lobbyEditorGameSettings)
  // `filter` makes a new array each time, so the result is compared item by item with `sameItems`;
  // by identity, an unchanged list would look like a new one. A mode without `isOffered` is always
  // kept.
  const offered = useQuery(state => specialModes.filter(mode => mode.isOffered?.(state) ?? true), sameItems)
  const isPremium = useQuery(ownsCustomPremium)
  const hasOffer = !!useQuery(gemOfferByType('CUSTOM_GAMES_PREMIUM'))
  // Without premium and without an offer for it the tiles would lead nowhere. Owners keep the
  // section even when the offer is gone.
  if (!isPremium && !hasOffer) return null
  return (
    <Section title={strings.custom_games_game_modes}>
      <Wrap>
        {offered
          .filter(mode => !isRuledOut(settings, mode))
          .map(mode => {
            // Tiles can be pressed without premium too, but `toggleMode` then leaves the settings
            // alone and the tile stays as it was.
            const isOn = !!settings[mode.setting]
            return (
              <Touchable
                key={mode.setting}
                testID={mode.setting}
                role="checkbox"
                aria-checked={isOn}
                onPress={() => dispatch(toggleMode(mode))}
                style={[styles.tile, isOn && styles.on]}
              >
                {isOn && <ThemedIcon name="check-circle" size={16} accent containerStyle={styles.check} />}
                <View style={styles.name}>
                  <ThemedIcon name={mode.icon} size={22} accent />
                  <ThemedText style={styles.title}>{strings[mode.title]}</ThemedText>
                </View>
                <ThemedText variant="caption" secondary>
                  {mode.info && strings[mode.info]}
                </ThemedText>
              </Touchable>
            )
          })}
      </Wrap>
      <PremiumLock />
    </Section>
  )
}

/**
 * Owners of premium get the field, and the lock draws nothing for them; others see the title and
 * the lock. Each change of the text goes straight to the settings, so there is no draft to save or
 * lose.
 */
export function PinnedMessage() {
  const dispatch = useDispatch()
  const message = useQuery(state => lobbyEditorGameSettings(state).pinnedMessage)
  const isPremium = useQuery(ownsCustomPremium)
  if (!useQuery(featureFlag('customGamesPinnedMessageActive'))) return null
  return (
    <Section title={strings.custom_games_pinned_message}>
      {isPremium && (
        <TextField
          multiline
          accessibilityLabel={strings.custom_games_pinned_message}
          placeholder={strings.custom_games_pinned_message_info}
          maxLength={MAX_PINNED_LENGTH}
          value={message ?? ''}
          onChangeText={pinnedMessage => dispatch(setValues({pinnedMessage}))}
        />
      )}
      <PremiumLock />
    </Section>
  )
}

/**
 * A tile has its border of 2 from the start, only transparent. `on` changes just the colour, so a
 * tile keeps its size when it is ticked.
 */
const useStyles = themedStyles(({look}) => ({
  tile: {
    flexBasis: '45%',
    flexGrow: 1,
    gap: 4,
    paddingVertical: 8,
    paddingHorizontal: 6,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.well,
  },
  on: {borderColor: look.accent},
  /** On the corner: beside the title there is no room on small phones. */
  check: {position: 'absolute', top: -9, end: -7, borderRadius: 8, backgroundColor: look.card},
  name: {flexDirection: 'row', alignItems: 'center', gap: 4},
  title: {flex: 1, fontSize: 14, lineHeight: 18, fontWeight: '800'},
}))
