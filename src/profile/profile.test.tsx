/*
 * Drives the profile's dialogs and operations against a hub that joins the client's store with a
 * server's world, and checks both sides. Each test gets a new hub, whose `next` shapes the coming
 * answer for a path by status, body, delay or number of times. Dialog tests show one through
 * `open`, press by text or label, and wait with `closed` before they read results. To check what
 * others see, `seenByAldous` signs the same hub in to a second account.
 */
import {profileApi} from '~/profile/api'
import {MODAL_PROFILE} from '~/profile/dialogIds'
import {act, fireEvent, render, screen, waitFor, within} from '@testing-library/react'
import {beforeEach, describe, expect, onTestFinished, test, vi} from 'vitest'
import {AllModals} from '~/app/AllModals'
import {followScreens, KEY_ALERT, KEY_OPEN_DIALOGS, MODAL_LOADING, showModal} from '~/base/modals'
import {config} from '~/base/config'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {SCREEN_CLAN_CHAT, SCREEN_HOME, SCREEN_SHOP} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {getAndSetPlayer} from '~/core/operations/player'
import {HonorSeason} from '~/core/records/honor'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {getFriendsAndFriendRequests} from '~/friends/operations/friends'
import {KEY_FRIEND_REQUESTS, KEY_FRIENDS} from '~/friends/state/friends'
import {MODAL_GAME_PROFILE} from '~/game/dialogIds'
import {showCareerProfile} from '~/game/profile/operations'
import {loadInventory} from '~/inventory/operations/inventory'
import {saveAvatarIfChanged} from '~/inventory/operations/saving'
import {activeAvatarSlot, getAvatarSlots} from '~/inventory/operations/slots'
import {equippedBackground} from '~/inventory/state/inventory'
import {activeBackground} from '~/inventory/state/outfit'
import {setAvatarSlots} from '~/inventory/state/slots'
import * as ids from '~/profile/dialogIds'
import {profileDialogs} from '~/profile/dialogs'
import {
  updateAvatarSlotBackgrounds,
  updateNoteForPlayer,
  updatePersonalMsg,
  updateProfileFavorites,
  updateProfileSwitch,
} from '~/profile/operations/edit'
import {getStatsForPlayer} from '~/profile/operations/load'
import {loadPlayerAchievements} from '~/profile/operations/stats'
import {honorProgress} from '~/profile/records/honor'
import {shownSectionIds} from '~/profile/sections/table'
import {
  avatarSlotsOfPlayer,
  noteOnPlayer,
  badgeIdsOfPlayer,
  favoritesOfPlayer,
  KEY_PROFILE_PLAYER,
} from '~/profile/state/profile'
import {topListApi} from '~/ranked/topLists/api'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {buttonsOf} from '~/ui/dialog/DialogButtons'
import type {ListProps} from '~/ui/sharedProps'
import {READY_PLAYER, VETERAN} from '../../server/auth/accounts.ts'
import {belongings} from '../../server/core/belongings.ts'
import {friendships} from '../../server/core/friendships.ts'
import {villagers} from '../../server/core/villagers.ts'
import {shownSlots, wardrobeOf} from '../../server/core/wardrobe.ts'
import {personFor} from '../../server/games/engine/view.ts'
import {neighbourhood} from '../../server/games/village.ts'
import {gameMoment} from '../../tests/gameMoment'
import {openScreens} from '../../tests/screens'
import {settled, visitHub, type Hub} from '../../tests/visitHub'
import {pressButton} from '../../tests/pressButton'

// Without a layout the real list shows nothing.
vi.mock('~/ui/layout/List', () => ({
  // At most ten items are drawn, so whatever a test presses in a list has to be among the first
  // ten.
  List: ({items, draw}: ListProps<unknown>) =>
    items.slice(0, 10).map((item, index) => <div key={index}>{draw(item, index)}</div>),
}))

const playerId = READY_PLAYER.id
// Loaded before the first test, so that no test has to wait for a dialog's own loading.
await Promise.all(Object.values(profileDialogs).map(load => load()))

