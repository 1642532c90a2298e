/*
 * Shows the clan's announcements and, for those who may announce, lets them write, edit and
 * delete. One dialog serves three steps: the board, the composer and an edit in place, and the
 * step decides the buttons. The draft and the selection are local state, while the announcements
 * come from the store. Publishing takes time in which the user can go on, so each answer first
 * checks that the state is still the one it was sent from.
 */
import {useEffect, useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {AnnouncementField, ClanAnnouncementCell} from '~/clans/chat/ClanAnnouncementCell'
import {
  editAnnouncement,
  getClanAnnouncements,
  postAnnouncement,
  updateLastViewedAnnouncementTime,
} from '~/clans/operations/announcements'
import {KEY_CLAN_ANNOUNCEMENTS} from '~/clans/state/chat'
import {mayInClan} from '~/clans/state/clan'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {LoadFailedBar, LoadState} from '~/ui/layout/LoadState'
import {useIsLargeWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'

/**
 * Has three forms: {} selects nothing, {id} shows a cell's buttons, and {id, text} edits it. An
 * empty text still counts as editing, so test for undefined and not for falsiness.
 */
interface Selection {
  readonly id?: string | undefined
  /** While it is being edited. */
  readonly text?: string
}

export function ClanAnnouncementsModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const isLarge = useIsLargeWindow()
  const announcements = useQuery(KEY_CLAN_ANNOUNCEMENTS)
  const mayAnnounce = useQuery(mayInClan('announce'))
  const load = useLoad(getClanAnnouncements())
  // Closing the composer only clears isOpen; the text waits for the next time.
  const [draft, setDraft] = useState({text: '', isOpen: false})
  const [selection, setSelection] = useState<Selection>({})
  // The very selection object being published, compared by identity. Typing creates a new object,
  // so changed text no longer counts as being published.
  const [publishing, setPublishing] = useState<Selection>()
  // Remembers the refused text itself, so the error goes as soon as a character changes, with
  // nothing to reset.
  const [refusedText, setRefusedText] = useState<string>()
  // Looked up in the current list, so a selection ends by itself when its announcement is deleted
  // or the right to announce is lost.
  const selected = mayAnnounce ? announcements?.find(({id}) => id === selection.id) : undefined
  const edit = selected && selection.text !== undefined ? {...selected, text: selection.text} : undefined

  const isSeen = useIsInFront()
  // Runs again when the list changes, so announcements arriving while the dialog is in front count
  // as viewed, and those arriving behind another one wait until it is back.
  useEffect(() => {
    if (isSeen) dispatch(updateLastViewedAnnouncementTime())
  }, [dispatch, announcements, isSeen])

  // After the wait, what has been written or opened meanwhile stays.
  const post = () => {
    // A text of spaces alone trims to nothing and is marked as refused without a request.
    if (!draft.text.trim()) return setRefusedText(draft.text)
    const clear = () => setDraft(current => (current.text === draft.text ? {text: '', isOpen: false} : current))
    return dispatch(postAnnouncement(draft.text, clear))
  }
  // Publishes the edit and then selects nextId, or nothing if it is absent.
  const publishEdit = async (nextId?: string) => {
    // An unchanged text needs no request and simply moves on.
    if (!edit || edit.text === edit.content) return setSelection({id: nextId})
    if (!edit.text.trim()) return setRefusedText(edit.text)
    setPublishing(selection)
    // Moves on only if the user has neither typed nor selected anything since, as either would
    // have replaced the selection object.
    const showNext = () => setSelection(current => (current === selection ? {id: nextId} : current))
    const isPublished = await dispatch(editAnnouncement(edit.text, edit.id, showNext))
    setPublishing(current => (current === selection ? undefined : current))
    // Whoever has gone back meanwhile gets the refused text again.
    if (!isPublished) setSelection(current => (current.text === undefined ? selection : current))
  }
  // Asks before dropping changes. With content "Hi", the text "Hi" or an empty one is left at
  // once, while "Hi!" brings up the alert. A text already being published is left without asking,
  // since publishEdit brings it back if it is refused.
  const leaveEdit = (nextId?: string) => {
    const next = () => setSelection({id: nextId})
    if (!edit?.text || edit.text === edit.content || selection === publishing) return next()
    dispatch(
      showAlert({
        title: strings.clan_announcement_publish_changes,
        positiveBtnText: strings.common_publish,
        handlePositive: () => publishEdit(nextId),
        buttons: [{title: strings.common_discard, onPress: next}],
        negativeBtnText: strings.common_cancel,
      }),
    )
  }

  // Losing the right to announce hides an open composer as well.
  const showsComposer = draft.isOpen && mayAnnounce
  // The buttons of the board for readers; the branches below replace or extend them.
  let buttons: DialogProps = {negativeBtnText: strings.common_ok, handleNegative: close}
  if (showsComposer) {
    buttons = {
      step: 'new',
      negativeBtnText: strings.common_back,
      handleNegative: () => setDraft({...draft, isOpen: false}),
      positiveBtnText: strings.clan_announcement_post,
      handlePositive: post,
    }
  } else if (edit) {
    buttons = {
      step: edit.id,
      negativeBtnText: strings.common_back,
      // Wrapped so that no argument from the button can arrive as nextId.
      handleNegative: () => leaveEdit(),
      positiveBtnText: strings.common_publish,
      handlePositive: () => publishEdit(),
    }
  } else if (mayAnnounce) {
    buttons = {
      ...buttons,
      positiveBtnText: strings.clan_announcement_write,
      handlePositive: () => setDraft({...draft, isOpen: true}),
    }
  }
  // Going back does the same as the negative button, so it leaves the composer or the edit first
  // and closes the dialog only from the board.
  return (
    <Dialog
      title={strings.clan_announcements}
      hintImage={pictureSource('clan_announcement_icon_dashboard')}
      maxWidth={isLarge ? 800 : 500}
      doNotHideOnBtnTouch
      handleBack={buttons.handleNegative}
      {...buttons}
    >
      {showsComposer ? (
        <AnnouncementField
          text={draft.text}
          isRefused={draft.text === refusedText}
          onChange={text => setDraft({...draft, text})}
        />
      ) : (
        <LoadState
          load={load}
          hasData={!!announcements}
          failedTitle={strings.clan_announcements_load_failed}
          isEmpty={!announcements?.length}
          empty={strings.clan_announcement_empty}
        >
          <LoadFailedBar load={load} text={strings.clan_announcements_load_failed} />
          <View style={styles.board}>
            {announcements?.map(item =>
              item.id === edit?.id ? (
                <AnnouncementField
                  key={item.id}
                  text={edit.text}
                  isRefused={edit.text === refusedText}
                  onChange={text => setSelection({id: item.id, text})}
                />
              ) : (
                <ClanAnnouncementCell
                  key={item.id}
                  item={item}
                  showAdminActions={item === selected}
                  onPress={mayAnnounce ? () => leaveEdit(item.id) : undefined}
                  onEdit={() => setSelection({id: item.id, text: item.content})}
                />
              ),
            )}
            {mayAnnounce && !edit && (
              <ThemedText variant="small" secondary style={styles.hint}>
                {strings.clan_announcement_select_hint}
              </ThemedText>
            )}
          </View>
        </LoadState>
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({board: {gap: 12, paddingVertical: 4}, hint: {textAlign: 'center'}})
