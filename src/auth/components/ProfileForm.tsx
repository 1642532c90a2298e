/*
 * Edits the name and gender together and sends both in one request. Saved values come from shared
 * state, edits live in local state, and the save action exists only while the comparison of the
 * two allows it. The first keystroke in the name also brings up an alert with the price and the
 * gold at hand.
 */
import {useState} from 'react'
import {AuthPrimaryButton} from '~/auth/components/AuthPrimaryButton'
import {FieldInput} from '~/auth/components/FieldInput'
import {GenderChoice, type GenderId} from '~/auth/components/GenderChoice'
import {problemOfName} from '~/auth/components/username'
import {changeUserProfile} from '~/auth/operations/account'
import {config} from '~/base/config'
import {showAlert} from '~/base/modals'
import {NavigationService} from '~/base/navigation'
import {useDispatch, useQuery} from '~/base/react'
import {SCREEN_HOME} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {ownedGold} from '~/inventory/state/inventory'
import {ownGender, ownUsername} from '~/core/state/ownPlayer'
import {useBusy} from '~/ui/buttons/busy'

const price = config.changeUsernameGoldCosts

/** The villager's name, which costs gold to change, and gender, which does not. */
export function ProfileForm() {
  const dispatch = useDispatch()
  const savedName = useQuery(ownUsername) ?? ''
  const savedGender = useQuery(ownGender) as GenderId | undefined
  const gold = useQuery(ownedGold) ?? 0
  const [typed, setTyped] = useState<string>()
  const [gender, setGender] = useState(savedGender)
  // Until the first edit typed is undefined and the saved name shows, even if it arrives late. An
  // emptied field is '' and stays empty, because ?? falls back only on null or undefined.
  const username = typed ?? savedName
  const problem = problemOfName(username)
  const costs = strings.formatString(strings.username_gold_costs, price)
  const isNewName = typed !== undefined && typed !== savedName
  // With the gender unchanged, a new name needs gold for the full price: if that were 100, then
  // 100 would do and 99 would not. Typing the saved name back needs no gold.
  const canSave = !problem && (gender !== savedGender || (typed !== undefined && (!isNewName || gold >= price)))

  const [busy, save] = useBusy(
    canSave
      ? () => {
          // Taken before the request goes out, so that a late answer does not reset navigation
          // once the player has moved elsewhere.
          const isStillHere = NavigationService.rememberPlace()
          const leave = () => isStillHere() && NavigationService.reset(SCREEN_HOME)
          return dispatch(changeUserProfile(username, gender, leave))
        }
      : undefined,
  )
  // An undefined typed marks the first edit, so the alert appears once for as long as the form is
  // mounted; setTyped never puts undefined back.
  const type = (name: string) => {
    if (typed === undefined) {
      dispatch(
        showAlert({
          title: strings.common_username,
          msg: `${costs}\n\n${strings.formatString(strings.common_you_have_gold, gold)}`,
          positiveBtnText: strings.common_ok,
        }),
      )
    }
    setTyped(name)
  }
  // The name's problem shows only after an edit, so a missing name is not reported as soon as the
  // form opens. Submitting from the keyboard uses save?.() because there may be no action to run.
  return (
    <>
      <FieldInput
        iconName="user"
        label={strings.common_username}
        placeholder={strings.common_username}
        returnKeyType="done"
        value={username}
        handleTextChange={type}
        onSubmitEditing={() => save?.()}
        error={typed !== undefined || gender !== savedGender ? problem : undefined}
        hint={isNewName ? costs : undefined}
      />
      <GenderChoice gender={gender} onChange={setGender} />
      <AuthPrimaryButton title={strings.common_save} onPress={save} disabled={!canSave} loading={busy} filled />
    </>
  )
}
