/** The phones' bundles (`npm run bundle:phones`), each run on a phone without a screen. */
import {createRequire} from 'node:module'
import {describe, expect, onTestFinished, test, vi} from 'vitest'
import {READY_PLAYER, VETERAN} from '../server/auth/accounts.ts'
import {belongings} from '../server/core/belongings.ts'
import {furnishVeteran} from '../server/core/veteran.ts'
import {villagers} from '../server/core/villagers.ts'
import {gameServers} from '../server/games/gameServer.ts'
import {push} from '../server/push.ts'
import {scriptedVoice} from './phones/nativeModules.ts'
import type {Phone} from './phones/phone.ts'
import {startPhone} from './phones/start.ts'
import {stillGame} from './stillGame.ts'

/** Libraries look for these and do without them. */
const OPTIONAL_MODULES =
  /^(NativePerformanceCxx|FrameRateLogger|Native(Unimodule|Modules)Proxy|ExpoUpdates|EXDevLauncher|ExpoGo|PlatformLocalStorage|RNC_AsyncSQLiteDBStorage)$/

/**
 * The voice test compares the scripted service's `state` with this: any other value counts as
 * having left the channel.
 */
const IN_CHANNEL = 19

/**
 * Tries Google first, to see that the refusal leaves the way by e-mail open. Nothing is tapped
 * after the name, so entering it has to complete the account and lead home.
 */
async function signUp(phone: Phone) {
  for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Sign up with Google']) await phone.tap(label)
  await phone.see(/not available in this version/)
  await phone.tap('Sign up with e-mail')
  await phone.enter('E-mail', 'fern@example.com')
  await phone.enter('Password', 'candle77')
  await phone.enter('Name', 'Fern')
  await phone.see('200 XP to level 2')
}

/**
 * Starts at home and ends there. The caller has to set the speed of the next deal beforehand,
 * since the whole game must be over within the 90 seconds allowed for it.
 */
async function playFirstGame(phone: Phone) {
  for (const label of ['Play', 'Quick game', 'Next']) await phone.tap(label)
  for (const next of ['Next', 'Next']) {
    // Views name their role in either of two props, so both are read. The last match is an option
    // of the page in front, even if earlier pages are still among the views.
    const isChoice = ({props}: {props: Record<string, unknown>}) => (props.role ?? props.accessibilityRole) === 'radio'
    phone.screen.touch(await phone.until('a choice', () => phone.screen.views().findLast(isChoice)))
    await phone.tap(next)
  }
  await phone.tap('Real game')
  await phone.see('game-over', 90_000)
  for (const label of ['Continue', 'Skip']) await phone.tap(label)
  await phone.see('Stayed to the end')
  await phone.tap('Home')
  await phone.see(/XP to level/)
}

/** Allows the access on the provider's page, and gives the link that leads back to the app. */
async function allowAccess(phone: Phone) {
  // `pop` also removes the address, so a second linking on the same phone waits for its own page
  // and does not find the old one.
  const page = await phone.until("the provider's page", () => phone.record.openedAddresses.pop())
  // The redirect leads to the app's own scheme, which `fetch` cannot follow. With `manual` it
  // hands over the answer, and the link is read from its header.
  const answer = await fetch(phone.resolve(`${page}&decision=allow`), {redirect: 'manual'})
  return answer.headers.get('Location')!
}

