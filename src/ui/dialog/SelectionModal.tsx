import {useState} from 'react'
import {View} from 'react-native'
import {strings} from '~/base/texts/strings'
import type {ImageSource} from '~/platform/services'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {matchesSearch, NoResults, SearchField} from '~/ui/inputs/SearchField'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useCloseDialog} from '~/ui/dialog/context'

export interface Selectable<V> {
  readonly name: string
  readonly value: V
  readonly key?: string
  readonly image?: ImageSource
  /** The present choice: it is framed and ticked. */
  readonly isChosen?: boolean
  /** Greyed, and cannot be chosen. */
  readonly deactivated?: boolean
  /** Looks like the others, but cannot be chosen. */
  readonly notSelectable?: boolean
}
interface SelectionModalProps<V, S extends Selectable<V>> extends Pick<
  DialogProps,
  'title' | 'positiveBtnText' | 'handlePositive' | 'negativeBtnText' | 'handleNegative' | 'staysOpenOnTouchBeside'
> {
  selectables: readonly S[]
  handleSelected: (value: V, name: string) => void
  boldText?: boolean
  /** Stays open after a choice. */
  doNotHideOnBtnTouch?: boolean
  searchable?: boolean
  /** What the search looks at; a choice without a text is always shown. */
  getElementSearchable?: (selectable: S) => string | undefined
}

const useStyles = themedStyles(({look}) => ({
  body: {gap: 10, paddingVertical: 14},
  tiles: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  tile: {
    flexGrow: 1,
    flexBasis: '45%',
    minWidth: 154,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 52,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.well,
  },
  chosen: {borderColor: look.accent},
  pressed: {backgroundColor: look.raised},
  bold: {fontWeight: '800'},
  name: {flex: 1, textAlign: 'left'},
}))

/** A list to choose one thing from, with a search where it is long. */
export function SelectionModal<V, S extends Selectable<V>>({
  selectables,
  handleSelected,
  boldText,
  doNotHideOnBtnTouch,
  searchable,
  getElementSearchable,
  ...dialog
}: SelectionModalProps<V, S>) {
  const styles = useStyles()
  const close = useCloseDialog()
  const [searchTerm, setSearchTerm] = useState('')
  const shown =
    searchable && getElementSearchable
      ? selectables.filter(selectable => {
          const text = getElementSearchable(selectable)
          return !text || matchesSearch(searchTerm, text)
        })
      : selectables

  const choose = (selectable: S) => {
    if (!doNotHideOnBtnTouch) close()
    handleSelected(selectable.value, selectable.name)
  }
  /** The enter key takes the only one left. */
  const submit = () => {
    const [only, ...others] = shown
    if (!only || others.length || !canBeChosen(only)) return
    setSearchTerm('')
    choose(only)
  }
  return (
    <Dialog {...dialog} showDivider>
      <View style={styles.body}>
        {searchable && <SearchField autoFocus value={searchTerm} onChangeText={setSearchTerm} onSubmit={submit} />}
        <View style={styles.tiles}>
          {shown.map(selectable => (
            <Touchable
              key={selectable.key ?? selectable.name}
              onPress={canBeChosen(selectable) ? () => choose(selectable) : undefined}
              aria-disabled={selectable.deactivated}
              aria-pressed={canBeChosen(selectable) ? selectable.isChosen : undefined}
              style={[styles.tile, selectable.isChosen && styles.chosen]}
              pressedStyle={styles.pressed}
            >
              {selectable.image && <Picture source={selectable.image} size={26} />}
              <ThemedText disabled={selectable.deactivated} style={[styles.name, boldText && styles.bold]}>
                {selectable.name}
              </ThemedText>
              {selectable.isChosen && <ThemedIcon name="check" size={14} accent />}
            </Touchable>
          ))}
        </View>
        {!shown.length && <NoResults term={searchTerm} text={strings.dialog_nothing_found} />}
      </View>
    </Dialog>
  )
}
const canBeChosen = ({deactivated, notSelectable}: Selectable<unknown>) => !deactivated && !notSelectable
