/*
 * Drives the upgrade of cards, the raising of abilities and the voucher exchange through the
 * client's store, the rendered dialogs and a server world that the tests can inspect and change.
 * `open` loads the cards and renders a screen together with the dialog stack; tests then dispatch
 * or press, and several compare what the store holds (`read`) with what the server holds
 * (`inWorld`). `hub.next` shapes a coming answer of the server, so that failures and overlapping
 * actions can be staged. The last table checks the wording of the upgrade question without a hub.
 */
import {act, cleanup, render, screen} from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import type {ComponentType} from 'react'
import {afterEach, expect, test, vi} from 'vitest'
import {KEY_ALERT, frontDialog, showModal} from '~/base/modals'
import {Provider} from '~/base/react'
import {SCREEN_ROLE_CARDS_ABILITY_UPGRADE, SCREEN_ROLE_CARDS_HUB} from '~/base/screenIds'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {MODAL_UPGRADE_ROLE_CARD_CONFIRMATION} from '~/rolecards/dialogIds'
import {getOwnedRoleCards} from '~/rolecards/operations/collection'
import {
  deselectCardToUpgrade,
  showRoleCardAbilityUpgrade,
  toggleCardToUseDuringAbilityUpgrade,
  toggleCardToUseDuringUpgrade,
  upgradeRoleCardAbility,
} from '~/rolecards/operations/upgrade'
import {initAbilityExchangeVouchers, showAbilityExchange} from '~/rolecards/operations/vouchers'
import type {RoleCardAbility} from '~/rolecards/records/ability'
import {OwnedRoleCard} from '~/rolecards/records/card'
import {ownRoleCards} from '~/rolecards/state/collection'
import {
  abilityToUpgradeSet,
  KEY_ROLE_CARD_UPGRADE_LOADING,
  KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD,
  showCardDetails,
} from '~/rolecards/state/keys'
import {roleCardToUpgrade} from '~/rolecards/state/upgrade'
import {cardUpgradeDialogs} from '~/rolecards/upgrade/dialogs'
import {rarityUpgradeText} from '~/rolecards/upgrade/rarityUpgradeText'
import {UpgradeRoleCardAbilityScreen} from '~/rolecards/upgrade/UpgradeRoleCardAbilityScreen'
import {UpgradeRoleCardScreen} from '~/rolecards/upgrade/UpgradeRoleCardScreen'
import {StackDialogs} from '~/ui/dialog/context'
import {roleCardsOf} from '../../../server/core/roleCards/owners.ts'
import {openScreens} from '../../../tests/screens'
import {visitHub} from '../../../tests/visitHub'
import type {ListProps} from '~/ui/sharedProps'

// The list is replaced by its header, so whatever a screen puts into its rows is not drawn. Tests
// therefore choose cards with dispatches instead of presses.
vi.mock('~/ui/layout/List', () => ({List: ({header}: ListProps<unknown>) => header}))

/**
 * The top-level await turns the map of loaders into a map of components before a test runs, so
 * `renderDialog` can return a dialog synchronously.
 */
const dialogs: Record<string, ComponentType> = Object.fromEntries(
  await Promise.all(Object.entries(cardUpgradeDialogs).map(async ([id, load]) => [id, await load()])),
)
const renderDialog = (id: string) => {
  // An id outside `cardUpgradeDialogs` would give undefined here, and React would throw on
  // rendering it.
  const Dialog = dialogs[id]!
  return <Dialog />
}

