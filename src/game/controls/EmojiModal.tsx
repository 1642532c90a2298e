/** The own emojis: shown at one's seat, or handed to the chat that asks. Whoever has many keeps favourites. */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useDispatch, useQuery} from '~/base/react'
import type {Query} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {addFavouriteEmoji, removeFavouriteEmoji} from '~/inventory/operations/inventory'
import type {Emoji} from '~/core/records/emoji'
import {favouriteEmojis, ownedEmojis} from '~/inventory/state/emojis'
import {KEY_INVENTORY} from '~/inventory/state/inventory'
import {useTurnsTrue} from '~/game/controls/useTurnsTrue'
import {send} from '~/game/send'
import {selfIsAlive} from '~/game/state/queries/ownPlayer'
import {gameIsOver, gameIsRunning, gameIsStarting} from '~/game/state/queries/status'
import {EmojiView} from '~/inventory/components/EmojiView'
import {changeSettings} from '~/settings/operations'
import {setting} from '~/settings/state'
import {MODAL_GAME_EMOJI} from '~/ui/chat/dialogIds'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {List} from '~/ui/layout/List'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {Tabs} from '~/ui/inputs/Tabs'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {useIsLargeWindow} from '~/ui/layout/window'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'

/** With more than these the dialog has tabs. */
const FEW = 15
/**
 * The height of a cell, which the list's height is counted from as well. With the gap of 8 a row
 * takes 86, so 11 emojis in 4 columns make 3 rows and 258. The 8 in that sum has to stay equal to
 * the list's `gap`.
 */
const CELL = 78
/**
 * Being dead counts only while the game runs; before and after it this is false, whatever
 * `selfIsAlive` says.
 */
const isDead: Query<boolean> = state => gameIsRunning(state) && !selfIsAlive(state)

/**
 * Holds the picker back until inventory and settings are there. `Picker` chooses its first tab
 * once, on mounting: with lists that were still empty it would start on all emojis and stay there.
 */
export function EmojiModal() {
  const isLoaded = useQuery(state => !!KEY_INVENTORY(state))
  // Compared with undefined, because a setting that is false has been loaded too.
  const hasSettings = useQuery(state => setting('showEmojisAnimations')(state) !== undefined)
  return isLoaded && hasSettings ? <Picker /> : null
}

