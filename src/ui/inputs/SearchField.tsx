import {useRef} from 'react'
import type {TextInput} from 'react-native'
import {strings} from '~/base/texts/strings'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {TextField, type TextFieldProps} from '~/ui/inputs/Fields'
import {EmptyState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'

interface SearchFieldProps extends Omit<TextFieldProps, 'icon' | 'right' | 'onSubmitEditing' | 'ref'> {
  value: string
  onChangeText: (text: string) => void
  /** The enter key, with the trimmed text. */
  onSubmit?: (term: string) => void
  isSearching?: boolean
}

export function SearchField({onSubmit, isSearching, placeholder, ...field}: SearchFieldProps) {
  const input = useRef<TextInput>(null)
  const clear = () => {
    field.onChangeText('')
    input.current?.focus()
  }
  return (
    <TextField
      ref={input}
      icon="search"
      placeholder={placeholder ?? strings.common_search}
      enterKeyHint="search"
      autoCapitalize="none"
      autoCorrect={false}
      submitBehavior="submit"
      onSubmitEditing={() => onSubmit?.(field.value.trim())}
      right={
        <>
          {isSearching && <ThemedActivityIndicator accent />}
          {!!field.value && (
            <ThemedIcon name="times" size={18} disabled onPress={clear} accessibilityLabel={strings.search_clear} />
          )}
        </>
      }
      {...field}
    />
  )
}

/** In place of the results. */
export const NoResults = ({term, text}: {term: string; text?: string}) => (
  <EmptyState
    role="status"
    picture="state_no_results"
    title={term.trim() && strings.formatString(strings.search_no_results, term.trim())}
    text={text ?? strings.search_no_results_advice}
  />
)

const fold = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    // Turkish has a small i without a dot, whose capital is the I of all others.
    .replaceAll('ı', 'i')

/** Whether one of the texts contains the term, whatever its case and accents. An empty term matches everything. */
export const matchesSearch = (term: string, ...texts: readonly (string | undefined)[]) =>
  texts.some(text => fold(text ?? '').includes(fold(term.trim())))
