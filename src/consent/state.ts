/** What the signed-in player has agreed to, as far as it is known in this run. */
import {set, get, slice} from '~/base/store'

export const consentTypes = {
  UNITY_VIVOX: 'UNITY_VIVOX_V2',
  MENTOR_CHAT_V2: 'MENTOR_CHAT_V2',
  MENTOR_CHAT_V3: 'MENTOR_CHAT_V3',
  TERMS_AND_CONDITIONS_V2: 'TERMS_AND_CONDITIONS_V2',
} as const
export type ConsentType = (typeof consentTypes)[keyof typeof consentTypes]

const consents = slice('player-consent')
export const KEY_GRANTED_CONSENT_TYPES = consents.key<{readonly [T in ConsentType]?: true}>('granted-consent-types', {})
export const consentGranted = consents.on<{consentType: ConsentType}>('ADD_GRANTED_CONSENT', (state, {consentType}) =>
  set(state, KEY_GRANTED_CONSENT_TYPES, {...get(state, KEY_GRANTED_CONSENT_TYPES), [consentType]: true}),
)
