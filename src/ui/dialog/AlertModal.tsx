import {KEY_ALERT, hideAlert} from '~/base/modals'
import {useDispatch, useQuery, useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {emojisById} from '~/core/state/catalogue'
import {setShowHint} from '~/intros/operations'
import {hintEnabled} from '~/intros/state'
import {buttonsOf} from '~/ui/dialog/DialogButtons'
import {DialogTheme} from '~/ui/dialog/DialogTheme'
import {ModalComponent} from '~/ui/dialog/ModalComponent'

/** The one alert, above everything else. It can always be closed, by a touch beside it and by a button. */
export function AlertModal() {
  const dispatch = useDispatch()
  const {getState} = useStore()
  const alert = useQuery(KEY_ALERT)
  const showHint = useQuery(hintEnabled(alert?.hintId ?? ''))
  if (!alert) return null
  const {hintId, hintEmojiId, ...frame} = alert
  return (
    <DialogTheme>
      <ModalComponent
        {...frame}
        // The next alert may open while the work of this one's button goes on.
        step={alert}
        isAlert
        testID="alert"
        hideModal={() => dispatch(hideAlert())}
        positiveBtnText={buttonsOf(frame).length ? frame.positiveBtnText : strings.common_ok}
        hintEmoji={hintEmojiId ? emojisById(getState())?.get(hintEmojiId) : undefined}
        showHint={showHint}
        toggleShowHint={hintId ? () => void dispatch(setShowHint(hintId, !showHint)) : undefined}
      />
    </DialogTheme>
  )
}