let hub: Hub
beforeEach(async () => {
  hub = await visitHub()
  // The server's side is prepared before the two loads below, which bring these items and flags
  // into the client's store.
  const owned = belongings(hub.world, playerId)
  owned.ownsProfileCustomization = true
  for (const id of ['0g16', 'aa4x', 'rvgv']) owned.add('avatarItems', id)
  await hub.dispatch(loadInventory())
  await hub.dispatch(loadFeatureFlags())
})

/**
 * The dialog is in the store before AllModals is first rendered.
 */
function open(show: unknown) {
  hub.dispatch(show as never)
  render(
    <Provider store={hub as never}>
      <AllModals />
    </Provider>,
  )
}
/**
 * Looks only inside the dialog that was opened last, because texts such as 'Save' and 'Cancel' can
 * also stand in one beneath it. The list is read at each call, so a press follows whatever dialog
 * is on top by then.
 */
const topDialog = async () => within(await screen.findByTestId(hub.read(KEY_OPEN_DIALOGS).at(-1)!.modalId))
const press = async (text: string) => fireEvent.click(await (await topDialog()).findByText(text))
/**
 * Searches the whole screen, unlike `press`: a label has to be unique among all open dialogs.
 */
const pressLabel = async (label: string) => fireEvent.click(await screen.findByLabelText(label))
/**
 * The loading dialog is in this list too, so an empty list also means that no save is still
 * covering the screen.
 */
const closed = () => waitFor(() => expect(hub.read(KEY_OPEN_DIALOGS)).toEqual([]))
const alertText = () => hub.read(KEY_ALERT)?.msg
const sort = (mode: ids.SortMode) => showModal(ids.MODAL_SORT_AVATAR_SLOTS, {mode})

/** Maren's profile, as Aldous loads it. */
async function seenByAldous() {
  // This changes the account of the hub itself: everything that the test dispatches or asks
  // afterwards is done by the second player.
  hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
  await hub.dispatch(getAndSetPlayer(true))
  expect(await hub.dispatch(getStatsForPlayer(playerId))).toBe(true)
  const player = hub.read(KEY_PROFILE_PLAYER)!
  return {player, sections: hub.read(shownSectionIds({player, isSelf: false}))}
}

