/*
 * Gives the ability dialogs a common frame: a banner with the ability's picture above an ordinary
 * Dialog. Callers pass the usual dialog props, which go through unchanged unless the ability is
 * disabled.
 */
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

interface AbilityDialogProps extends DialogProps {
  readonly picture: PictureName
  /** The game has switched the ability off: a warning and "OK" replace the contents and the buttons. */
  readonly isDisabled?: boolean
}

/**
 * The rest pattern keeps picture and isDisabled out of the props that reach Dialog.
 */
export function AbilityDialog({picture, isDisabled, children, ...dialog}: AbilityDialogProps) {
  const header = (
    <View style={styles.banner}>
      <BackgroundTile />
      <View>
        <Picture name={picture} size={64} />
      </View>
    </View>
  )
  // Only title and msg are passed on. Spreading the rest here would bring back the buttons and
  // handlers of an ability that cannot be used.
  if (isDisabled)
    return (
      <Dialog header={header} title={dialog.title} msg={dialog.msg} positiveBtnText={strings.common_ok}>
        <Warning text={strings.role_cards_ability_disabled} />
      </Dialog>
    )
  return (
    <Dialog header={header} {...dialog}>
      {children}
    </Dialog>
  )
}

/**
 * The role alert lets screen readers announce the text when it appears.
 */
export function Warning({text}: {readonly text: string}) {
  const {look} = useTheme()
  return (
    <ThemedText variant="heading" role="alert" style={[styles.warning, {color: look.danger}]}>
      {text}
    </ThemedText>
  )
}

const styles = StyleSheet.create({
  banner: {height: 88, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  warning: {marginTop: 12, textAlign: 'center'},
})
