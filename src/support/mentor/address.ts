/*
 * Builds the address of the mentor chat, in the form that the feature flag selects.
 */
import {config} from '~/base/config'
import type {Query} from '~/base/store'
import {ownUsername} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'

export const mentorChatAddress: Query<string> = state => {
  // Encoded, so that a name such as `a&b` becomes `a%26b` and cannot begin another parameter.
  const username = encodeURIComponent(ownUsername(state) ?? '')
  return featureFlag('season36QOLEnabled')(state)
    ? `${config.mentorChatUrl}/?username=${username}`
    : `${config.olderMentorChatUrl}/chat/start?prefill%5Busername%5D=${username}&value_items_admin[0]=back_office_field`
}
