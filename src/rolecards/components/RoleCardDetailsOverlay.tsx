/*
 * Shows one card in a full-screen layer over everything else, zooming in while it turns from its
 * picture to its full description. The back action, a tap beside the card and the close icon all
 * dispatch the same hide action. The layer also watches the front screen and hides itself when
 * that changes, since it is drawn apart from the screens.
 */
import {useEffect, useState} from 'react'
import {ScrollView, StatusBar, StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {frontScreen} from '~/base/routes'
import {strings} from '~/base/texts/strings'
import {AnimatedRoleCard} from '~/rolecards/components/AnimatedRoleCard'
import {cardLabel, RoleCardPreview} from '~/rolecards/components/RoleCardPreview'
import {RoleCardView, useCardViewWidth} from '~/rolecards/components/RoleCardView'
import type {OwnedRoleCard} from '~/rolecards/records/card'
import {ownRoleCardsById} from '~/rolecards/state/collection'
import {hideCardDetails} from '~/rolecards/state/keys'
import {Motion} from '~/ui/animation/Motion'
import {Touchable} from '~/ui/buttons/Touchable'
import {Foreground} from '~/ui/dialog/Foreground'
import {useInsets} from '~/ui/layout/safeArea'
import {useIsLargeWindow} from '~/ui/layout/window'
import {Icon} from '~/ui/pictures/Icon'

const MARGIN = 20

/** Above every dialog: the card grows, and turns over to show what it does. It does not cover the next screen. */
export function RoleCardDetailsOverlay({roleCard}: {roleCard: OwnedRoleCard}) {
  const dispatch = useDispatch()
  // Looked up by id in the own collection, so another player's card shows plain role icons on its
  // front.
  const isOwnCard = useQuery(state => ownRoleCardsById(state).has(roleCard.id))
  const maxWidth = useCardViewWidth()
  const isLarge = useIsLargeWindow()
  const {top, bottom} = useInsets()
  const close = () => dispatch(hideCardDetails())
  const screen = useQuery(state => frontScreen(state)?.key)
  // `useState` keeps the key from the first render and never updates it, so later renders can
  // compare the current screen with the one the card was opened on.
  const [openedOn] = useState(screen)
  const isLeft = screen !== openedOn
  // Dispatching has to wait for an effect, because changing the store while rendering is not
  // allowed. The flag as a dependency makes this run when the screen changes, not on every render.
  useEffect(() => {
    if (isLeft) dispatch(hideCardDetails())
  }, [dispatch, isLeft])
  // The backdrop comes before the card, so the card lies above it and takes its own taps. It sits
  // inside the scrolled content, which grows to at least the height of the view, so the space
  // around the card closes the layer even when the content is long. It is hidden from screen
  // readers, which have the labelled close icon.
  return (
    <Foreground
      role="dialog"
      aria-label={cardLabel(roleCard)}
      testID="role-card-details"
      onBack={close}
      style={styles.layer}
    >
      <StatusBar barStyle="light-content" />
      <ScrollView contentContainerStyle={[styles.content, {paddingTop: top + MARGIN, paddingBottom: bottom + MARGIN}]}>
        <Touchable aria-hidden focusable={false} role="none" onPress={close} style={styles.backdrop} />
        <Motion name="zoomIn" duration={350} style={[styles.card, {maxWidth}]}>
          <AnimatedRoleCard
            duration={800}
            front={<RoleCardPreview roleCard={roleCard} width={280} hideOwnRoleIcon={!isOwnCard} hideEquippedBanner />}
            back={<RoleCardView roleCard={roleCard} />}
          />
          <View style={[styles.close, isLarge && styles.closeInside]}>
            <Icon name="times" size={26} color="white" accessibilityLabel={strings.glyph_times} onPress={close} />
          </View>
        </Motion>
      </ScrollView>
    </Foreground>
  )
}

/**
 * `closeInside` is merged over `close`, so it must reset `left` to `auto`; otherwise both sides
 * would be set and the box would stretch between them.
 */
const styles = StyleSheet.create({
  layer: {position: 'absolute', inset: 0, zIndex: 60, backgroundColor: '#0b0c22c8'},
  content: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 8},
  backdrop: {position: 'absolute', inset: 0},
  card: {width: '100%'},
  close: {position: 'absolute', top: 14, left: 8},
  /** On a phone the card's picture is there. */
  closeInside: {top: 66, left: 'auto', right: 16},
})
