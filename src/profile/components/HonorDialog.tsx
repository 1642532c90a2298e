/*
 * Gives the honor dialogs a common title and picture, and places the caller's children above the
 * wrapping cells.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {KEY_HONOR_SEASON} from '~/profile/state/honor'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {PromotionImage} from '~/ui/pictures/PromotionImage'

/** The season's picture, or the honor medal, above a grid of rewards. */
export function HonorDialog({cells, children, ...dialog}: DialogProps & {cells?: ReactNode}) {
  // Undefined while no season is stored or when it names no picture, and the medal then takes
  // over. The caller's props are spread last in the dialog, so they override the title and both
  // pictures.
  const promotion = useQuery(KEY_HONOR_SEASON)?.promoImageName
  return (
    <Dialog
      title={strings.honor_common}
      header={promotion && <PromotionImage imageName={promotion} aspectRatio={1089 / 470} />}
      hintImage={!promotion && pictureSource('honor_icon_dashboard')}
      {...dialog}
    >
      {children}
      <View style={styles.cells}>{cells}</View>
    </Dialog>
  )
}

/**
 * Three cells of 84 with two gaps of 8 take 268.
 */
const styles = StyleSheet.create({
  cells: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, paddingTop: 14},
})
