import {StyleSheet, View} from 'react-native'
import {modalActionCreators} from '~/base/modals'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {introSelectors} from '~/intros/state'
import {PlatformServices} from '~/platform/current'
import {Motion} from '~/ui/Motion'
import {Picture} from '~/ui/Picture'
import {TouchableHighlightWithSound} from '~/ui/Pressable'
import type {PictureName} from '~assets/out/pictures'

interface GridIconCommonProps {
  readonly imgSrc: PictureName
  /** What a tap does, in place of the explanation. */
  readonly onPress?: () => unknown
  readonly hintTitle?: string
  readonly hintMsg?: string
  readonly hintImage?: PictureName
  /** Once the player has switched this hint off, a tap on the icon is a tap on the seat. */
  readonly gameGridHintId?: string
  readonly alwaysClickable?: boolean
}
/** A mark in a seat's column of icons. It explains itself for as long as the player wants that. */
export function GridIconCommon({imgSrc, onPress, hintTitle, hintMsg, hintImage = imgSrc, gameGridHintId, alwaysClickable = false}: GridIconCommonProps) {
  const dispatch = useDispatch(), hints = useQuery(introSelectors.gameGridHints)
  const explain = hintTitle && hintMsg ? () => dispatch(modalActionCreators.showAlert({
    title: hintTitle, msg: hintMsg, positiveBtnText: strings.common_ok, handleNegativeOnBackgroundTouch: true,
    hintImage: PlatformServices.createImageSource(hintImage, 'png'), ...gameGridHintId && {hintId: gameGridHintId},
  })) : undefined
  const tap = onPress ?? explain, responds = tap && (alwaysClickable || !gameGridHintId || hints.includes(gameGridHintId))
  const icon = <Motion name="popIn" duration={1000}><Picture name={imgSrc} alt={hintTitle} style={styles.picture} /></Motion>
  return responds
    ? <TouchableHighlightWithSound style={styles.icon} onPress={tap} accessibilityLabel={hintTitle}>{icon}</TouchableHighlightWithSound>
    : <View style={[styles.icon, styles.quiet]}>{icon}</View>
}

const styles = StyleSheet.create({
  icon: {width: '100%', aspectRatio: 1, marginTop: 2},
  quiet: {pointerEvents: 'none'},
  picture: {width: '100%', height: '100%'},
})
