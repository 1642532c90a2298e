/*
 * Shows the player's favourite emojis for picking one, and doubles as the editor of that list. A
 * single editing flag, held by the dialog and passed to each cell, switches the list's source, the
 * buttons and what a press means. Outside editing a press closes the dialog and stores the emoji
 * as selected; while editing it adds or removes a favourite and the dialog stays open. The play
 * switch writes a setting that the cells read for themselves, so they follow it without being
 * told.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Emoji} from '~/core/records/emoji'
import {EmojiView} from '~/inventory/components/EmojiView'
import {Coin} from '~/inventory/components/ItemMarks'
import {addFavouriteEmoji, removeFavouriteEmoji} from '~/inventory/operations/inventory'
import {setSelectedEmoji} from '~/inventory/state/dressing'
import {favouriteEmojis, ownedEmojis} from '~/inventory/state/emojis'
import {optimisticFavourites} from '~/inventory/state/inventory'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedSwitch} from '~/ui/inputs/CheckBox'
import {List} from '~/ui/layout/List'
import {EmptyState} from '~/ui/layout/LoadState'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/**
 * A cell subscribes to its own favourite mark and play setting, so the dialog passes down just the
 * emoji and the mode.
 */
function EmojiCell({emoji, isEditing}: {emoji: Emoji; isEditing: boolean}) {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // Reads the optimistic list, the same question the press below relies on to decide between
  // adding and removing.
  const isFavourite = useQuery(state => optimisticFavourites.shown(state).includes(emoji.id))
  const plays = useQuery(setting('animateEmojisInModal'))
  const press = () => {
    // The return ends the press here, so editing neither closes the dialog nor selects the emoji.
    if (isEditing) return dispatch(isFavourite ? removeFavouriteEmoji(emoji) : addFavouriteEmoji(emoji))
    close()
    dispatch(setSelectedEmoji(emoji))
  }
  // The pressed state is announced just while editing, when the cell acts as a toggle; otherwise
  // it is an ordinary button and the attribute is left undefined.
  return (
    <Touchable
      accessibilityLabel={emoji.spokenName}
      aria-pressed={isEditing ? isFavourite : undefined}
      onPress={press}
      style={styles.cell}
    >
      <View style={styles.emoji}>
        <EmojiView emoji={emoji} autoPlay loop showStaticImagePreview={!plays} />
      </View>
      {isEditing && isFavourite && <Coin glyph="star" at="topRight" compact />}
    </Touchable>
  )
}

/**
 * The positive button flips between "edit" and "done" and must not dismiss the dialog, hence
 * doNotHideOnBtnTouch. Leaving through "ok" is offered outside editing.
 */
export function FavouriteEmojiModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const [isEditing, setIsEditing] = useState(false)
  // Editing lists every owned emoji so that new favourites can be found; otherwise the favourites
  // alone are listed. Choosing the query inside one hook call keeps the number of hooks the same
  // in both modes.
  const emojis = useQuery(isEditing ? ownedEmojis : favouriteEmojis)
  // With this setting off, the play switch gives way to a hint, and while editing neither is
  // shown.
  const showsAnimations = useQuery(setting('showEmojisAnimations'))
  const plays = useQuery(setting('animateEmojisInModal'))
  // The hook runs on each render; just its result picks between 4 and 5 columns.
  const columns = useIsNarrowWindow() ? 4 : 5
  return (
    <Dialog
      title={strings.common_favourites}
      scrollDisabled
      doNotHideOnBtnTouch
      positiveBtnText={isEditing ? strings.common_done : strings.common_edit}
      handlePositive={() => setIsEditing(!isEditing)}
      negativeBtnText={isEditing ? undefined : strings.common_ok}
      handleNegative={close}
    >
      {showsAnimations ? (
        <ThemedSwitch
          title={strings.emojis_play}
          value={!!plays}
          onValueChange={animateEmojisInModal => void dispatch(changeSettings({animateEmojisInModal}))}
        />
      ) : (
        !isEditing && <ThemedText secondary>{strings.show_emojis_animations}</ThemedText>
      )}
      <View style={styles.list}>
        <List
          accessibilityLabel={strings.common_emojis}
          items={emojis}
          keyOf={({id}) => id}
          columns={columns}
          draw={emoji => <EmojiCell emoji={emoji} isEditing={isEditing} />}
          empty={<EmptyState text={strings.emojis_no_favourites} />}
        />
      </View>
    </Dialog>
  )
}

const styles = StyleSheet.create({
  list: {height: 340, flexShrink: 1},
  cell: {aspectRatio: 1, alignItems: 'center', justifyContent: 'center', borderRadius: 12},
  // An emoji is drawn wider than its place.
  emoji: {width: '62%'},
})
