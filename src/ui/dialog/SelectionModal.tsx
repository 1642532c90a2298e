/*
 * Lays the choices out as tiles in a dialog and hands the touched one's value and name to the
 * caller. It holds no selection of its own: frame and tick follow `isChosen`, so the caller has to
 * pass new selectables for another choice to show. Title, buttons and their handlers go through to
 * the dialog unchanged.
 */
import {View} from 'react-native'
import type {ImageSource} from '~/platform/services'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {Touchable} from '~/ui/buttons/Touchable'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useCloseDialog} from '~/ui/dialog/context'

export interface Selectable<V> {
  readonly name: string
  readonly value: V
  /**
   * Identifies the tile in the list, with the name as fallback, so selectables that share a name
   * each need their own.
   */
  readonly key?: string
  readonly image?: ImageSource
  /** Of the name, where it is not the app's. */
  readonly lang?: string
  /** The present choice: it is framed and ticked. */
  readonly isChosen?: boolean
  /** Looks like the others, but cannot be chosen. */
  readonly notSelectable?: boolean
}
interface SelectionModalProps<V, S extends Selectable<V>> extends Pick<
  DialogProps,
  'title' | 'positiveBtnText' | 'handlePositive' | 'negativeBtnText' | 'handleNegative' | 'staysOpenOnTouchBeside'
> {
  selectables: readonly S[]
  handleSelected: (value: V, name: string) => void
  /** Stays open after a choice. */
  doNotHideOnBtnTouch?: boolean
}

/**
 * Two tiles and their gap need 154 + 8 + 154 = 316; in less width each gets its own row. A last
 * odd tile grows to the full row. The transparent border keeps its 2 points reserved, so choosing
 * a tile only recolours it and moves nothing.
 */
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
  name: {flex: 1, textAlign: 'left'},
}))

/** A list to choose one thing from. */
export function SelectionModal<V, S extends Selectable<V>>({
  selectables,
  handleSelected,
  doNotHideOnBtnTouch,
  ...dialog
}: SelectionModalProps<V, S>) {
  const styles = useStyles()
  const close = useCloseDialog()
  const choose = (selectable: S) => {
    // Closing is dispatched before the handler is called, so whatever the handler dispatches comes
    // after it.
    if (!doNotHideOnBtnTouch) close()
    handleSelected(selectable.value, selectable.name)
  }
  // A tile that is not selectable gets no press handler and no pressed state, but still shows its
  // frame and tick if chosen.
  return (
    <Dialog {...dialog} showDivider>
      <View style={styles.body}>
        <View style={styles.tiles}>
          {selectables.map(selectable => (
            <Touchable
              key={selectable.key ?? selectable.name}
              onPress={selectable.notSelectable ? undefined : () => choose(selectable)}
              aria-pressed={selectable.notSelectable ? undefined : selectable.isChosen}
              style={[styles.tile, selectable.isChosen && styles.chosen]}
              pressedStyle={styles.pressed}
            >
              {selectable.image && <Picture source={selectable.image} size={26} />}
              <ThemedText lang={selectable.lang} style={styles.name}>
                {selectable.name}
              </ThemedText>
              {selectable.isChosen && <ThemedIcon name="check" size={14} accent />}
            </Touchable>
          ))}
        </View>
      </View>
    </Dialog>
  )
}
