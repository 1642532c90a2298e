/*
 * Draws one announcement with its edit and delete buttons, and the field in which announcements
 * are written. Neither part keeps state: the parent decides which cell is selected and holds the
 * text, and hears of changes through callbacks. Only deletion is handled here, behind a confirming
 * alert.
 */
import {View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {chatTimeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {deleteAnnouncement} from '~/clans/operations/announcements'
import type {ClanAnnouncement} from '~/clans/records/chat'
import {hasTooManyLines, MAX_ANNOUNCEMENT_LINES, MAX_LENGTH} from '~/clans/records/limits'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface ClanAnnouncementCellProps {
  readonly item: ClanAnnouncement
  /**
   * Set for the selected cell; it shows the buttons and the accent border.
   */
  readonly showAdminActions: boolean
  /** Selects it; absent for those who may not announce. */
  readonly onPress: (() => void) | undefined
  /**
   * Only asks the parent to start editing; the cell never turns into a field itself.
   */
  readonly onEdit: () => void
}

/** A note on the clan's notice board. */
export function ClanAnnouncementCell({item, showAdminActions, onPress, onEdit}: ClanAnnouncementCellProps) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const {id, content, author, timestamp, editAuthor, editTimestamp} = item

  const confirmDeletion = () =>
    dispatch(
      showAlert({
        title: strings.clan_announcement_delete,
        positiveBtnText: strings.common_delete,
        handlePositive: () => dispatch(deleteAnnouncement(id)),
        negativeBtnText: strings.common_cancel,
      }),
    )
  // Built once for both wrappers below. Its text is selectable only where the note cannot be
  // pressed, as selecting and pressing would compete for the same touch. An edited note without an
  // edit time falls back to the time of posting.
  const note = (
    <>
      <View style={styles.byline}>
        <ThemedIcon name="thumbtack" size={13} accent />
        <ThemedText variant="caption">{author}</ThemedText>
        <ThemedText variant="small" secondary>
          {chatTimeText(timestamp)}
        </ThemedText>
      </View>
      <ThemedText selectable={!onPress} style={styles.content}>
        {content}
      </ThemedText>
      {!!editAuthor && (
        <ThemedText variant="small" secondary>
          {strings.formatString(
            strings.clan_announcement_edited_by,
            chatTimeText(editTimestamp ?? timestamp),
            editAuthor,
          )}
        </ThemedText>
      )}
    </>
  )
  // The buttons stand outside the touchable, so pressing one does not also count as pressing the
  // note.
  return (
    <View style={[styles.card, showAdminActions && styles.selected]}>
      {onPress ? (
        <Touchable aria-expanded={showAdminActions} onPress={onPress} style={styles.note}>
          {note}
        </Touchable>
      ) : (
        <View style={styles.note}>{note}</View>
      )}
      {showAdminActions && (
        <View style={styles.actions}>
          <MainButton medium icon={{name: 'pen'}} title={strings.common_edit} onPress={onEdit} />
          <MainButton medium icon={{name: 'trash'}} title={strings.common_delete} onPress={confirmDeletion} />
        </View>
      )}
    </View>
  )
}

interface AnnouncementFieldProps {
  readonly text: string
  /**
   * Set by the parent when it has refused to publish exactly this text.
   */
  readonly isRefused: boolean
  readonly onChange: (text: string) => void
}

/**
 * Used for new announcements and for edits alike. The text lives in the parent, so it outlasts the
 * field when that is taken off the screen.
 */
export function AnnouncementField({text, isRefused, onChange}: AnnouncementFieldProps) {
  const styles = useStyles()
  // Too many lines show the error while typing, whereas a blank text is marked only after an
  // attempt to publish it. Both give the same message with the line limit.
  const isInvalid = isRefused || hasTooManyLines(text)
  return (
    <TextField
      multiline
      autoFocus
      value={text}
      onChangeText={onChange}
      maxLength={MAX_LENGTH.announcement}
      placeholder={strings.clan_announcement_placeholder}
      error={isInvalid ? strings.formatString(strings.clan_announcement_invalid, MAX_ANNOUNCEMENT_LINES) : undefined}
      style={styles.field}
    />
  )
}

/**
 * Every card has a border 2 wide, transparent until selected, so selecting one changes a colour
 * and does not shift the layout.
 */
const useStyles = themedStyles(({look}) => ({
  card: {
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
    backgroundColor: look.well,
    boxShadow: `0px 3px 0px ${look.wellEdge}`,
  },
  selected: {borderColor: look.accent},
  note: {gap: 6, padding: 12, borderRadius: 12},
  byline: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8},
  content: {fontSize: 16, lineHeight: 23},
  actions: {flexDirection: 'row', justifyContent: 'flex-end', gap: 8, paddingHorizontal: 12, paddingBottom: 8},
  field: {height: 130},
}))