/** Maren has a rare seer that whispers, and four common cards. */
async function open(Screen: ComponentType = () => null) {
  const hub = await visitHub()
  await hub.dispatch(getOwnedRoleCards())
  render(
    <Provider store={hub}>
      <Screen />
      <StackDialogs render={renderDialog} />
    </Provider>,
  )
  // Read after the awaited load. Before it, `find` could come back undefined, and the `!` below
  // would hide that until a test used the card.
  const cards = hub.read(ownRoleCards)
  return {
    ...hub,
    inWorld: roleCardsOf(hub.world, hub.read(ownPlayerId)!),
    rare: cards.find(card => card.rarity === 'RARE')!,
    commons: cards.filter(card => card.rarity === 'COMMON'),
    // A function, because the card in the overlay changes while a test runs.
    shownCard: () => hub.read(KEY_ROLE_CARDS_DETAILS_OVERLAY_CARD),
  }
}
/**
 * With a dialog open, the screen and the dialog can both have a button of the same name. The
 * dialogs are rendered after the screen, so the last match is the one in the dialog.
 */
const press = async (name: string | RegExp) => userEvent.click((await screen.findAllByRole('button', {name})).at(-1)!)

/**
 * Ends with the confirmation open and nothing sent yet: the press on "Upgrade" in here opens the
 * question, and the next one, made by the test, sends the request.
 */
async function askToUpgradeCommon() {
  const hub = await open(UpgradeRoleCardScreen)
  act(() => hub.dispatch(toggleCardToUseDuringUpgrade(hub.commons[0]!)))
  // One of three cards is chosen, so the button asks for 2 more, and pressing it must not open the
  // confirmation.
  await press('Choose 2 more cards')
  expect(screen.queryByRole('dialog')).toBeNull()
  await press('Fill with unequipped cards')
  await press('Upgrade')
  return hub
}

// Unmounts what a test rendered. If it stayed in the document, `press` could find its buttons in
// the next test.
afterEach(cleanup)

test('an upgrade that has failed says so, costs nothing, and can be sent again', async () => {
  const hub = await askToUpgradeCommon()
  const [card] = hub.commons
  // The failure applies to one request: the second press below gets through without further
  // preparation.
  hub.next(`/roleCards/owned/${card!.id}/upgrade`, {status: 500})
  await press('Upgrade')
  await screen.findByText(/could not be confirmed/)
  expect(hub.inWorld.cards).toHaveLength(5)
  await press('Upgrade')
  await press(/Skip|See the card/)
  expect(hub.shownCard()).toMatchObject({id: card!.id, rarity: 'RARE'})
  // Ids are sorted on both sides, since the order of the cards is not what is being compared.
  expect(
    hub
      .read(ownRoleCards)
      .map(({id}) => id)
      .sort(),
  ).toEqual(hub.inWorld.cards.map(({id}) => id).sort())
  // Three commons go in and one rare card comes out under the id of the first, so 5 cards become 5
  // - 2 = 3.
  expect(hub.inWorld.cards).toHaveLength(3)
})

test('an upgrade with a card that another device has used is refused, and is not offered again', async () => {
  const hub = await askToUpgradeCommon()
  // The card vanishes from the server's world alone, so the client still believes that it can be
  // used. After the refusal both sides count 4: the removed card is gone, and no other was spent.
  hub.inWorld.remove([hub.inWorld.find(hub.commons[1]!.id)])
  await press('Upgrade')
  await screen.findByText(/was refused/)
  expect(screen.queryByRole('button', {name: 'Upgrade'})).toBeNull()
  expect([hub.inWorld.cards.length, hub.read(ownRoleCards).length]).toEqual([4, 4])
})

test('an upgrade whose dialog is closed on the way still shows its card', async () => {
  const hub = await askToUpgradeCommon()
  // A bare click inside `act` returns at once, whereas awaiting `press` could give the upgrade
  // time to finish before the dialog is closed.
  act(() => screen.getAllByRole('button', {name: 'Upgrade'}).at(-1)!.click())
  act(() => screen.getByTestId('dialog-background').click())
  await vi.waitFor(() => expect(hub.shownCard()?.rarity).toBe('RARE'))
})

