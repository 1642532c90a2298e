/*
 * Puts a touch area over each hot spot of a picture and hands the tapped spot's item set to the
 * caller, who also decides whether the pulsing eyes are visible.
 */
import {StyleSheet} from 'react-native'
import {strings} from '~/base/texts/strings'
import {spotPlace, type HotSpot} from '~/shop/offers/kind'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Icon} from '~/ui/pictures/Icon'
import {centred} from '~/ui/styleConstants'

interface PreviewOverlayProps {
  hotSpots: readonly HotSpot[]
  /** Only shows where the hot spots are: they take taps either way. */
  showPreview: boolean
  onPress: (itemSet: HotSpot['itemSet']) => void
}

/** Lies over an offer's picture. */
export function PreviewOverlay({hotSpots, showPreview, onPress}: PreviewOverlayProps) {
  // Returns the areas without a wrapper, so their percentages refer to the caller's view, which
  // must have the picture's size. Spots have no id, hence the index as key; the spoken label
  // counts from 1.
  return hotSpots.map((spot, index) => (
    <Touchable
      noSound
      key={index}
      accessibilityLabel={strings.formatString(strings.offer_preview_outfit, index + 1)}
      onPress={() => onPress(spot.itemSet)}
      style={[styles.spot, spotPlace(spot)]}
    >
      {showPreview && (
        <Motion name="pulse" duration={1000} repeat={Infinity} testID="preview-eye" style={styles.eye}>
          <Icon name="eye" size={26} color="white" />
        </Motion>
      )}
    </Touchable>
  ))
}

const styles = StyleSheet.create({
  spot: {...centred, position: 'absolute'},
  eye: {...centred, width: 40, height: 40, borderRadius: 20, backgroundColor: 'rgba(0, 0, 0, 0.51)'},
})
