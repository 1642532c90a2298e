/*
 * Shows the creator whom the player supports, with a button to remove the pledge, and a field for
 * entering another code. The pledge is loaded when the dialog opens and then read from the store,
 * so the operations update the view by changing the store. Setting and removing both run through
 * `change`, which reports failures. A refused code is no failure: it is marked at the field
 * instead.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {succeeds} from '~/base/answers'
import {showError, showOnFailure} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {getOwnPledge, removePledge, setPledge} from '~/linking/creators/operations'
import {KEY_OWN_PLEDGE} from '~/linking/creators/state'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {TextField} from '~/ui/inputs/Fields'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

const MAX_CODE_LENGTH = 32

const useStyles = themedStyles(({look}) => ({
  body: {gap: 12, marginTop: 14},
  pledge: {alignItems: 'center', gap: 2, padding: 12, borderRadius: 16, backgroundColor: look.well},
}))

export function CreatorPledgeModal() {
  const dispatch = useDispatch()
  const styles = useStyles()
  const load = useLoad(getOwnPledge())
  const pledge = useQuery(KEY_OWN_PLEDGE)
  const [code, setCode] = useState('')
  // Holds the refused text exactly as typed, untrimmed, because the field shows its error only
  // while its content equals this. Editing the text hides the error. Undefined at first, so the
  // empty field starts without one.
  const [refusedCode, setRefusedCode] = useState<string>()

  const change = (run: () => Promise<unknown>) => {
    // An earlier refusal is dropped before the new attempt, or it would still be shown while the
    // answer is awaited.
    setRefusedCode(undefined)
    return dispatch(showOnFailure(() => succeeds(run), showError(strings.creator_pledge_failed)))
  }
  const submit = () =>
    change(async () => {
      // The button is disabled for a blank code, but the keyboard's submit key gets here too.
      if (!code.trim()) return
      // The player may type on while the request runs. `code` is the text as it was when sent,
      // `current` what the field holds now: if 'howl' is accepted after 'moon' was typed, 'moon'
      // stays. If the request throws, neither branch runs and the text is kept.
      if (await dispatch(setPledge(code.trim()))) setCode(current => (current === code ? '' : current))
      else setRefusedCode(code)
    })

  return (
    <Dialog
      hintImage={pictureSource('creator_pledge')}
      title={strings.settings_creator_pledge}
      msg={strings.creator_pledge_description}
      negativeBtnText={strings.common_close}
    >
      <LoadState load={load} failedTitle={strings.creator_pledge_load_failed}>
        <View style={styles.body}>
          {pledge && (
            <View role="status" style={styles.pledge}>
              <ThemedText secondary>{strings.creator_pledge_current}</ThemedText>
              <ThemedText variant="title">{pledge.creatorName ?? pledge.code}</ThemedText>
              <MainButton
                medium
                noBorder
                title={strings.creator_pledge_remove}
                onPress={() => change(() => dispatch(removePledge()))}
              />
            </View>
          )}
          <TextField
            label={pledge ? strings.creator_pledge_other_code : strings.creator_pledge_code}
            value={code}
            onChangeText={setCode}
            onSubmitEditing={submit}
            maxLength={MAX_CODE_LENGTH}
            autoCapitalize="characters"
            autoCorrect={false}
            error={code === refusedCode ? strings.creator_pledge_unknown_code : undefined}
          />
          <MainButton isFilled title={strings.creator_pledge_submit} disabled={!code.trim()} onPress={submit} />
        </View>
      </LoadState>
    </Dialog>
  )
}
