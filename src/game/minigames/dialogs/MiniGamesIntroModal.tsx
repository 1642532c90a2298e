/*
 * Introduces the mini games: a title, an introductory text and one row with picture, name and
 * description per offered type. The types come from the store through offeredTypes, their pictures
 * and text keys from miniGameTypeInfo, so an offered type needs an entry there or the
 * destructuring below throws. The dialog records nothing itself; MiniGamesModal marks the intro as
 * visited when it shows it.
 */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {miniGameTypeInfo, offeredTypes} from '~/game/minigames/typeInfo'
import {useShape} from '~/game/screen/layouts/shape'
import {Dialog} from '~/ui/dialog/Dialog'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export function MiniGamesIntroModal() {
  const styles = useStyles()
  const types = useQuery(offeredTypes)
  // Sideways drops the promotion picture, which at full width is almost half as high as it is wide
  // (336 / 697 is about 0.48).
  const isSideways = useShape() === 'sideways'
  return (
    <Dialog positiveBtnText={strings.common_ok}>
      <View style={styles.body}>
        {!isSideways && (
          <View style={styles.promotion}>
            <Picture name="mini_games_promotion" style={styles.picture} />
          </View>
        )}
        <ThemedText variant="title">{strings.mini_games_title}</ThemedText>
        <ThemedText>{strings.mini_games_intro}</ThemedText>
        {types.map(type => {
          // The two keys are looked up in strings while rendering, so the type info holds no
          // finished texts.
          const {img, titleKey, descriptionKey} = miniGameTypeInfo[type]
          return (
            <View key={type} style={styles.row}>
              <View style={styles.tile}>
                <Picture name={img} size={44} />
              </View>
              <View style={styles.words}>
                <ThemedText variant="heading">{strings[titleKey]}</ThemedText>
                <ThemedText variant="small" secondary>
                  {strings[descriptionKey]}
                </ThemedText>
              </View>
            </View>
          )
        })}
      </View>
    </Dialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  body: {gap: 10},
  promotion: {
    width: '100%',
    aspectRatio: 697 / 336,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: colors.night,
  },
  picture: {width: '100%', height: '100%'},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  tile: {padding: 6, borderRadius: 12, backgroundColor: look.well},
  words: {flex: 1},
}))
