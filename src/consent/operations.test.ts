/*
 * Follows one consent through the three places that may know it: this run, the device and the
 * server. The requests recorded along the way show which place gave the answer.
 */
import {expect, test} from 'vitest'
import {endAccountEpoch} from '~/base/account'
import {accountLeft} from '~/base/store'
import {checkTermsAndConditionsV2Consent, giveTermsAndConditionsV2Consent} from '~/consent/operations'
import {KEY_GRANTED_CONSENT_TYPES} from '~/consent/state'
import {getAndSetPlayer} from '~/core/operations/player'
import {createStore} from '~/base/createStore'
import {stored} from '~/platform/fake/current'
import {visitWorld} from '../../tests/visitWorld.ts'

test('a consent is asked for until it is given, then known in this run, to the server and on this device', async () => {
  const {asked} = visitWorld()
  const store = createStore()
  const check = () => store.dispatch(checkTermsAndConditionsV2Consent())
  // Makes the run forget the account, loads the player anew and clears the recorded requests, so
  // only those of the next check are counted.
  const again = async () => {
    store.dispatch(accountLeft())
    await store.dispatch(getAndSetPlayer(true))
    asked.length = 0
  }
  await again()
  expect(await check()).toBe(false)
  await store.dispatch(giveTermsAndConditionsV2Consent())
  asked.length = 0
  expect([await check(), asked]).toEqual([true, []])

  await again()
  // Giving the consent did not write to the device, so this check has to ask the server, and then
  // it stores the flag.
  expect([await check(), asked.map(({method}) => method)]).toEqual([true, ['GET']])
  expect([...stored.keys()].filter(key => key.startsWith('consent-'))).toHaveLength(1)
  await again()
  // Now the device knows, so nothing is asked; the check only tells the server again.
  expect([await check(), asked.map(({method}) => method)]).toEqual([true, ['PUT']])

  await again()
  // The account changes while the check is still waiting, so its answer must be false and leave no
  // mark in the store.
  const late = check()
  endAccountEpoch()
  expect([await late, KEY_GRANTED_CONSENT_TYPES(store.getState())]).toEqual([false, {}])
})
