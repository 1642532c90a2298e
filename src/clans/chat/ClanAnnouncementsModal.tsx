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

export function ClanAnnouncementsModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const isLarge = useIsLargeWindow()
  const announcements = useQuery(KEY_CLAN_ANNOUNCEMENTS)
  const mayAnnounce = useQuery(mayInClan('announce'))
  const load = useLoad(getClanAnnouncements())
  const [isComposing, setComposing] = useState(false)
  const [draft, setDraft] = useState('')
  const [selectedId, setSelectedId] = useState<string>()
  /** The text of the selected announcement while it is being edited. */
  const [editedText, setEditedText] = useState<string>()
  const [refusedText, setRefusedText] = useState<string>()
  const selected = mayAnnounce ? announcements?.find(({id}) => id === selectedId) : undefined
  const edit = selected && editedText !== undefined ? {...selected, text: editedText} : undefined

  const isSeen = useIsInFront()
  useEffect(() => {
    if (isSeen) dispatch(updateLastViewedAnnouncementTime())
  }, [dispatch, announcements, isSeen])

  const select = (id?: string) => {
    setSelectedId(id)
    setEditedText(undefined)
  }
  const post = async () => {
    if (!draft.trim()) return setRefusedText(draft)
    if (!(await dispatch(postAnnouncement(draft)))) return
    setDraft('')
    setComposing(false)
  }
  const publishEdit = async (next: () => void) => {
    if (!edit || edit.text === edit.content) return next()
    if (!edit.text.trim()) return setRefusedText(edit.text)
    if (await dispatch(editAnnouncement(edit.text, edit.id))) next()
  }
  const leaveEdit = (next: () => void) => {
    if (!edit?.text || edit.text === edit.content) return next()
    dispatch(
      showAlert({
        title: strings.clan_announcement_publish_changes,
        positiveBtnText: strings.common_publish,
        handlePositive: () => publishEdit(next),
        buttons: [{title: strings.common_discard, onPress: next}],
        negativeBtnText: strings.common_cancel,
      }),
    )
  }

  const showsComposer = isComposing && mayAnnounce
  let buttons: DialogProps = {negativeBtnText: strings.common_ok, handleNegative: close}
  if (showsComposer) {
    buttons = {
      negativeBtnText: strings.common_back,
      handleNegative: () => setComposing(false),
      positiveBtnText: strings.clan_announcement_post,
      handlePositive: post,
    }
  } else if (edit) {
    buttons = {
      negativeBtnText: strings.common_back,
      handleNegative: () => leaveEdit(() => select()),
      positiveBtnText: strings.common_publish,
      handlePositive: () => publishEdit(() => select()),
    }
  } else if (mayAnnounce) {
    buttons = {...buttons, positiveBtnText: strings.clan_announcement_write, handlePositive: () => setComposing(true)}
  }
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
        <AnnouncementField text={draft} isRefused={draft === refusedText} onChange={setDraft} />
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
                  onChange={setEditedText}
                />
              ) : (
                <ClanAnnouncementCell
                  key={item.id}
                  item={item}
                  showAdminActions={item === selected}
                  onPress={mayAnnounce ? () => leaveEdit(() => select(item.id)) : undefined}
                  onEdit={() => setEditedText(item.content)}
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