test.each([
  ['worked', {}, undefined],
  ['failed', {status: 500}, /could not be confirmed/],
] as const)('after an upgrade has %s, the card that was chosen while it ran stays chosen', async (_, answer, told) => {
  const hub = await askToUpgradeCommon()
  const [card] = hub.commons
  // The delay keeps the upgrade under way while the dispatches below choose another card and open
  // the confirmation for it.
  hub.next(`/roleCards/owned/${card!.id}/upgrade`, {delayMs: 100, ...answer})
  act(() => screen.getAllByRole('button', {name: 'Upgrade'}).at(-1)!.click())
  act(() => screen.getByTestId('dialog-background').click())
  act(() => {
    // Has to come before the toggle: with the old card deselected, the rare one takes its place as
    // the card to upgrade.
    hub.dispatch(deselectCardToUpgrade())
    hub.dispatch(toggleCardToUseDuringUpgrade(hub.rare))
    hub.dispatch(showModal(MODAL_UPGRADE_ROLE_CARD_CONFIRMATION))
  })
  await vi.waitFor(() => expect(hub.read(KEY_ROLE_CARD_UPGRADE_LOADING)).toBe(false), 3000)
  expect(hub.read(roleCardToUpgrade)?.id).toBe(hub.rare.id)
  if (told) expect(hub.read(KEY_ALERT)?.msg).toMatch(told)
  else expect(hub.shownCard()).toMatchObject({id: card!.id, rarity: 'RARE'})
})

test('the automatic choice says so when it finds nothing to take', async () => {
  const {dispatch, read, rare} = await open(UpgradeRoleCardScreen)
  act(() => dispatch(toggleCardToUseDuringUpgrade(rare)))
  await press('Fill with unequipped cards')
  // The first press must raise no alert and the second must, so the message is not simply the
  // reply to each press.
  expect(read(KEY_ALERT)).toBeUndefined()
  await press('Fill with unequipped cards')
  expect(read(KEY_ALERT)?.msg).toMatch(/not enough/)
})

test('an ability is raised by a tier', async () => {
  const hub = await open(UpgradeRoleCardAbilityScreen)
  act(() => {
    hub.dispatch(abilityToUpgradeSet({roleCard: hub.rare, ability: hub.rare.ability1}))
    // Four cards are toggled, yet the question below speaks of 2.
    for (const card of hub.commons) hub.dispatch(toggleCardToUseDuringAbilityUpgrade(card))
  })
  await press('Upgrade')
  await screen.findByText(/give up 2 cards, and the ability reaches tier 2/)
  await press('Upgrade')
  await press(/Skip|See the card/)
  expect([hub.inWorld.find(hub.rare.id).abilityIds[0], hub.shownCard()?.ability1?.id]).toEqual([
    'whisper-02',
    'whisper-02',
  ])
})

test('a second ability of the same card is raised, too, while the first is still under way', async () => {
  const {dispatch, rare, commons, inWorld} = await open()
  // The two calls below run one after the other up to their first wait, so the second changes the
  // chosen ability and cards while the first request is open. Each gets two commons of its own:
  // `slice(0, 2)` and `slice(2)` split the four without overlap.
  const raise = (ability: RoleCardAbility, cards: readonly OwnedRoleCard[]) => {
    dispatch(showRoleCardAbilityUpgrade(rare, ability))
    for (const card of cards) dispatch(toggleCardToUseDuringAbilityUpgrade(card))
    return dispatch(upgradeRoleCardAbility())
  }
  await act(() => Promise.all([raise(rare.ability1!, commons.slice(0, 2)), raise(rare.ability2!, commons.slice(2))]))
  expect(inWorld.find(rare.id).abilityIds).toEqual(['whisper-02', 'player-note-02'])
})