describe.each(['android', 'ios'] as const)('%s', os => {
  test('a newcomer signs up, plays a game with sound, and is notified while the app is in the background', async () => {
    const {phone, world} = await startPhone(os)
    const {notifications, sounds} = phone.record
    // Both reminders have to be there first: otherwise the later wait for none could succeed
    // before they had been scheduled.
    await phone.until('the reminders to play', () => notifications.size === 2)
    await signUp(phone)
    await phone.until('home to cancel the reminders', () => notifications.size === 0)

    // Set before the player asks for a game, because it applies to the next deal.
    gameServers(world)[0].nextDeal = {role: 'seer', speed: 200}
    await playFirstGame(phone)
    expect(sounds.join()).toContain('rooster')

    phone.emit('appStateDidChange', {app_state: 'background'})
    const data = {refreshInventory: 'true'}
    push(world, villagers(world).named('Fern')!.id, data, {title: 'Osk', body: 'A gift for you'})
    const {content} = await phone.until('a notification', () => [...notifications.values()][0])
    expect(content).toMatchObject({title: 'Osk', data})
    await phone.settle()
    // Emptied once the phone has settled, so that an earlier request for the inventory cannot pass
    // for the one that the tap causes.
    world.requests.length = 0
    const tap = {notification: {request: {content}}}
    phone.modules.ExpoNotificationsEmitter.emit('onDidReceiveNotificationResponse', tap)
    await phone.until('the tap to reload the inventory', () => world.requests.includes('GET /core/inventory'))

    expect(phone.errors).toEqual([])
    expect([...phone.missingModules].filter(name => !OPTIONAL_MODULES.test(name))).toEqual([])
  }, 180_000)

  test('an advertising page whose script is lost can be left', async () => {
    const {phone} = await startPhone(os)
    for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Play as Maren']) await phone.tap(label)
    for (const label of ['Settings', 'Legal and credits', 'Ad privacy', 'Change my choice']) await phone.tap(label)
    const page = () => phone.screen.views().find(({type}) => type === 'RNCWebView')
    const {width} = phone.screen.boxOf((await phone.until('the page', page))!)
    await phone.see('Close')
    // The button is to stand in the right half: for a page 390 wide, its x has to exceed 195. It
    // is found among the app's own views, so it does not depend on the script of the page.
    expect(phone.screen.boxOf(phone.screen.find('Close')!).x).toBeGreaterThan(width / 2)
    await phone.tap('Close')
    await phone.until('the page to go', () => !page())
  }, 60_000)

  test('a server that asks for a bot check lets the player in', async () => {
    const {phone, world} = await startPhone(os)
    // Switched on before the player enters, so that the very first sign-in meets the check.
    world.accounts.botChecks.required = true
    for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Play as Maren']) await phone.tap(label)
    await phone.see(/XP to level/)
    expect(phone.errors).toEqual([])
  }, 60_000)

  test('in a game with voice the player agrees, joins the channel, speaks, mutes, and leaves it with the game', async () => {
    const {phone, world} = await startPhone(os)
    const {service, module} = scriptedVoice()
    // Put in place before any game with voice begins, so that the app finds this module when it
    // joins a channel.
    phone.modules.Vivox = module
    for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Play as Maren']) await phone.tap(label)
    // This game moves only when the test tells it to. It has to exist before the player looks for
    // one, and `isJoined` waits for the player before the rules change and the game begins.
    const game = stillGame(world, 'villager')
    for (const label of ['Play', 'Quick game']) await phone.tap(label)
    await game.isJoined()
    game.setRules({voiceEnabled: true})
    game.begin()
    await phone.tap('I agree')
    game.endPhase()
    game.next()

    // Participants are listed by an address that contains the player's id, and `true` marks the
    // one who is talking. The page has to match that address with the seat.
    service.participants = {[`sip:.app.${READY_PLAYER.id}.@voice.brindlemoor.example`]: true}
    await phone.see('speaking')
    await phone.tap(/Mute my microphone/)
    await phone.see(/Turn on my microphone/)
    await phone.tap('quit-game')
    await phone.tap('Yes')
    await phone.until('the channel to be left', () => service.state !== IN_CHANNEL)
    expect(phone.errors).toEqual([])
  }, 120_000)

  test('a lobby keeps its connection while its host goes through the shop, and finds everything on the way back', async () => {
    const {phone, world} = await startPhone(os, {fast: false})
    furnishVeteran(world)
    // Without gems or premium the host cannot simply have the setting chosen below, so the way
    // leads into the shop.
    Object.assign(belongings(world, VETERAN.id), {gemCount: 0, ownsCustomPremium: false})
    for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', /Aldous/]) await phone.tap(label)
    for (const label of ['Play', /^Custom games/, 'Create a game', 'submit-game-settings']) await phone.tap(label)
    await phone.tap('Game settings')
    const [host] = [...gameServers(world)[0].tables.values()].flatMap(({people}) => people)
    // Kept to be compared by identity at the end. After a reconnection the lobby could look just
    // the same, but this would be another object.
    const {connection} = host!

    for (const label of ['assassinsConvention', /^200/, 'OK', 'Wishlist', 'Bundles', 'Preview']) await phone.tap(label)
    await phone.see('SCREEN_INVENTORY')
    // The preview was opened from within the wishlist, so one step back must bring the dialog
    // again, with its bundles still showing.
    await phone.tap('Back')
    await phone.see('MODAL_OFFER_WISHLIST')
    await phone.see('Bundles')
    for (const label of ['OK', 'Back']) await phone.tap(label)
    await phone.see('SCREEN_CUSTOM_GAMES_GAME_SETTINGS')
    await phone.tap('Back')
    await phone.see('SCREEN_LOBBY')
    await phone.enter(/^Say something/, 'I am back')
    // The pattern ends with the message but does not begin with it, which leaves room for the name
    // of whoever wrote it.
    await phone.see(/I am back$/)
    expect(host!.connection).toBe(connection)
    expect(phone.errors).toEqual([])
  }, 120_000)

  test("an account is linked by the app's scheme, also when the link starts the app", async () => {
    const {phone, createPhone} = await startPhone(os)
    for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Play as Maren']) await phone.tap(label)
    for (const label of ['Settings', 'Discord account', 'Connect Discord']) await phone.tap(label)
    // A running app gets the link as an event. The second half of the test covers an app that is
    // not running and has to ask for the link as it starts.
    phone.emit('url', {url: await allowAccess(phone)})
    await phone.see('maren_howls')

    for (const label of ['OK', 'Twitch account', 'Connect Twitch']) await phone.tap(label)
    const link = await allowAccess(phone)
    phone.stop()
    const restarted = createPhone()
    // A new phone begins with nothing stored. Storage and secrets together make it the same
    // device, on which the player is signed in and the linking has begun.
    for (const [key, value] of phone.record.storage) restarted.record.storage.set(key, value)
    for (const [key, value] of phone.record.secrets) restarted.record.secrets.set(key, value)
    // The two systems keep the first link in modules of different names. It has to be there before
    // `launch`, because the app asks for it while starting.
    restarted.modules[os === 'ios' ? 'LinkingManager' : 'IntentAndroid'].getInitialURL = async () => link
    restarted.launch()
    await restarted.see('Your Twitch account maren_howls is now connected.')
    expect([...phone.errors, ...restarted.errors]).toEqual([])
  }, 120_000)
})