describe('what is edited is what others see', () => {
  test('order and visibility of the entries; hidden numbers and lists are not sent', async () => {
    open(sort('PROFILE_ENTRIES'))
    // Each press moves an entry on to its next visibility. One press leaves the games to friends,
    // which is why they return after the join below; two presses hide level and achievements.
    for (const title of ['Games', 'Level', 'Level', 'Achievements', 'Achievements']) await press(title)
    // Two moves bring the badges above the avatars but not above the games, so strangers see the
    // badges first and a friend sees the games first.
    await pressLabel('Move up: Badges')
    await pressLabel('Move up: Badges')
    await press('Save')
    await closed()

    const stranger = await seenByAldous()
    expect(stranger.sections).toEqual([
      'badges',
      'avatars',
      'rankedGames',
      'events',
      'teamStats',
      'clan',
      'more',
      'note',
    ])
    // A withheld number arrives as -1, whereas the total of experience and the reputation are left
    // out altogether.
    expect(stranger.player).toMatchObject({level: -1, totalWinCount: -1})
    expect([stranger.player.xpTotal, stranger.player.reputation]).toEqual([undefined, undefined])
    // Asked while the second player is still a stranger; the friendship begins only on the next
    // line.
    expect(await profileApi.getAchievements({playerId})).toEqual([])
    friendships(hub.world).join(playerId, VETERAN.id)
    expect((await seenByAldous()).sections[0]).toBe('gameStats')
  })

  test('a level for friends only reaches strangers in no request, top list or game', async () => {
    const known = friendships(hub.world)
    villagers(hub.world).find(playerId)!.profile.visibilityLevel = 'FRIENDS_ONLY'
    // An open request does not make friends of the two. It does put the player into the other's
    // list of requests, one more place where the level has to be withheld.
    known.ask(playerId, VETERAN.id)
    await seenByAldous()
    const seen = async () => {
      await hub.dispatch(getFriendsAndFriendRequests())
      const senders = hub.read(KEY_FRIEND_REQUESTS).map(({originator}) => originator)
      // Before the join the player is found among the senders of requests, afterwards among the
      // friends, so the same lookup serves both calls.
      const maren = [...hub.read(KEY_FRIENDS), ...senders].find(player => player?.id === playerId)
      const topList = JSON.stringify(await topListApi.getTop100())
      // A withheld level of -1 is not above zero and counts as none. The top list is searched as
      // text, so the id would be found at any depth.
      return {hasLevel: maren!.level! > 0, isInTopList: topList.includes(playerId)}
    }
    expect(await seen()).toEqual({hasLevel: false, isInTopList: false})
    expect(personFor(neighbourhood(hub.world).find(playerId)!).level).toBe(-1)
    known.join(playerId, VETERAN.id)
    expect(await seen()).toEqual({hasLevel: true, isInTopList: true})
  })

  test('outfits keep their backgrounds while these are switched off, also when they are worn and saved', async () => {
    hub.signIn(hub.world.accounts.signIn(VETERAN.email, READY_PLAYER.password))
    await hub.dispatch(getAndSetPlayer(true))
    await hub.dispatch(loadInventory())
    await hub.dispatch(getAvatarSlots())
    // Reads the server's wardrobe and not the client's slots, which may come without backgrounds
    // while these are switched off.
    const stored = () =>
      wardrobeOf(hub.world, villagers(hub.world).find(VETERAN.id)!).slots.map(slot => slot.backgroundId)
    const before = stored()
    // Makes sure that there is something to lose: with no backgrounds stored, the comparisons
    // below would hold for nothing.
    expect(before.filter(Boolean)).toHaveLength(5)
    await hub.dispatch(updateAvatarSlotBackgrounds(false))
    // Taken while the backgrounds of the slots are off. Wearing and saving another outfit must
    // leave it as it is.
    const equipped = hub.read(equippedBackground)

    await hub.dispatch(activeAvatarSlot(2))
    expect(await hub.dispatch(saveAvatarIfChanged())).toBe(true)
    // Another server may leave them out of the profile meanwhile.
    const withoutBackgrounds = shownSlots(hub.world, villagers(hub.world).find(VETERAN.id)!)
    hub.next(`/profiles/${VETERAN.id}/avatarSlots`, {body: withoutBackgrounds})
    open(sort('AVATAR_SLOTS'))
    await press('Save')
    await closed()
    expect(stored()).toEqual(before)
    await hub.dispatch(getAndSetPlayer(true))
    // With the switch off, the equipped background is also the active one, although slot 2 has one
    // of its own.
    expect([hub.read(equippedBackground), hub.read(activeBackground)]).toEqual([equipped, equipped])

    await hub.dispatch(updateAvatarSlotBackgrounds(true))
    // Slot 2 was made active above, so switching on brings out the background that has been stored
    // with it all along.
    expect(hub.read(activeBackground)?.id).toBe(before[2])

    // Switched on by a request whose answer was lost.
    await hub.dispatch(updateAvatarSlotBackgrounds(false))
    // Empties the client's slots, so that the next load has to fill them from the answer without
    // backgrounds.
    hub.dispatch(setAvatarSlots())
    hub.next('/avatarSlots', {body: withoutBackgrounds})
    await hub.dispatch(getAvatarSlots())
    // Until here the client holds slots without backgrounds and takes the switch to be off. The
    // two loads that follow have to correct both, or saving slot 1 would write the gaps back to
    // the server.
    villagers(hub.world).find(VETERAN.id)!.profile.avatarSlotBackgroundEnabled = true
    await hub.dispatch(getAndSetPlayer(true))
    await hub.dispatch(getAvatarSlots())
    await hub.dispatch(activeAvatarSlot(1))
    expect(await hub.dispatch(saveAvatarIfChanged())).toBe(true)
    expect(stored()).toEqual(before)
  })

  test('hiding the highest veteran badge does not bring out a lower one', async () => {
    open(sort('BADGES'))
    await press('Medal of the village')
    await press('Save')
    await closed()
    await seenByAldous()
    const badgeIds = hub.read(badgeIdsOfPlayer(playerId))!
    // The filter ignores any other badges. Of the three that beforeEach hands out, only 'rvgv' may
    // be left after a single press.
    expect(['0g16', 'aa4x', 'rvgv'].filter(id => badgeIds.includes(id))).toEqual(['rvgv'])
  })

  test('an avatar is moved and another hidden', async () => {
    const [first, second] = (await profileApi.getAvatarSlotsForPlayer({playerId})) as {avatarHairId: string}[]
    // If the two looked alike, the check of the order at the end would pass without any move.
    expect(first!.avatarHairId).not.toBe(second!.avatarHairId)
    open(sort('AVATAR_SLOTS'))
    await pressLabel('Move up: Avatar 2')
    // Titles go by position: after the move, 'Avatar 2' is the avatar that used to be first, and
    // that one is hidden. The former second remains alone, in slot 0.
    await press('Avatar 2')
    await press('Save')
    await closed()
    await seenByAldous()
    expect(await profileApi.getAvatarSlotsForPlayer({playerId})).toMatchObject([
      {slot: 0, avatarHairId: second!.avatarHairId},
    ])
  })

  test('three favourites at most, in the order chosen', async () => {
    open(showModal(ids.MODAL_EDIT_FAVORITES_PICKER))
    // Villager, Seer and Medium fill the three places, so Jailer is not taken. The next press on
    // Villager removes it and the last one adds it again at the end, which gives seer, medium,
    // villager.
    for (const role of ['Villager', 'Seer', 'Medium', 'Jailer', 'Villager', 'Villager']) await pressLabel(role)
    await press('Save')
    await closed()
    await seenByAldous()
    expect(hub.read(favoritesOfPlayer(playerId))?.map(({roleId}) => roleId)).toEqual(['seer', 'medium', 'villager'])
  })

  test('the message and the colours, without a colour that was only tried', async () => {
    open(showModal(ids.MODAL_EDIT_PROFILE))
    fireEvent.change(await screen.findByLabelText('Personal message'), {target: {value: 'Hello'}})
    await press('Colour my profile')
    // Read anew at each call, so it is the colour picker that was opened just before.
    const picker = () => hub.read(KEY_OPEN_DIALOGS).at(-1) as any
    await press('Top colour')
    // A change is only a trial, which 'Cancel' drops: the top colour is saved as '#1976D2'. A
    // selected colour counts at once, so the later 'Cancel' does not take '#222222' back.
    act(() => picker().onColorChange('#111111'))
    await press('Cancel')
    await press('Bottom colour')
    act(() => picker().onColorSelected('#222222'))
    await press('Cancel')
    await press('Save')
    await closed()
    expect((await seenByAldous()).player).toMatchObject({
      personalMsg: 'Hello',
      equippedBackgroundGradientPrimary: '#1976D2',
      equippedBackgroundGradientAccent: '#222222',
    })
  })
})

