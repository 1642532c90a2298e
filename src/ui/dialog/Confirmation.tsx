import {useState} from 'react'
import {Logger} from '~/base/logger'
import {isFailureExplained} from '~/base/modals'
import {useStore} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {Dialog, type DialogProps} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {useTheme} from '~/ui/theme'
import {useCloseDialog} from '~/ui/dialog/context'

interface ConfirmationProps extends Omit<DialogProps, 'handlePositive' | 'doNotHideOnBtnTouch'> {
  /**
   * The work. The dialog closes when it is done; when it fails or answers `false`, it stays and can be tried again. A
   * change whose outcome may be known late takes `close` as its `onDone`.
   */
  run: (close: () => void) => unknown
  /** What to say of a failure; the usual words when not given. */
  errorMsg?: (error: unknown) => string | undefined
}

/** Asks, waits for the work, and closes: `<Confirmation title=… positiveBtnText=… run={() => dispatch(leaveClan())} />`. */
export function Confirmation({
  run,
  errorMsg,
  children,
  negativeBtnText = strings.common_cancel,
  handleNegative,
  ...dialog
}: ConfirmationProps) {
  const {look} = useTheme()
  const [problem, setProblem] = useState<string>()
  const close = useCloseDialog()
  const {getState} = useStore()
  const fail = (error?: unknown) => {
    if (!isFailureExplained(getState())) setProblem(errorMsg?.(error) ?? strings.common_error)
  }
  const confirm = async () => {
    setProblem(undefined)
    try {
      if ((await run(close)) === false) fail()
      else close()
    } catch (error) {
      Logger.logError(error)
      fail(error)
    }
  }
  return (
    <Dialog
      {...dialog}
      doNotHideOnBtnTouch
      handlePositive={confirm}
      negativeBtnText={negativeBtnText}
      handleNegative={() => {
        close()
        return handleNegative?.()
      }}
    >
      {children}
      {problem && (
        <ThemedText role="alert" style={{color: look.danger, textAlign: 'center', marginTop: 12}}>
          {problem}
        </ThemedText>
      )}
    </Dialog>
  )
}
