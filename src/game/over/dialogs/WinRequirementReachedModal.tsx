/*
 * Shows the congratulation for game modes that a win has unlocked. The dialog's data lists the
 * categories, and the active modes supply a name and a banner for them. Without that list nothing
 * is drawn. A ranked unlock takes precedence for the header, then comes the banner of the last
 * category listed, and otherwise there is no header.
 */
import {Fragment} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {activeGameModes} from '~/play/state/modes'
import {MODAL_WIN_REQUIREMENT_REACHED} from '~/game/over/dialogIds'
import type {ActiveGameMode} from '~/play/records/activeGameModes'
import {GameModeCategory} from '~/play/records/gameModes'
import {RankedBanner} from '~/ranked/components/season'
import {Dialog} from '~/ui/dialog/Dialog'
import {colors} from '~/ui/palette'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {useDialogData} from '~/ui/dialog/context'

const {RANKED, categoryNameMap} = GameModeCategory
/**
 * Falls back in steps: the active mode's own name, then the translated name of the category, then
 * the raw category, so a category unknown to both sources still gets a line.
 */
const nameOf = (category: string, mode: ActiveGameMode | undefined) => {
  const key = categoryNameMap[category]
  return mode?.gameModeName ?? (key ? strings[key] : category)
}

/** The win that has just been won opens these kinds of games. */
export function WinRequirementReachedModal() {
  const {gameModes} = useDialogData(MODAL_WIN_REQUIREMENT_REACHED)
  const modes = useQuery(activeGameModes)
  if (!gameModes) return null
  // An empty list gives undefined here, which the next line turns into no image.
  const lastCategory = gameModes.at(-1)
  const image = lastCategory && modes[lastCategory]?.bannerImageBaseName
  return (
    <Dialog
      title={strings.common_congratulations}
      positiveBtnText={strings.common_ok}
      header={
        gameModes.includes(RANKED) ? (
          <RankedBanner isFlush />
        ) : image ? (
          <PromotionImage imageName={image} imagePrimaryColor={colors.gray} />
        ) : undefined
      }
    >
      <ThemedText style={styles.text}>{strings.game_mode_win_requirements_reached}</ThemedText>
      {gameModes.map((category, at) => (
        <Fragment key={category}>
          {at > 0 && <ThemedText style={styles.text}>&</ThemedText>}
          <ThemedText variant="heading" style={styles.text}>
            {nameOf(category, modes[category])}
          </ThemedText>
        </Fragment>
      ))}
    </Dialog>
  )
}

const styles = StyleSheet.create({
  text: {textAlign: 'center', marginVertical: 3},
})