test('whoever has left before the profile was saved is not led to the icons', async () => {
  const {names} = openScreens(SCREEN_HOME)
  // The navigator would otherwise outlast this test and be met by the following ones.
  onTestFinished(() => NavigationService.setTopLevelNavigator(undefined))
  open(showModal(ids.MODAL_EDIT_PROFILE))
  fireEvent.change(await screen.findByLabelText('Personal message'), {target: {value: 'Hello'}})
  // The delay leaves time to push the shop while the save is still under way.
  hub.next('/players/profile', {delayMs: 50})
  await press(strings.common_edit_icon)
  await act(() => NavigationService.push(SCREEN_SHOP))
  await closed()
  // Waits beyond the closing of the dialog, so that a late step to the icons would still show up
  // among the names.
  await settled()
  expect(names()).toEqual([SCREEN_HOME, SCREEN_SHOP])
})

test.each([
  ['a message, throttled', 429, '/players/personalMsg', updatePersonalMsg('Hello')],
  ['a switch, throttled', 429, '/players/profileSwitches/hideBadges', updateProfileSwitch('hideBadges', true)],
  ['a message, signed out', 401, '/players/personalMsg', updatePersonalMsg('Hello')],
])('%s: it is sent once, and not taken for an objection to its words', async (_, status, path, save) => {
  // The answer is kept ready for nine requests: a second attempt would meet it too and appear
  // among the paths, where exactly one is expected.
  hub.next(path, {status, body: {message: 'Slow down'}, times: 9})
  // Forgets the requests made while the hub was set up, so that only those of this save are
  // compared.
  hub.asked.length = 0
  expect(await hub.dispatch(save)).toBe(false)
  expect(hub.paths()).toEqual([expect.stringContaining(path)])
  // Had explainRefusal taken the answer to a message for a refusal, the alert would quote 'Slow
  // down'. The general text shows that it did not.
  expect(hub.read(KEY_ALERT)?.msg).toBe(strings.profile_not_saved)
})

