/** How the preview pane shows a kind that is not worn on the avatar. */
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {STAGE_BUTTON_SIZE} from '~/inventory/components/StageButton'
import {Card} from '~/ui/layout/Card'
import {useIsLargeWindow, useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/**
 * Gives 190 in a large window, 56 in a narrow one and 84 in between. Large is tested first, so it
 * would win if both held.
 */
export function usePreviewPictureSize() {
  const isLarge = useIsLargeWindow()
  const isNarrow = useIsNarrowWindow()
  if (isLarge) return 190
  return isNarrow ? 56 : 84
}

interface InventoryPreviewCardProps {
  /** Leaves room at the end for the kind's tools. */
  besideTools?: boolean
  /**
   * Stands below the picture and words, inside the same card.
   */
  footer?: ReactNode
  children: ReactNode
}

/** The picture stands beside the words; in a wide window's tall pane, above them. */
export function InventoryPreviewCard({besideTools, footer, children}: InventoryPreviewCardProps) {
  // Room for the tools is kept only outside large windows; there the card is centred and takes 72%
  // of the width, up to 380, so the extra padding is left out.
  const isLarge = useIsLargeWindow()
  return (
    <ScrollView
      style={StyleSheet.absoluteFill}
      contentContainerStyle={[styles.place, besideTools && !isLarge && styles.besideTools]}
    >
      <Card style={[styles.card, isLarge && styles.uprightCard]}>
        <View style={isLarge ? styles.upright : styles.row}>{children}</View>
        {footer}
      </Card>
    </ScrollView>
  )
}

/**
 * An empty title or text is left out like a missing one. The double negation matters: a bare empty
 * string would itself become a child of the View, where React Native expects text only inside a
 * text component.
 */
export function PreviewCardText({title, text, children}: {title?: string; text?: string; children?: ReactNode}) {
  const isLarge = useIsLargeWindow()
  return (
    <View style={isLarge ? styles.upright : styles.column}>
      {!!title && (
        <ThemedText variant={isLarge ? 'title' : 'heading'} style={isLarge && styles.centred}>
          {title}
        </ThemedText>
      )}
      {!!text && (
        <ThemedText variant={isLarge ? 'body' : 'small'} style={isLarge && styles.centred}>
          {text}
        </ThemedText>
      )}
      {children}
    </View>
  )
}

/**
 * Buttons that do not fit go on to a further line, centred in a large window to match the words
 * above them.
 */
export function PreviewButtons({children}: {children: ReactNode}) {
  return <View style={[styles.buttons, useIsLargeWindow() && styles.centredButtons]}>{children}</View>
}

/**
 * The content grows to at least the pane's height, so a short card sits in the middle while a
 * taller one scrolls. `besideTools` must follow `place`, whose end padding it replaces.
 */
const styles = StyleSheet.create({
  place: {
    flexGrow: 1,
    justifyContent: 'center',
    paddingVertical: 8,
    paddingStart: 16,
    paddingEnd: 16,
  },
  besideTools: {paddingEnd: STAGE_BUTTON_SIZE + 20},
  card: {gap: 10},
  uprightCard: {alignSelf: 'center', alignItems: 'center', gap: 14, width: '72%', maxWidth: 380, padding: 24},
  upright: {alignSelf: 'stretch', alignItems: 'center', gap: 10},
  centred: {textAlign: 'center'},
  centredButtons: {justifyContent: 'center'},
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, maxWidth: '100%'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 14},
  column: {flex: 1, alignItems: 'flex-start', gap: 8},
})
