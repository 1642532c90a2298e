/*
 * Describes two changes to `testChanges`: the operation to run, the request it sends, how to load
 * the result again and what the state then shows. Linking needs an authorization first, so its
 * `prepare` plays the provider's page and leaves the callback in a variable that `change` reads.
 */
import {extractCallbackDataFromUrl, type CallbackData} from '~/linking/accounts/callbacks'
import {getLinkedAccount, handleOAuthCallback, startOAuth} from '~/linking/accounts/operations'
import {linkStates} from '~/linking/accounts/state'
import {getOwnPledge, setPledge} from '~/linking/creators/operations'
import {KEY_OWN_PLEDGE} from '~/linking/creators/state'
import {called} from '~/platform/fake/current'
import {servers} from '~/platform/servers'
import {ask} from '../../server/server.ts'
import {testChanges} from '../../tests/changes'
import type {Hub} from '../../tests/visitHub'

/**
 * Filled by `authorize`, which has to run before the change does.
 */
let callback: CallbackData
/** The player has allowed it on the provider's page. */
async function authorize({world, dispatch}: Hub) {
  world.address = servers.home
  await dispatch(startOAuth('discord'))
  // The last page left for is the provider's. Its address already has a query, so the decision can
  // be appended with `&`.
  const {pathname: path, searchParams: query} = new URL(`${called('device.leavePage').at(-1)![0]}&decision=allow`)
  const reply = await ask(world, {method: 'GET', path, query, headers: {}, read: async () => undefined})
  // The decision is answered with a redirect, whose Location carries the code and state.
  callback = extractCallbackDataFromUrl((reply as {headers: {Location: string}}).headers.Location)!
}
const {KEY_LINKED_ACCOUNT, KEY_LINKING_ERROR} = linkStates.discord

// Disconnecting is tried three times, since it harms nobody to repeat it.
testChanges({
  'supporting a creator': {
    change: () => setPledge('HOWL'),
    request: 'PUT /core/creatorProgram/pledge',
    load: getOwnPledge(),
    shows: state => KEY_OWN_PLEDGE(state)?.creatorName,
    isRepeatable: true,
    isGivenUp: true,
    isSilent: true,
  },
  'connecting an account': {
    prepare: authorize,
    // Reads `callback` only when called, since it is still unset while this object is built.
    change: () => handleOAuthCallback('discord', callback),
    // An authorization counts once.
    pressedOnce: true,
    request: 'POST /core/discord/auth/link',
    load: getLinkedAccount('discord'),
    // Shows the error beside the name, so a failed attempt differs from one that never ran.
    shows: state => [KEY_LINKED_ACCOUNT(state)?.shownName, KEY_LINKING_ERROR(state)],
  },
})