test.each([
  {
    dialog: showModal(ids.MODAL_EDIT_PROFILE),
    path: '/players/profile',
    edit: async (text: string) =>
      fireEvent.change(await screen.findByLabelText('Personal message'), {target: {value: text}}),
    saved: () => hub.read(KEY_PLAYER)?.personalMsg,
    edits: ['Hello', 'Hello there'],
  },
  {
    dialog: showModal(ids.MODAL_EDIT_FAVORITES_PICKER),
    path: '/profileFavorites',
    edit: pressLabel,
    // The last favourite is the one picked last, so after the second save it has to be the second
    // edit.
    saved: () => hub.read(favoritesOfPlayer(playerId))?.at(-1)?.roleId,
    edits: ['Seer', 'Medium'],
  },
])('what is edited while $path saves is still there to be saved', async ({dialog, path, edit, saved, edits}) => {
  open(dialog)
  const [first, second] = edits as [string, string]
  await edit(first)
  // Keeps the first save open long enough for the second edit to be made before the answer.
  hub.next(path, {delayMs: 100})
  await press('Save')
  await edit(second)
  // The store first takes on what was sent, without the second edit. That edit has to survive this
  // in the open dialog, since the second 'Save' is pressed without entering it again.
  await waitFor(() => expect(saved()?.toLowerCase()).toBe(first.toLowerCase()))
  await act(() => settled())
  await press('Save')
  await closed()
  expect(saved()?.toLowerCase()).toBe(second.toLowerCase())
})

test.each(['after', 'before'])('colours that are saved %s a new message has been answered keep it', async when => {
  open(showModal(ids.MODAL_EDIT_PROFILE))
  fireEvent.change(await screen.findByLabelText('Personal message'), {target: {value: 'Hello'}})
  // With 50 ms the message is answered before the colours are saved. With 500 ms it is still open
  // then, so the second save has to wait and read the message again, as updateProfile does, or it
  // would send the old one.
  hub.next('/players/profile', {delayMs: when === 'after' ? 50 : 500})
  await press('Save')
  // Closes the dialog but does not stop the request, which goes on while the dialog is opened
  // anew.
  await press('Cancel')
  act(() => void hub.dispatch(showModal(ids.MODAL_EDIT_PROFILE)))
  if (when === 'after') await waitFor(() => expect(hub.read(KEY_PLAYER)?.personalMsg).toBe('Hello'))
  await press('Colour my profile')
  await press('Save')
  await closed()
  expect(hub.read(KEY_PLAYER)).toMatchObject({
    personalMsg: 'Hello',
    equippedBackgroundGradientPrimary: expect.any(String),
  })
})

test('favourites that are opened again while they are saved are those that were chosen', async () => {
  open(showModal(ids.MODAL_EDIT_FAVORITES_PICKER))
  await pressLabel('Seer')
  hub.next('/profileFavorites', {delayMs: 100})
  await press('Save')
  await press('Cancel')
  act(() => void hub.dispatch(showModal(ids.MODAL_EDIT_FAVORITES_PICKER)))
  await pressLabel('Medium')
  await press('Save')
  await closed()
  // A save sends the whole list. Had the picker opened with the favourites from before the first
  // save, 'seer' would be missing here.
  expect(hub.read(favoritesOfPlayer(playerId))?.map(({roleId}) => roleId)).toEqual(['seer', 'medium'])
})

