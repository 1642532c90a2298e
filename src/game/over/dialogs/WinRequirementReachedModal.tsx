import {Fragment} from 'react'
import {StyleSheet} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {modeSelectors} from '~/play/state/modes'
import {playerSelectors} from '~/core/state/ownPlayer'
import {MODAL_WIN_REQUIREMENT_REACHED} from '~/game/over/dialogIds'
import {PlatformServices} from '~/platform/current'
import type {ActiveGameMode} from '~/play/records/activeGameModes'
import {GameModeCategory, type CategoryBanner} from '~/play/records/gameModes'
import {Dialog} from '~/ui/dialog/Dialog'
import {AspectView} from '~/ui/pictures/images'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import {ThemedText} from '~/ui/Text'
import {useDialogData} from '~/ui/dialog/context'

const {categoryBannerMap, categoryNameMap} = GameModeCategory
const nameOf = (category: string, mode: ActiveGameMode | undefined) => {
  const key = categoryNameMap[category]
  return mode?.gameModeName ?? (key ? strings[key] : category)
}

/** The win that has just been won opens these kinds of games. */
export function WinRequirementReachedModal() {
  const {gameModes} = useDialogData(MODAL_WIN_REQUIREMENT_REACHED)
  const modes = useQuery(modeSelectors.activeGameModes)
  const gender = useQuery(playerSelectors.gender)
  if (!gameModes) return null
  const banner = gameModes.map(category => categoryBannerMap[category]).findLast(found => found)
  const image = gameModes
    .filter(category => !categoryBannerMap[category])
    .map(category => modes[category]?.bannerImageBaseName)
    .at(-1)
  return (
    <Dialog
      title={strings.common_congratulations}
      positiveBtnText={strings.common_ok}
      handleNegativeOnBackgroundTouch
      header={
        banner ? (
          <Banner banner={banner} gender={gender} />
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

const Banner = ({
  banner: {bannerImage, bannerImageFemale, bannerImageMale, aspectRatio, imageExtension = 'png'},
  gender,
}: {
  readonly banner: CategoryBanner
  readonly gender: string | undefined
}) => (
  <AspectView aspectRatio={aspectRatio} style={styles.banner}>
    <Picture
      source={PlatformServices.createImageSource(
        bannerImage ?? (gender === 'FEMALE' ? bannerImageFemale : bannerImageMale) ?? '',
        imageExtension,
      )}
      resizeMode="cover"
      style={styles.picture}
    />
  </AspectView>
)
const styles = StyleSheet.create({
  text: {textAlign: 'center', marginVertical: 3},
  banner: {width: '100%'},
  picture: {width: '100%', height: '100%'},
})
