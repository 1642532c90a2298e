import {useEffect, useRef} from 'react'
import {StyleSheet} from 'react-native'
import {strings, textOf} from '~/base/texts/strings'
import {MODAL_GAME_MODE_INTO} from '~/play/dialogIds'
import {GameModeCategory} from '~/play/records/gameModes'
import {isWeb} from '~/platform/checks'
import {Dialog} from '~/ui/dialog/Dialog'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {TimerView} from '~/ui/indicators/TimerView'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'

/** What a kind of game is about. One that has nothing to say begins at once. */
export function GameModeIntroModal() {
  const data = useDialogData(MODAL_GAME_MODE_INTO)
  const close = useCloseDialog()
  const {activeGameMode: mode, handleClickPlay: play} = data
  const saysSomething = !!(mode?.bannerImageBaseName || mode?.description1 || mode?.description2)
  const begun = useRef<typeof data>(undefined)
  useEffect(() => {
    if (!mode || saysSomething || begun.current === data) return
    begun.current = data
    close()
    play()
  })
  if (!mode || !saysSomething) return null
  const fontSize = isWeb() ? 17 : 14
  return (
    <Dialog
      header={
        mode.bannerImageBaseName && <PromotionImage imageName={mode.bannerImageBaseName} imagePrimaryColor="gray" />
      }
      maxWidth={isWeb() ? 800 : undefined}
      negativeBtnText={strings.common_cancel}
      positiveBtnText={strings.common_play}
      handlePositive={play}
      handleNegativeOnBackgroundTouch
    >
      <ThemedText variant="title" style={styles.title}>
        {mode.gameModeName ?? textOf(GameModeCategory.categoryNameMap[mode.id ?? ''] ?? '')}
      </ThemedText>
      {[mode.description1, mode.description2].map(
        (text, at) =>
          text && (
            <ThemedText key={at} style={[styles.text, {fontSize, lineHeight: fontSize * 1.45}]}>
              {text}
            </ThemedText>
          ),
      )}
      {mode.endTime && <TimerView endDate={mode.endTime} fontSize={fontSize} />}
    </Dialog>
  )
}
const styles = StyleSheet.create({title: {marginTop: 16, marginBottom: 16}, text: {marginBottom: 12}})