test.each([
  ['PROFILE_ENTRIES', 'Level', '/players/profileEntries'],
  ['AVATAR_SLOTS', 'Avatar 2', '/avatarSlots'],
  ['BADGES', 'Medal of the village', '/inventory/badgeVisibility'],
] as const)('%s that are opened again while they are saved show what was chosen', async (mode, title, path) => {
  open(sort(mode))
  // Compares the whole text around the title, so the test need not know what each visibility is
  // called.
  const visibility = async () => (await (await topDialog()).findByText(title)).parentElement!.textContent
  const before = await visibility()
  await press(title)
  const chosen = await visibility()
  // Only the write is delayed; reading the same path when the dialog opens again is not held up by
  // this.
  hub.next(path, {method: 'PUT', delayMs: 50})
  await press('Save')
  await press('Cancel')
  act(() => void hub.dispatch(sort(mode)))
  // The first value makes sure that the press changed something. Otherwise the old state would
  // pass for the chosen one in the second comparison.
  expect([chosen === before, await visibility()]).toEqual([false, chosen])
})

test('while the profile is saved on the way to the icons, nothing else can be begun', async () => {
  open(showModal(ids.MODAL_EDIT_PROFILE))
  fireEvent.change(await screen.findByLabelText('Personal message'), {target: {value: 'Hello'}})
  hub.next('/players/profile', {delayMs: 50})
  await press(strings.common_edit_icon)
  // The loading dialog lies on top of the profile's, which stays open beneath it until the save is
  // answered.
  expect(hub.read(KEY_OPEN_DIALOGS).map(({modalId}) => modalId)).toEqual([ids.MODAL_EDIT_PROFILE, MODAL_LOADING])
  await closed()
})

test.each([
  ['badges', sort('BADGES'), '/inventory/badgeVisibility'],
  ['favourites', showModal(ids.MODAL_EDIT_FAVORITES_PICKER), `/profiles/${playerId}/favorites`],
])('%s that could not be loaded cannot be overwritten', async (_, show, path) => {
  // Three failures in a row, so that up to two further attempts fail as well.
  hub.next(path, {status: 500, times: 3})
  open(show)
  await screen.findByText('Try again')
  // Where nothing is known of the present choice, there must be no button that would replace it.
  expect(screen.queryByText('Save')).toBeNull()
})

// The first message never leaves the client: '\n', '\r\n' and '\r' each count as one break, which
// makes five lines. The others are sent, and undefined leaves the answer to the server. A '3' is
// read as a limit of lines, and a 400 without a message gets the general text.
test.each([
  ['a\nb\r\nc\rd\ne', undefined, 'A message can have 4 lines at most. Yours has 5.'],
  ['a\nb\nc\nd', {status: 400, body: {message: '3'}}, 'A message can have 3 lines at most. Yours has 4.'],
  ['see www.a.example', undefined, 'not allowed in a personal message: www.a.example'],
  ['a', {status: 403, body: {message: 'personal-msg-frozen'}}, 'frozen'],
  ['a', {status: 400}, 'could not be saved'],
])('the refused message %j is not saved, and the player is told why', async (msg, answer, text) => {
  if (answer) hub.next('/players/personalMsg', answer)
  expect(await hub.dispatch(updatePersonalMsg(msg))).toBe(false)
  expect([alertText(), hub.read(KEY_PLAYER)?.personalMsg]).toEqual([expect.stringContaining(text), ''])
})

test('a late answer does not replace the profile that was opened after it', async () => {
  // The first player's answers are held back for 30 ms, so that they arrive after those for the
  // second, which was asked for last.
  hub.next('/profiles/resident-1', {delayMs: 30})
  hub.next('/profiles/resident-1/badges', {delayMs: 30})
  await Promise.all([hub.dispatch(getStatsForPlayer('resident-1')), hub.dispatch(getStatsForPlayer('resident-2'))])
  expect(hub.read(KEY_PROFILE_PLAYER)?.id).toBe('resident-2')
  expect(hub.read(avatarSlotsOfPlayer('resident-2'))).toHaveLength(4)
})

test('a note that was saved while the profile was loading stays', async () => {
  // The old note is read before the save but answered after it. The load then finds that the
  // stored note has changed since it began, and drops 'Old'.
  hub.next('/profiles/resident-2/note', {method: 'GET', delayMs: 50, body: {note: 'Old'}})
  const load = hub.dispatch(getStatsForPlayer('resident-2'))
  expect(await hub.dispatch(updateNoteForPlayer('resident-2', 'Bluffs'))).toBe(true)
  await load
  expect(hub.read(noteOnPlayer('resident-2'))).toBe('Bluffs')
})

