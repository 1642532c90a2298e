/** Some features may be used only after the player has agreed to a text; the server remembers it for the account. */
import {accountEpoch} from '~/base/account'
import {succeeds} from '~/base/answers'
import {sendUntilAnswered} from '~/base/resend'
import {stored} from '~/base/storage'
import type {Operation, RootState} from '~/base/store'
import {consentApi} from '~/consent/api'
import {consentGranted, consentTypes, KEY_GRANTED_CONSENT_TYPES, type ConsentType} from '~/consent/state'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'

type Type = ConsentType | ((state: RootState) => ConsentType)
const typeOf = (type: Type, state: RootState) => (typeof type === 'function' ? type(state) : type)
const mentorChat = (state: RootState) =>
  featureFlag('season36QOLEnabled')(state) ? consentTypes.MENTOR_CHAT_V3 : consentTypes.MENTOR_CHAT_V2

const flagOf = (playerId: string | undefined, type: ConsentType) =>
  stored<boolean>(`consent-${playerId}-${type}`, value => (value === true ? true : undefined))
/** What this device knows reaches the server sooner or later: nobody waits for it. */
const tell = (type: ConsentType) => void succeeds(() => sendUntilAnswered(() => consentApi.setConsent({type})))

/** Whether the player has agreed: known in this run, on this device, or to the server. */
const check = (consent: Type) => (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  const type = typeOf(consent, getState())
  if (KEY_GRANTED_CONSENT_TYPES(getState())[type]) return true
  const epoch = accountEpoch()
  const known = flagOf(ownPlayerId(getState()), type)
  if (await known.get()) tell(type)
  else if ((await consentApi.getConsent({type}))?.consentGiven) void known.set(true)
  else return false
  // What an account has agreed to says nothing about the one that has signed in since.
  if (epoch !== accountEpoch()) return false
  dispatch(consentGranted({consentType: type}))
  return true
}
const give = (consent: Type) => (): Operation<Promise<void>> => async (dispatch, getState) => {
  const consentType = typeOf(consent, getState())
  tell(consentType)
  dispatch(consentGranted({consentType}))
}

export const checkUnityVivoxConsent = check(consentTypes.UNITY_VIVOX)
export const giveUnityVivoxConsent = give(consentTypes.UNITY_VIVOX)
export const checkMentorChatConsent = check(mentorChat)
export const giveMentorChatConsent = give(mentorChat)
export const checkTermsAndConditionsV2Consent = check(consentTypes.TERMS_AND_CONDITIONS_V2)
export const giveTermsAndConditionsV2Consent = give(consentTypes.TERMS_AND_CONDITIONS_V2)
