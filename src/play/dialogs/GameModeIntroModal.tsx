/*
 * Explains a game mode before it is played, with its banner, descriptions and end time, and leaves
 * the start to the callback in the dialog's data. A mode without banner or description draws
 * nothing: an effect closes the dialog and plays straight away.
 */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {paragraphs} from '~/base/texts/formats'
import {strings, textOf} from '~/base/texts/strings'
import {MODAL_GAME_MODE_INTO} from '~/play/dialogIds'
import {GameModeCategory} from '~/play/records/gameModes'
import {useBannerStyle} from '~/ui/dialog/banner'
import {Dialog} from '~/ui/dialog/Dialog'
import {colors} from '~/ui/palette'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {TimerView} from '~/ui/indicators/TimerView'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'

/** What a kind of game is about. One that has nothing to say begins at once. */
export function GameModeIntroModal() {
  const data = useDialogData(MODAL_GAME_MODE_INTO)
  const close = useCloseDialog()
  const bannerStyle = useBannerStyle()
  const {activeGameMode: mode, handleClickPlay: play} = data
  // A name or an end time alone does not count, so a mode that has just those is played without a
  // dialog.
  const saysSomething = !!(mode?.bannerImageBaseName || mode?.description1 || mode?.description2)
  const begun = useRef<typeof data>(undefined)
  // Without a dependency list this runs after each render, so `begun` remembers the data object
  // already handled and `play` runs once for it. Another data object begins anew.
  useEffect(() => {
    if (!mode || saysSomething || begun.current === data) return
    begun.current = data
    close()
    play()
  })
  if (!mode || !saysSomething) return null
  const {bannerImageBaseName: banner} = mode
  return (
    <Dialog
      header={banner && <PromotionImage imageName={banner} imagePrimaryColor={colors.night} />}
      headerStyle={bannerStyle}
      hintImage={banner ? undefined : pictureSource('game_mode_intro')}
      title={mode.gameModeName ?? textOf(GameModeCategory.categoryNameMap[mode.id ?? ''] ?? '')}
      msg={paragraphs(mode.description1, mode.description2)}
      maxWidth={banner ? 600 : undefined}
      negativeBtnText={strings.common_cancel}
      positiveBtnText={strings.common_play}
      handlePositive={play}
    >
      {mode.endTime && (
        <View style={styles.timer}>
          <TimerView endDate={mode.endTime} fontSize={15} />
        </View>
      )}
    </Dialog>
  )
}
const styles = StyleSheet.create({timer: {alignItems: 'center', marginTop: 12}})