test('of two notes or choices of favourites the later one stays, though the first is answered late', async () => {
  // The delay meets the first save of each kind. Sent side by side, the second would be answered
  // first and then be replaced by the first.
  hub.next('/profiles/resident-2/note', {method: 'PUT', delayMs: 50})
  hub.next('/profileFavorites', {delayMs: 50})
  const changes = [
    updateNoteForPlayer('resident-2', 'Honest'),
    updateNoteForPlayer('resident-2', 'Bluffs'),
    updateProfileFavorites([], ['seer']),
    updateProfileFavorites([], ['medium']),
  ]
  await Promise.all(changes.map(change => hub.dispatch(change)))
  const shown = () => [hub.read(noteOnPlayer('resident-2')), hub.read(favoritesOfPlayer(playerId))?.[0]?.roleId]
  expect(shown()).toEqual(['Bluffs', 'medium'])
  // Loads both profiles again, so the later choice must also have come last on the server and not
  // only in the store.
  await hub.dispatch(getStatsForPlayer('resident-2'))
  await hub.dispatch(getStatsForPlayer(playerId))
  expect(shown()).toEqual(['Bluffs', 'medium'])
})

test('a profile that fails to load can be closed', async () => {
  open(showModal(MODAL_PROFILE, {playerId: 'nobody'}))
  await screen.findByText('The profile could not be loaded')
  await press('OK')
  await closed()
})

test('a profile of which something is missing shows the rest, and says so', async () => {
  // The load of the profile gives false for one failed part, yet the parts that did arrive are
  // stored and can be drawn.
  hub.next('/profiles/resident-2/badges', {status: 500, times: 3})
  open(showModal(MODAL_PROFILE, {playerId: 'resident-2'}))
  await screen.findByText('The rest could not be loaded.')
  await screen.findByTestId('profile-favorites')
})

test('from a profile a player is blocked, and a note is kept', async () => {
  open(showModal(MODAL_PROFILE, {playerId: 'resident-2'}))
  await press('Block')
  // The handler of the question is called straight from the store, in place of a press on its
  // button.
  await act(async () => hub.read(KEY_ALERT)!.handlePositive!())
  await screen.findByText('Unblock')
  await press('Your note')
  fireEvent.change(await screen.findByLabelText('Your note'), {target: {value: 'Bluffs'}})
  await press('Save')
  // Asks the API and not the store, so the note must have reached the server.
  await waitFor(async () => expect((await profileApi.getNoteForPlayer({playerId: 'resident-2'}))?.note).toBe('Bluffs'))
})

// Without anonymity the ranked game keeps outfits and badges but no statistics; with it, the
// statistics stay and the looks go. Favourites are left in both.
test.each([
  [{isRanked: true, isCensored: true}, ['favorites', 'avatars', 'badges']],
  [{isAnonymous: true, isCensored: true}, ['favorites', 'gameStats', 'rankedGames']],
])('a game with %j leaves only %j', async (rules, expected) => {
  await hub.dispatch(getStatsForPlayer('resident-2'))
  const player = hub.read(KEY_PROFILE_PLAYER)!.copy({seasonPlayedCount: 1})
  expect(hub.read(shownSectionIds({...rules, player, isSelf: false}))).toEqual(expected)
})