test('an ability that is raised late neither leaves the screen of another nor covers the card that is looked at', async () => {
  const hub = await open(UpgradeRoleCardAbilityScreen)
  const {names} = openScreens(SCREEN_ROLE_CARDS_HUB, SCREEN_ROLE_CARDS_ABILITY_UPGRADE)
  const other = hub.commons[3]!
  act(() => {
    hub.dispatch(abilityToUpgradeSet({roleCard: hub.rare, ability: hub.rare.ability1}))
    for (const card of hub.commons) hub.dispatch(toggleCardToUseDuringAbilityUpgrade(card))
  })
  await press('Upgrade')
  act(() => screen.getAllByRole('button', {name: 'Upgrade'}).at(-1)!.click())
  act(() => screen.getByTestId('dialog-background').click())
  // Moves on to another card while the first request is open. Its late answer must change neither
  // the open screens nor the overlay.
  act(() => {
    hub.dispatch(abilityToUpgradeSet({roleCard: other, ability: other.ability1}))
    hub.dispatch(showCardDetails(other))
  })
  await vi.waitFor(() => expect(hub.read(KEY_ROLE_CARD_UPGRADE_LOADING)).toBe(false), 3000)
  // 5 cards less the 2 given up leave 3, both opened screens are still there, and the overlay
  // shows the other card.
  expect([hub.inWorld.cards.length, names().length, hub.shownCard()?.id]).toEqual([3, 2, other.id])
})

test('a voucher exchanges an ability in two steps, and cannot be left in between', async () => {
  const hub = await open()
  // Set on the server before the client asks for its vouchers. With two, one is left after the
  // exchange, so the button could come back too early.
  hub.inWorld.voucherCount = 2
  await act(async () => {
    await hub.dispatch(initAbilityExchangeVouchers())
    hub.dispatch(showAbilityExchange(hub.rare))
  })
  expect(screen.queryByRole('button', {name: 'Exchange ability'})).toBeNull()
  await press(/^Whisper/)
  await press('Exchange ability')
  await screen.findByText('Choose the ability that the card gets.')
  expect(screen.queryByRole('button', {name: 'Cancel'})).toBeNull()
  // Kept now, because the exchange is gone from the server once it is confirmed. The test id
  // counts options from 0 and the field from 1, so option 1 is `abilityIdNewOption2`.
  const offeredId = hub.inWorld.exchange!.abilityIdNewOption2
  await userEvent.click(screen.getByTestId('ability-option-1'))
  // What the tab has asked for on opening arrives late.
  await act(() => hub.dispatch(initAbilityExchangeVouchers()))
  // The cards come after the answer: until then no other voucher is offered.
  hub.next('/roleCards/owned', {method: 'GET', delayMs: 400})
  await press('Put it on the card')
  // 200 ms falls inside the 400 ms delay of the cards: the exchange is already settled on the
  // server, but the client still waits for its collection.
  await act(() => new Promise(resolve => setTimeout(resolve, 200)))
  expect([hub.inWorld.exchange, screen.queryByRole('button', {name: 'Exchange ability'})]).toEqual([undefined, null])
  await vi.waitFor(() => expect(hub.read(frontDialog)).toBeUndefined())
  expect([hub.inWorld.find(hub.rare.id).abilityIds[0], hub.shownCard()?.ability1?.id]).toEqual([offeredId, offeredId])
})

// Several patterns include the start of the next sentence, so they also fail if something is
// inserted: "Legendary. This cannot" leaves no room for a line about new abilities.
test.each([
  ['COMMON', 'EPIC', /Epic\. It gains 1 new ability\. This/],
  ['RARE', 'EPIC', /an advanced role/],
  ['RARE', 'LEGENDARY', /Legendary\. This cannot/],
  ['EPIC', 'LEGENDARY', /2 new abilities\. This/],
  ['COMMON', 'MYTHICAL', /3 new abilities, the mythical/],
  ['LEGENDARY', 'MYTHICAL', /a fifth ability/],
] as const)('the question names what %s to %s brings', (rarity, target, text) => {
  expect(rarityUpgradeText(new OwnedRoleCard({roleIdBase: 'seer', rarity}), target, 3)).toMatch(text)
})
