import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {inventorySelectors} from '~/core/state/inventory'
import {roseOperations} from '~/game/operations/roses'
import {KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT, KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID} from '~/game/state/roses'
import {MainButton} from '~/ui/MainButton'
import {Motion} from '~/ui/Motion'
import {Picture} from '~/ui/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** Above the buttons while a rose waits for its player. */
export function ChoosingRose() {
  const dispatch = useDispatch(), themed = useStyles(), isChoosing = useQuery(KEY_SELECT_PLAYER_FOR_ROSE_PACKAGE_ID) !== undefined
  const amount = useQuery(KEY_SELECT_PLAYER_FOR_ROSE_AMOUNT) ?? 1, skin = useQuery(inventorySelectors.equippedRoseSkinOrDefault)
  if (!isChoosing) return null
  return (
    <View style={styles.place}>
      <Motion name="fadeInUp" duration={200} style={[styles.card, themed.card]} aria-live="polite" testID="choosing-rose">
        <Motion name="swing" duration={1800} repeat={Infinity}><Picture source={skin.imageSourceSingle} size={36} /></Motion>
        <ThemedText variant="heading" style={styles.text}>{amount > 1 ? strings.formatString(strings.roses_pick_several, amount) : strings.roses_pick_one}</ThemedText>
        <MainButton medium noBorder title={strings.common_cancel} onPress={() => dispatch(roseOperations.setSelectRoseForPlayerPackageId())} />
      </Motion>
    </View>
  )
}
const styles = StyleSheet.create({
  place: {height: 0, zIndex: 20, justifyContent: 'flex-end', alignItems: 'center', paddingHorizontal: 12},
  card: {flexDirection: 'row', alignItems: 'center', gap: 10, width: '100%', maxWidth: 420, borderRadius: 18, paddingLeft: 14, paddingRight: 6, paddingVertical: 6, marginBottom: 6},
  text: {flex: 1},
})
const useStyles = themedStyles(({look, gameColors}) => ({card: {backgroundColor: look.card, borderWidth: 2, borderColor: gameColors.accent, boxShadow: '0px 6px 18px #00000040'}}))
