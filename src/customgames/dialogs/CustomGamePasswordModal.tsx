/*
 * Asks for a game's password and hands it on once the server has confirmed it. Submitting clears
 * the old message, sends the password and then either accepts it or stores a problem next to the
 * password it concerns. That pairing hides a message as soon as the field differs.
 */
import {useEffect, useRef, useState} from 'react'
import {latest, succeeds} from '~/base/answers'
import {pictureSource} from '~/base/pictures'
import {strings} from '~/base/texts/strings'
import {customGameApi} from '~/customgames/api'
import {MODAL_CUSTOM_GAME_PASSWORD} from '~/customgames/dialogIds'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {TextField} from '~/ui/inputs/Fields'

/**
 * The handler cuts again after converting to capitals, since that can lengthen a text: twelve ß
 * become 24 letters and are cut back to 12.
 */
const MAX_LENGTH = 12
const newestTry = latest()

export function CustomGamePasswordModal() {
  const {gameIdAndServerUrl, passwordEntered} = useDialogData(MODAL_CUSTOM_GAME_PASSWORD)
  const close = useCloseDialog()
  const [password, setPassword] = useState('')
  const [problem, setProblem] = useState<{password: string; text: string}>()
  // An answer counts only while the dialog is open, and only once.
  const isWaiting = useRef(true)
  useEffect(() => {
    // Set here as well as in useRef, because React may run an effect's cleanup and then the effect
    // again on the same ref, as Strict Mode does in development.
    isWaiting.current = true
    return () => {
      isWaiting.current = false
    }
  }, [])

  const accept = () => {
    if (!isWaiting.current) return
    isWaiting.current = false
    passwordEntered(password)
    close()
  }
  const submit = async () => {
    // With no game to ask about, the password is passed on unchecked.
    if (!gameIdAndServerUrl) return accept()
    // A screen reader says only an alert that is new.
    setProblem(undefined)
    const {gameId = '', serverUrl: gameServerUrl = ''} = gameIdAndServerUrl
    // Kept outside the call so that a refusal and a failed request stay apart: both leave it
    // false, and isAnswered then picks the text.
    let isValid = false
    const checking = succeeds(async () => {
      const {valid} = await customGameApi.validateCustomGamePassword({gameServerUrl, gameId, password})
      isValid = !!valid
    })
    await newestTry(checking, isAnswered => {
      if (isValid) accept()
      else
        setProblem({password, text: isAnswered ? strings.common_password_wrong : strings.custom_games_password_failed})
    })
  }
  return (
    <FormDialog
      hintImage={pictureSource('support_pin')}
      title={strings.common_password}
      positiveBtnText={strings.common_ok}
      handlePositive={submit}
    >
      <TextField
        autoFocus
        icon="key"
        testID="game-password"
        accessibilityLabel={strings.common_password}
        placeholder={strings.common_password}
        autoCapitalize="characters"
        autoCorrect={false}
        spellCheck={false}
        returnKeyType="send"
        maxLength={MAX_LENGTH}
        value={password}
        // It tells nothing of what has been typed since.
        error={problem?.password === password ? problem.text : undefined}
        onChangeText={text => setPassword(text.toUpperCase().slice(0, MAX_LENGTH))}
        onSubmitEditing={() => void submit()}
      />
    </FormDialog>
  )
}
