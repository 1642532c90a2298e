/*
 * Presents the data of a two-step setup in one of two forms, and a line of text below switches
 * between them. Everything shown comes from the setup passed in, so switching back and forth
 * requests nothing and keeps the same key. The manual form is made of rows that can offer a copy
 * button.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import type {Setup2FAInfo} from '~/auth/records/account'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'

/** For the authenticator app: a picture to scan, or a key to type. */
export function TwoFactorSetup({setup: {qrCodeUrl, accountName, secret}}: {setup: Setup2FAInfo}) {
  // Starts with the picture; the manual rows, the key among them, are not rendered until asked
  // for.
  const [manual, setManual] = useState(false)
  return (
    <View style={styles.all}>
      <ThemedText>{strings.auth_2fa_setup_1}</ThemedText>
      {!manual && (
        <View style={styles.code}>
          <Picture source={{uri: qrCodeUrl}} alt={strings.auth_2fa_setup_1} style={styles.picture} />
        </View>
      )}
      {manual && (
        <>
          <Section title={strings.auth_2fa_manual_account_name} text={accountName} canCopy />
          <Section title={strings.auth_2fa_manual_key} text={secret} canCopy />
          <Section title={strings.auth_2fa_manual_type_of_key} text={strings.auth_2fa_manual_type_of_key_time_based} />
        </>
      )}
      <Touchable onPress={() => setManual(!manual)} style={styles.other}>
        <ThemedText accent style={styles.help}>
          {manual ? strings.auth_2fa_setup_help_manual : strings.auth_2fa_setup_help_scan}
        </ThemedText>
      </Touchable>
    </View>
  )
}

/**
 * Without canCopy the row has no icon, as for the type of key, which is only read. The copy label
 * includes the row's title, so that a screen reader can tell the account name's button from the
 * key's.
 */
const Section = ({title, text, canCopy}: {title: string; text: string; canCopy?: boolean}) => (
  <View style={styles.section}>
    <View style={styles.words}>
      <ThemedText style={styles.bold}>{title}</ThemedText>
      <ThemedText selectable>{text}</ThemedText>
    </View>
    {canCopy && (
      <ThemedIcon
        name="copy"
        size={20}
        onPress={() => void device.copy(text)}
        accessibilityLabel={labelled(strings.glyph_copy, title)}
      />
    )}
  </View>
)

/**
 * The code's backdrop is a fixed light colour whatever the theme, with 8 of padding as a margin
 * around the picture.
 */
const styles = StyleSheet.create({
  all: {gap: 12},
  code: {width: '70%', aspectRatio: 1, alignSelf: 'center', padding: 8, borderRadius: 12, backgroundColor: '#f1f1f1'},
  picture: {width: '100%', height: '100%'},
  section: {flexDirection: 'row', alignItems: 'center', gap: 12},
  words: {flex: 1, gap: 2},
  bold: {fontWeight: '800'},
  other: {minHeight: 40, alignItems: 'center', justifyContent: 'center'},
  help: {fontStyle: 'italic', textAlign: 'center'},
})
