import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {strings} from '~/base/texts/strings'
import {MAX_TEXT_LENGTH} from '~/profile/records/profile'
import {MainButton} from '~/ui/buttons/MainButton'
import {TextField} from '~/ui/inputs/Fields'

interface ProfileTextEditorProps {
  label: string
  initialValue: string | undefined
  placeholder?: string
  /** Resolves to whether the text was saved. Without it there are no buttons, and the owner saves. */
  handleSave?: (text: string) => Promise<boolean>
  onTextChange?: (text: string) => void
}

/** A short text that is edited in place. A text that could not be saved stays. */
export function ProfileTextEditor({
  label,
  initialValue,
  placeholder,
  handleSave,
  onTextChange,
}: ProfileTextEditorProps) {
  const [typed, setTyped] = useState<string>()
  const save = async (text: string) => {
    // What was typed during the save is still to be saved.
    if (await handleSave?.(text)) setTyped(current => (current === text ? undefined : current))
  }
  return (
    <View style={styles.editor}>
      <TextField
        multiline
        accessibilityLabel={label}
        value={typed ?? initialValue ?? ''}
        placeholder={placeholder ?? strings.common_insert_text}
        maxLength={MAX_TEXT_LENGTH}
        spellCheck={false}
        autoCorrect
        autoCapitalize="sentences"
        onChangeText={text => {
          setTyped(text)
          onTextChange?.(text)
        }}
        style={styles.input}
      />
      {typed !== undefined && handleSave && (
        <View style={styles.buttons}>
          <MainButton medium title={strings.common_cancel} onPress={() => setTyped(undefined)} />
          <MainButton medium isFilled title={strings.common_save} onPress={() => save(typed)} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  editor: {gap: 8},
  input: {height: 58, fontSize: 14, fontStyle: 'italic'},
  buttons: {flexDirection: 'row', justifyContent: 'flex-end', gap: 8},
})