describe('in a game', () => {
  // Gives the data of the dialog without rendering it; the tests read its buttons through
  // buttonsOf.
  const buttonsFor = (id: string) => {
    hub.dispatch(showCareerProfile(id))
    return hub.read(KEY_OPEN_DIALOGS).at(-1)!
  }

  test('a request is accepted from the profile', async () => {
    await hub.dispatch(getFriendsAndFriendRequests())
    const data = buttonsFor('resident-13')
    expect(buttonsOf(data).map(({title}) => title)).toEqual(expect.arrayContaining(['Report', 'Decline']))
    await pressButton(data, strings.friends_request_title)
    // Looks at the server's friendships, so an accepted request that changed only the client would
    // not pass.
    expect(friendships(hub.world).of(playerId).has('resident-13')).toBe(true)
  })

  test('an anonymous player is not given away', async () => {
    const {username, personalMsg} = villagers(hub.world).find('resident-2')!.profile
    hub.dispatch(
      gameMoment({settings: {anonymousPlayersEnabled: true}, players: {1: {id: 'resident-2', username: 'Masked'}}}),
    )
    open(showCareerProfile('resident-2'))
    // The favourites show that the profile has been drawn. Checked any earlier, the words below
    // could be absent merely because nothing was there yet.
    await screen.findByTestId('profile-favorites')
    const shown = screen.getByTestId(MODAL_GAME_PROFILE).textContent
    expect(shown).toContain('Masked')
    for (const secret of [username, String(personalMsg), 'Add friend', 'Your note']) expect(shown).not.toContain(secret)
  })

  test.each(['lobby-setup', 'game-over'] as const)(
    'with the status %s, anonymous players can be befriended',
    status => {
      const players = {1: {id: 'resident-2', username: 'Bryony'}}
      hub.dispatch(gameMoment({status, settings: {anonymousPlayersEnabled: true}, players}))
      const data = buttonsFor('resident-2')
      expect(buttonsOf(data).map(({title}) => title)).toContain(strings.friends_add)
      // No substitute name is handed to the dialog in these two statuses, although the game has
      // anonymous players.
      expect(data).toMatchObject({fakeUsername: undefined})
    },
  )
})

test('the fifth tap on the headhunter finds the hidden item', async () => {
  const owns = () => belongings(hub.world, playerId).owns('avatarItems', config.avatarItemIds.achievementItem)
  await hub.dispatch(loadPlayerAchievements(playerId))
  open(showModal(ids.MODAL_ACHIEVEMENTS, {playerId, username: 'Maren'}))
  await press('Hard')
  // Switched on only after the last press that waits for the screen, and off again before waitFor,
  // because such waiting needs time that really passes.
  vi.useFakeTimers()
  for (let tap = 0; tap < 5; tap++) {
    // Checked before each tap, so the item must still be missing after the fourth.
    expect(owns()).toBe(false)
    fireEvent.click(screen.getByTestId('headhunter-achievement'))
    // Six seconds go by after each tap, and the taps still have to add up to five.
    await act(() => vi.advanceTimersByTimeAsync(6000))
  }
  vi.useRealTimers()
  await waitFor(() => expect(owns()).toBe(true))
})

// The map gives the honor at which each tier ends. With 250, the 100 of the first tier are done:
// 250 - 100 = 150 of the 300 - 100 = 200 that the second takes. With 900 all three are done, and
// the last one is shown as full, 300 of 600 - 300.
test.each([
  [50, {tier: 0, current: 50, needed: 100}],
  [250, {tier: 1, current: 150, needed: 200}],
  [900, {tier: 3, current: 300, needed: 300}],
])('with %i honor a player stands at %j', (honor, expected) => {
  expect(honorProgress(honor, new HonorSeason({requiredHonorMap: {0: 100, 1: 300, 2: 600}}))).toEqual(expected)
})

test('a profile that was covered while another was looked at is there again', async () => {
  // Takes the whole stack of screens, from the lowest to the one on top, and lets the dialogs
  // follow it.
  const show = (...names: string[]) => act(() => hub.dispatch(followScreens(openScreens(...names).routes())))
  const [first, second] = villagers(hub.world).residents.map(({profile}) => profile)
  show(SCREEN_HOME)
  open(showModal(MODAL_PROFILE, {playerId: first!.id}))
  await screen.findByLabelText(first!.username)
  show(SCREEN_HOME, SCREEN_CLAN_CHAT)
  act(() => void hub.dispatch(showModal(MODAL_PROFILE, {playerId: second!.id})))
  await screen.findByLabelText(second!.username)
  show(SCREEN_HOME)
  // The store holds one profile player at a time, and the second has taken that place. The first
  // has to be put back when its dialog is uncovered.
  await waitFor(() => expect(hub.read(KEY_PROFILE_PLAYER)?.id).toBe(first!.id))
  await screen.findByLabelText(first!.username)
})