function Picker() {
  const dispatch = useDispatch()
  const all = useQuery(ownedEmojis)
  const favourites = useQuery(favouriteEmojis)
  const {handleSendEmojiMessage: handle} = useDialogData(MODAL_GAME_EMOJI)
  const close = useCloseDialog()
  const isLarge = useIsLargeWindow()
  // As long as nothing has been chosen, the pictures stand still.
  const moves = useQuery(setting('animateEmojisInModal')) ?? false
  const canMove = useQuery(setting('showEmojisAnimations'))
  // 15 emojis still fit without tabs, 16 bring them.
  const hasTabs = all.length > FEW
  // Only the starting value. Removing the last favourite later does not change the tab, which then
  // says that there is nothing.
  const [tab, setTab] = useState<'all' | 'favourites'>(hasTabs && favourites.length ? 'favourites' : 'all')
  const [edits, setEdits] = useState(false)
  useTurnsTrue([gameIsStarting, gameIsOver, isDead], close)

  // Asks for `hasTabs` again, so that a remembered tab has no effect if the emojis become few
  // while the dialog is open.
  const isOwnList = hasTabs && tab === 'favourites'
  // While editing, all emojis are shown, since those that are not favourites yet have to be within
  // reach; the stars tell them apart.
  const shown = isOwnList && !edits ? favourites : all
  // Also the key of the list: when the window changes between 4 and 5 columns, the list is mounted
  // anew.
  const columns = isLarge ? 5 : 4
  // A tap means one of three things: it changes the favourites while editing, hands the emoji to
  // the chat that opened the dialog, or shows it in the game. Only the last two close the dialog.
  const choose = (emoji: Emoji) => {
    // `includes` compares objects, not ids, so both queries have to give the very same emoji
    // objects. Otherwise a favourite would look like a new one and be added again.
    if (edits) return dispatch((favourites.includes(emoji) ? removeFavouriteEmoji : addFavouriteEmoji)(emoji))
    if (handle) handle(emoji)
    else send('show-emoji', {id: emoji.id!})
    close()
  }
  // Without the general setting for animations there is nothing to pause, and the button is left
  // out. The choice is dispatched as a setting, not held in this component.
  const pause = canMove && (
    <ThemedIcon
      accent
      name={moves ? 'pause-circle' : 'play-circle'}
      size={28}
      accessibilityLabel={moves ? strings.emojis_pause : strings.emojis_play}
      onPress={() => void dispatch(changeSettings({animateEmojisInModal: !moves}))}
    />
  )
  // The dialog's own scrolling is off. The list gets the height of its rows, at most 380 or, in a
  // large window, 440, and may shrink further where there is less room: 20 emojis in 4 columns
  // would need 430 and get 380.
  return (
    <Dialog accessibilityLabel={strings.common_emojis} frameLess scrollDisabled maxWidth={480}>
      <View style={styles.body}>
        <View style={styles.head}>
          {hasTabs ? (
            <Tabs
              style={styles.tabs}
              value={tab}
              onChange={next => {
                setTab(next)
                // The button that ends editing exists only among the favourites. If editing went
                // on in the other tab, a tap there would change favourites and not send.
                setEdits(false)
              }}
              accessibilityLabel={strings.common_emojis}
              tabs={[
                {key: 'all', title: strings.roles_modal_all},
                {key: 'favourites', title: strings.common_favourites, icon: 'star'},
              ]}
            />
          ) : (
            <ThemedText variant="title" style={styles.tabs}>
              {strings.common_emojis}
            </ThemedText>
          )}
          {pause}
        </View>
        {!canMove && !edits && (
          <ThemedText variant="small" secondary style={styles.text}>
            {strings.show_emojis_animations}
          </ThemedText>
        )}
        {shown.length > 0 && (
          <View
            style={{
              height: Math.min(Math.ceil(shown.length / columns) * (CELL + 8), isLarge ? 440 : 380),
              flexShrink: 1,
            }}
          >
            <List
              key={columns}
              items={shown}
              columns={columns}
              gap={8}
              keyOf={({id}) => id!}
              draw={emoji => (
                <Cell
                  emoji={emoji}
                  moves={moves}
                  mark={edits ? favourites.includes(emoji) : undefined}
                  onPress={() => choose(emoji)}
                />
              )}
            />
          </View>
        )}
        {isOwnList && !edits && !favourites.length && (
          <ThemedText secondary style={styles.text}>
            {strings.common_no_data}
          </ThemedText>
        )}
        {isOwnList && (
          <MainButton
            medium
            isFilled={edits}
            title={edits ? strings.common_done : strings.common_edit}
            onPress={() => setEdits(!edits)}
          />
        )}
      </View>
    </Dialog>
  )
}

interface CellProps {
  readonly emoji: Emoji
  readonly moves: boolean
  /**
   * Undefined outside editing; false means that the emoji could be a favourite but is not.
   */
  readonly mark: boolean | undefined
  readonly onPress: () => void
}
/**
 * Knows nothing of what a tap does. `mark` alone decides how the cell is announced, and the
 * comparison with undefined gives an emoji without a star the label for marking too.
 */
function Cell({emoji, moves, mark, onPress}: CellProps) {
  const themed = useStyles()
  const name = emoji.spokenName
  return (
    <Touchable
      onPress={onPress}
      aria-selected={mark}
      style={[styles.cell, themed.cell]}
      pressedStyle={themed.pressed}
      accessibilityLabel={strings.formatString(mark === undefined ? strings.emoji_send : strings.emoji_mark, name)}
    >
      <View style={styles.emoji}>
        <EmojiView emoji={emoji} showStaticImagePreview={!moves} autoPlay loop />
      </View>
      {mark && <ThemedIcon name="star" size={18} accent containerStyle={styles.star} />}
    </Touchable>
  )
}

/**
 * Sizes and places, the same in every theme. `flexShrink` and `minHeight: 0` let the body become
 * smaller than its content, so that the list gives way and the button below it keeps its room.
 */
const styles = StyleSheet.create({
  body: {padding: 16, gap: 12, flexShrink: 1, minHeight: 0},
  head: {flexDirection: 'row', alignItems: 'center', gap: 12},
  tabs: {flex: 1},
  text: {textAlign: 'center', paddingVertical: 6},
  cell: {height: CELL, borderRadius: 16, alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
  emoji: {width: 48, alignItems: 'center', justifyContent: 'center'},
  star: {position: 'absolute', top: 5, right: 5},
})
/**
 * Kept apart from the styles above because these colours depend on the theme around the cell.
 */
const useStyles = themedStyles(({look}) => ({
  cell: {backgroundColor: look.well},
  pressed: {backgroundColor: look.hover},
}))
