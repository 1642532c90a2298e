/*
 * Checks which slides a summary yields, and follows a claim from the home button to the inventory,
 * including a refusal before it and a repeat after it.
 */
import {act, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {ownedAvatarItemIds} from '~/inventory/state/inventory'
import {WrappedButton} from '~/wrapped/components/WrappedButton'
import {claimWrappedReward, loadWrapped} from '~/wrapped/operations'
import {WrappedData} from '~/wrapped/records'
import {slidesOf} from '~/wrapped/slides'
import {activeWrappedData} from '~/wrapped/state'
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {press, SLOW, visitShop} from '../../tests/visitShop'

vi.setConfig({testTimeout: 30_000})

test('slides that have nothing to tell are left out', () => {
  // 3000 minutes make 50 hours and 2.1 days. The counts that are not given leave their slides out.
  const slides = slidesOf(new WrappedData({year: 2029, playTimeMinutes: 3000, giftsReceived: 1}))
  expect(slides.map(({id}) => id)).toEqual(['intro', 'playTime', 'gifts'])
  expect(slides[1]).toMatchObject({figures: [{value: 50}], remark: expect.stringContaining('2.1')})
  // No gifts were sent, so that figure is missing, and the caption for a single gift is in the
  // singular.
  expect(slides[2]!.figures).toEqual([{value: 1, caption: 'gift received'}])
})

test('the reward is claimed on the last slide, which takes the button off home', async () => {
  const {world, signIn, dispatch, read, next} = await visitShop(<WrappedButton style={undefined} />)
  signIn(world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
  await act(() => dispatch(loadWrapped()))
  // Read before the claim, because afterwards no summary is on offer.
  const {rewardAvatarItemId} = read(activeWrappedData)!
  // With its small "y" this text differs from the refusal that passes as success, so the claim has
  // to resolve to false.
  next('/wrapped/claimReward', {status: 400, body: {message: 'you already own this'}})
  expect(await dispatch(claimWrappedReward(0))).toBe(false)

  await press(/^Your \d{4}$/i)
  // The reward's icon in the row leads straight to the last page, without passing the others.
  await press('A keepsake for you')
  await press('Claim')
  await screen.findByText('It is in your inventory.', {}, SLOW)
  expect(read(ownedAvatarItemIds).has(rewardAvatarItemId!)).toBe(true)
  // With nothing on offer, `WrappedButton` draws nothing.
  expect(read(activeWrappedData)).toBeUndefined()
  // The server now refuses with "You already own this", which is no failure.
  expect(await act(() => dispatch(claimWrappedReward(0)))).toBe(true)
})
