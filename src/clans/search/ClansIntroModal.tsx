/*
 * Introduces clans in a dialog with a picture on top; confirming it pushes the clan screen.
 */
import {StyleSheet, View} from 'react-native'
import {NavigationService} from '~/base/navigation'
import {SCREEN_CLANS} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {Dialog} from '~/ui/dialog/Dialog'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'

export const ClansIntroModal = () => (
  <Dialog
    staysOpenOnTouchBeside
    header={
      <View style={styles.frame}>
        <Picture name="clans_promotion" resizeMode="cover" style={styles.picture} />
      </View>
    }
    maxWidth={440}
    title={strings.clans_info_title}
    msg={strings.clans_info_msg}
    positiveBtnText={strings.common_ok}
    handlePositive={() => NavigationService.push(SCREEN_CLANS)}
  />
)

/**
 * The fixed ratio reserves the height before the picture has loaded: a frame 440 wide is about 276
 * high, with the night colour behind it.
 */
const styles = StyleSheet.create({
  frame: {width: '100%', aspectRatio: 349 / 219, backgroundColor: colors.night},
  picture: {width: '100%', height: '100%'},
})