const SIDEWAYS = {width: 844, height: 390}
test.each([
  {os: 'android', display: undefined},
  {os: 'ios', display: undefined},
  {os: 'android', display: SIDEWAYS},
] as const)(
  'a chat keeps its field above the keyboard: %j',
  async ({os, display}) => {
    const {phone} = await startPhone(os, {display})
    for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Play as Maren']) await phone.tap(label)
    for (const label of [/^Friends/, /^LAMP.Alder/]) await phone.tap(label)
    const field = await phone.see('Type a message')
    await phone.see('Old pals, new howls')
    await phone.settle()
    // Measured anew at each call, since the field moves with the keyboard.
    const bottom = () => phone.screen.boxOf(field).y + phone.screen.boxOf(field).height
    const bottomAtRest = bottom()
    const keyboardTop = await phone.moveKeyboard('up')
    // At rest the field reaches below the keyboard's upper edge, so it would be covered if it
    // stayed. Without this the next checks could pass with nothing having moved.
    expect(bottomAtRest).toBeGreaterThan(keyboardTop)
    expect(bottom()).toBeLessThanOrEqual(keyboardTop)
    // Not too high either: with the keyboard's edge at 500, the field has to end above 460 and at
    // 500 at most.
    expect(bottom()).toBeGreaterThan(keyboardTop - 40)
    await phone.moveKeyboard('down')
    expect(bottom()).toBe(bottomAtRest)
    expect(phone.screen.fieldsBelow(keyboardTop)).toEqual([expect.stringContaining('Type a message')])
    // The friends have made way for it.
    expect(phone.screen.find('Find friends')).toBeUndefined()
    await phone.tap('Back')
    await phone.see('Find friends')
    expect(phone.errors).toEqual([])
  },
  60_000,
)

