/*
 * Shows a player's backup codes with the advice that goes with them, and one more sentence when
 * `areFirst` is set. The codes run down the columns in their given order and can be selected for
 * copying. Each is filled up with zeros to six characters, so 1234 appears as 001234.
 */
import {Platform, View} from 'react-native'
import {sentences} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** In three columns, or two where three do not fit; what cannot be shared evenly stands in the last one. */
export function BackupCodes({codes, areFirst}: {codes: readonly string[]; areFirst: boolean}) {
  const styles = useStyles()
  const count = useIsNarrowWindow() ? 2 : 3
  // Ten codes in three columns give 3 each, so the slices are 0 to 3, 3 to 6 and 6 to the end: 3,
  // 3 and 4 codes. With fewer codes than columns this is 0, and all stand in the last column.
  const each = Math.floor(codes.length / count)
  const columns = Array.from({length: count}, (_, at) =>
    codes.slice(at * each, at < count - 1 ? (at + 1) * each : undefined),
  )
  return (
    <View style={styles.all}>
      {areFirst && <ThemedText>{strings.auth_2fa_verification_success_1}</ThemedText>}
      <ThemedText>
        {sentences(strings.auth_2fa_verification_success_2, strings.auth_2fa_verification_success_3)}
      </ThemedText>
      <View style={styles.codes} testID="backup-codes">
        {columns.map((column, at) => (
          <View key={at}>
            {column.map(code => (
              <ThemedText key={code} selectable style={styles.code}>
                {code.padStart(6, '0')}
              </ThemedText>
            ))}
          </View>
        ))}
      </View>
    </View>
  )
}
const useStyles = themedStyles(({look}) => ({
  all: {gap: 12},
  codes: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    paddingVertical: 10,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  code: {fontFamily: Platform.OS === 'ios' ? 'Menlo' : 'monospace', fontWeight: '800', fontSize: 15, lineHeight: 28},
}))
