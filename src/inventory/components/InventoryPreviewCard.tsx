/** How the preview pane shows a kind that is not worn on the avatar. */
import type {ReactNode} from 'react'
import {ScrollView, StyleSheet, View} from 'react-native'
import {STAGE_BUTTON_SIZE} from '~/inventory/components/StageButton'
import {Card} from '~/ui/layout/Card'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

export const usePreviewPictureSize = () => (useIsLargeWindow() ? 160 : 84)

interface InventoryPreviewCardProps {
  /** Leaves room at the end for the kind's tools. */
  besideTools?: boolean
  footer?: ReactNode
  children: ReactNode
}

export const InventoryPreviewCard = ({besideTools, footer, children}: InventoryPreviewCardProps) => (
  <ScrollView style={StyleSheet.absoluteFill} contentContainerStyle={[styles.place, besideTools && styles.besideTools]}>
    <Card style={styles.card}>
      <View style={styles.row}>{children}</View>
      {footer}
    </Card>
  </ScrollView>
)

export const PreviewCardText = ({title, text, children}: {title?: string; text?: string; children?: ReactNode}) => (
  <View style={styles.column}>
    {!!title && <ThemedText variant="heading">{title}</ThemedText>}
    {!!text && <ThemedText variant="small">{text}</ThemedText>}
    {children}
  </View>
)

export const PreviewButtons = ({children}: {children: ReactNode}) => <View style={styles.buttons}>{children}</View>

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
  buttons: {flexDirection: 'row', flexWrap: 'wrap', gap: 6, maxWidth: '100%'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 14},
  column: {flex: 1, alignItems: 'flex-start', gap: 8},
})
