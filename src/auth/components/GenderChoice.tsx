/*
 * Offers three radio buttons, of which the one matching `gender` is checked, and a title that
 * opens an explanation when pressed. It keeps no state: a press goes to `onChange`, and the mark
 * moves only when the parent passes the new value back.
 */
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'

const genders = {MALE: 'MALE', FEMALE: 'FEMALE'} as const
/**
 * Taken from the keys of `genders`, so the type and the values cannot drift apart.
 */
export type GenderId = keyof typeof genders

/** Nothing stands for players who are neither. */
export function GenderChoice({
  gender,
  onChange,
}: {
  /**
   * Undefined checks the third option, so a form that starts without a value shows that one as
   * chosen; "not answered yet" cannot be told from it.
   */
  gender: GenderId | undefined
  onChange: (gender: GenderId | undefined) => void
}) {
  const dispatch = useDispatch()
  const explain = () =>
    dispatch(
      showAlert({
        title: strings.common_gender,
        msg: `${strings.gender_info_msg}\n\n${strings.gender_info_no_gender}`,
        positiveBtnText: strings.common_ok,
      }),
    )
  // In the order shown. The title serves as key below, since one id is undefined, so the three
  // titles must differ in every language.
  const options = [
    [genders.FEMALE, strings.common_female],
    [genders.MALE, strings.common_male],
    [undefined, strings.common_others],
  ] as const
  return (
    <View>
      <Touchable onPress={explain} style={styles.title}>
        <ThemedText variant="caption" secondary>
          {strings.common_gender}
        </ThemedText>
        <ThemedIcon name="question-circle" size={16} disabled />
      </Touchable>
      <View role="radiogroup" accessibilityLabel={strings.common_gender} style={styles.options}>
        {options.map(([id, title]) => (
          <ThemedCheckBox key={title} radio title={title} checked={gender === id} onPress={() => onChange(id)} />
        ))}
      </View>
    </View>
  )
}
const styles = StyleSheet.create({
  title: {flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 6, minHeight: 40},
  options: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 20},
})