test("Android's screen reader changes an amount", async () => {
  const {phone} = await startPhone('android')
  for (const label of [/^I am at least/, /^I accept the terms/, 'Accept', 'Play as Maren']) await phone.tap(label)
  for (const label of ['Inventory', 'Items', 'Roses', 'tap-package rose-single']) await phone.tap(label)
  // Two steps up and one down end one step above the start, so the final amount is reached only if
  // both buttons work.
  for (const label of ['More', 'More', 'Less']) {
    await phone.until(label, () => phone.screen.click(label))
    // The next click has to find the amount already changed, or two steps might count from the
    // same one.
    await phone.settle()
  }
  await phone.see('60')
  expect(phone.errors).toEqual([])
}, 60_000)

test('a first start in Arabic turns the layout around by starting over, but only once', async () => {
  const {phone, createPhone} = await startPhone('ios', {locale: 'ar'})
  await phone.until('the app to start over', () => phone.record.restarts === 1)
  expect(phone.record.isRightToLeft).toBe(true)
  phone.stop()

  // A phone that does not obey must not be restarted for ever.
  const restarted = createPhone()
  // Only the storage is carried over, not the layout's direction. The phone thus seems not to have
  // obeyed, and what the app stored at its first start is all that can keep it from restarting
  // again.
  for (const [key, value] of phone.record.storage) restarted.record.storage.set(key, value)
  restarted.launch()
  await restarted.see('Brindlemoor')
  await restarted.until('the first screen', () => restarted.screen.find('SCREEN_GDPR'))
  expect(restarted.record.restarts).toBe(0)
})

test('an iPhone refuses requests until the player has allowed the local network; then "Try again" starts the app', async () => {
  const {phone} = await startPhone('ios')
  const {prototype} = phone.modules.ExpoFetchModule.NativeRequest
  const {start} = prototype
  // Replaced on the prototype, so requests of every instance fail, including those that the app
  // creates later.
  prototype.start = () => Promise.reject(new Error('The Internet connection appears to be offline.'))
  await phone.until('a light clock over the dark first picture', () => phone.record.statusBarStyle === 'light-content')
  const button = await phone.see('Try again')
  // Restored before the touch, because the button sends the requests again at once.
  prototype.start = start
  phone.screen.touch(button)
  await phone.see(/^I am at least/)
  expect(phone.errors).toEqual([])
}, 60_000)

test('iOS starts in the language of the device', async () => {
  const {phone} = await startPhone('ios', {locale: 'de-AT'})
  // The device asks for Austrian German and gets the German texts, as there need not be any for
  // the region.
  await phone.see(/^Ich bin mindestens/)
  expect(phone.errors).toEqual([])
})

test("the servers' address is a setting of the phones' build", () => {
  // Set before the file is transformed: the address is written into the code at that moment and is
  // not looked up later on the phone.
  vi.stubEnv('BRINDLEMOOR_SERVERS', 'https://moor.example')
  onTestFinished(() => void vi.unstubAllEnvs())
  // Babel is loaded by `require`, which a module has to create for itself. The code is only
  // transformed, not run, so the address is looked for in its text.
  const {code} = createRequire(import.meta.url)('@babel/core').transformFileSync('src/platform/servers.ts')
  expect(code).toContain('"https://moor.example"')
})
