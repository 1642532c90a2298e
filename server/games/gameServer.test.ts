/*
 * Plays games on a `GameServer` in memory and checks what its players are told, what is refused
 * and what is left in their accounts afterwards. `player` stands for one person with an app: it
 * opens a line, sends commands as text and collects the events that come back. World, clock and
 * server are shared by the helpers and made anew before each test, and time is moved on with
 * `clock.pass` or `clock.runUntil`. Where the protocol offers no short way to a situation, a test
 * reaches into the tables, the engine or the belongings to set it up.
 */
import {beforeEach, expect, test} from 'vitest'
import {config} from '~/base/config'
import {DAY} from '~/base/durations'
import type {PlainObject} from '~/base/record'
import type {Command, GameSnapshot, CommandPayload} from '~/game/protocol/messages'
import {readEvent} from '../../tests/readEvent.ts'
import {READY_PLAYER} from '../auth/accounts.ts'
import {banByHand} from '../core/bans.ts'
import {belongings} from '../core/belongings.ts'
import {catalogue} from '../core/catalogue.ts'
import {unlockCustomGames} from '../core/customGames.ts'
import {featureFlags} from '../core/flags.ts'
import {gameChatLogsOf} from '../core/gameLogHtml.ts'
import {tables} from '../core/gameModes.ts'
import {rankedSeasons, skillOf} from '../core/rankedSeasons.ts'
import {reports} from '../core/reports.ts'
import {villagers} from '../core/villagers.ts'
import {registerDevice} from '../push.ts'
import {ask} from '../server.ts'
import {World} from '../world.ts'
import {QuickClock} from './engine/clock.ts'
import {kill, revive} from './engine/deaths.ts'
import {convert, reveal} from './engine/identity.ts'
import {postPrivately} from './engine/privateChat.ts'
import type {Seat} from './engine/seat.ts'
import {GameServer, type Query} from './gameServer.ts'

let world: World
let clock: QuickClock
let server: GameServer
beforeEach(() => {
  // The fixed seed makes the world's chance repeatable, and a new world keeps accounts, bans and
  // roses of one test out of the next.
  world = new World({seed: 7})
  clock = new QuickClock()
  // The server has to share this clock, or passing time in a test would not move its games.
  server = new GameServer(world, 'games', clock)
})
/**
 * Calls the request handler directly, with the token in the header where the app would put it.
 */
const getAs = async (token: string, path: string) =>
  ask(world, {
    method: 'GET',
    path,
    query: new URLSearchParams(),
    headers: {authorization: `Bearer ${token}`},
    read: async () => undefined,
  })
/**
 * Maren is an account that the world already has. Robin is signed up on the spot and then given a
 * villager, so the order of those two steps matters.
 */
const tokenOf = {
  maren: () => world.accounts.signIn(READY_PLAYER.email, READY_PLAYER.password).idToken,
  robin() {
    const {idToken} = world.accounts.signUp('robin@brindlemoor.example', 'lantern42')
    villagers(world).moveIn(world.accounts.verify(idToken)!.id, 'Robin', 'MALE')
    return idToken
  },
}

/** Somebody with an app: `come` may be called again after the line was cut. */
function player(firebaseToken: string) {
  // Collects over all visits of this player. `come` does not empty it, so `last` can still return
  // an event of an earlier game.
  const heard: {event: string; payload: any}[] = []
  const id = world.accounts.verify(firebaseToken)!.id
  let visit: ReturnType<GameServer['visit']>
  let isOpen = false
  const me = {
    id,
    heard,
    // A getter, because a plain property would keep the value from the moment when `me` was built.
    get isOpen() {
      return isOpen
    },
    // `isOpen` is set before the visit, as a refusal calls `close` while `visit` is still running;
    // set afterwards, it would cover up the refusal.
    come(query: Query) {
      isOpen = true
      visit = server.visit(
        {firebaseToken, ...query},
        {
          // Events go through `readEvent` before they are kept, so each test also exercises the
          // reading of what the server sends.
          tell: (event, payload) => {
            readEvent(event, payload)
            heard.push({event, payload})
          },
          // Only notes the closing. `visit` is kept, so a test can still send commands or cut the
          // line afterwards.
          close: () => {
            isOpen = false
          },
        },
      )
      return me
    },
    // The payload is sent as JSON text. False means that the command was refused or that there is
    // no visit, since `visit` returns undefined for whoever is turned away.
    does: <C extends Command>(command: C, payload: CommandPayload<C>) =>
      !!visit?.receive(command, JSON.stringify(payload)),
    // By default the line is lost, which keeps the seat; on purpose means walking out, which gives
    // up a seat in a lobby.
    cut(isOnPurpose = false) {
      visit!.cut(isOnPurpose)
    },
    // Undefined as long as the event has not been heard, which makes it usable as a condition for
    // `runUntil`.
    last: (event: string) => heard.findLast(each => each.event === event)?.payload,
    // The latest snapshot received, not the present state: later events do not change it, and a
    // new one comes with `come` or `get-game-state`.
    get snapshot(): GameSnapshot {
      return me.last('game-snapshot')
    },
    // Taken from the latest snapshot, so it follows the player into a new game. It throws for
    // somebody who has never been let in.
    get gameId(): string {
      return me.snapshot['game-info']!.gameId!
    },
  }
  return me
}
const playersIn = (snapshot: GameSnapshot) => snapshot['game-players']!.players!
const seated = (snapshot: GameSnapshot) => playersIn(snapshot).map(({username}) => username)

/**
 * The ownership is set before entering. Without it, or some other unlocking, choosing settings is
 * refused as `locked`.
 */
function premiumHost() {
  belongings(world, READY_PLAYER.id).ownsCustomPremium = true
  return player(tokenOf.maren()).come({gameMode: 'custom'})
}

test('matchmaking fills the table seat by seat; people come first, whoever leaves makes room, a lost line does not', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  expect(seated(maren.snapshot)).toEqual(['Maren'])
  // After 0.6 seconds the table is partly filled: between 2 and 14 players have been announced,
  // neither one at a time forever nor all at once.
  clock.pass(600)
  const early = maren.heard.filter(({event}) => event === 'game-player').length
  expect(early).toBeGreaterThan(1)
  expect(early).toBeLessThan(15)
  clock.pass(2500)
  // Robin comes late and still gets a seat at the same table, which holds 16 afterwards and not
  // 17.
  const robin = player(tokenOf.robin()).come({gameMode: 'en'})
  expect(robin.gameId).toBe(maren.gameId)
  expect(seated(robin.snapshot)).toHaveLength(16)
  // A lost line, not a farewell: the game must start with Maren's seat still taken.
  maren.cut()
  clock.pass(6000)
  expect(robin.last('game-started').players).toHaveLength(16)
  expect(
    maren.come({gameMode: 'en', gameId: maren.gameId, reconnect: 'true'}).snapshot['game-state-update']?.gameStatus,
  ).toBe('running')
  // The sitting is what other parts of the world see of a running game, so it has to survive the
  // reconnection.
  expect(tables(world).sittings.get(maren.id)).toMatchObject({gameId: maren.gameId, isAlive: true, server: 'games'})

  expect(maren.does('surrender', {})).toBe(true)
  expect(robin.last('game-victims').victims).toEqual([{targetPlayerId: maren.id, cause: 'SUICIDE'}])
  // Giving up ends the sitting, and the way back into the same game is closed.
  expect([tables(world).sittings.has(maren.id), maren.come({gameId: robin.gameId}).last('lobby-refused')]).toEqual([
    false,
    {reason: 'gone'},
  ])
})

test('who walks out of a lobby has left it; who begins another game has fled the old one', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  const robin = player(tokenOf.robin()).come({gameMode: 'en'})
  // Cut on purpose, in contrast to Robin's lost line below.
  maren.cut(true)
  clock.runUntil(() => robin.last('game-started'))
  expect(robin.last('game-started').players.map(({id}: {id: string}) => id)).not.toContain(maren.id)
  // Fetched now, because `robin.gameId` names the new game as soon as Robin has come to it.
  const old = server.tables.get(robin.gameId)!
  // The cut alone would not be a flight; it is the start of another game that makes it one.
  robin.cut()
  robin.come({gameMode: 'de'})
  expect(old.game!.seatOf(robin.id)).toMatchObject({isAlive: false, hasFled: true})
  // Gives the old table time to go on without Robin. What it does then must not overwrite the
  // sitting in the new game.
  clock.pass(3000)
  expect(tables(world).sittings.get(robin.id)?.gameId).toBe(robin.gameId)
})

test('the second line of a player takes the place of the first', () => {
  const token = tokenOf.maren()
  const first = player(token).come({gameMode: 'en'})
  const second = player(token).come({gameMode: 'en'})
  // The first line has already been replaced. Cutting it late must not take the second one down
  // with it.
  first.cut()
  expect([first.isOpen, second.isOpen, second.gameId === first.gameId]).toEqual([false, true, true])
  expect(server.lines).toHaveLength(1)
  // Starts as open, so that the final check proves that `close` was really called.
  const stranger = {isOpen: true}
  expect(
    server.visit(
      {firebaseToken: 'nonsense', gameMode: 'en'},
      {
        tell() {},
        close() {
          stranger.isOpen = false
        },
      },
    ),
  ).toBeUndefined()
  expect(stranger.isOpen).toBe(false)
})

test("an invitation is pushed to the guest's device", async () => {
  // Sends no authorization: the push routes used here answer without it.
  const request = async (method: string, path: string) =>
    (
      (await ask(world, {method, path, query: new URLSearchParams(), headers: {}, read: async () => ({})})) as {
        body: any
      }
    ).body
  const maren = player(tokenOf.maren()).come({gameMode: 'en', playWithFriends: 'true'})
  const robin = player(tokenOf.robin())
  // The device gets its token first and is then registered for Robin; the invitation has to come
  // after both to have somewhere to go.
  const {token} = await request('POST', '/push/tokens')
  registerDevice(world, robin.id, token)
  maren.does('friends-game-invite-player', {targetPlayerId: robin.id})
  const data = {action: 'friends-invited-to-game', gameId: maren.gameId, serverUrl: `${world.address}/games`}
  // Reading the token's messages stands for the device that receives the push.
  expect(await request('GET', `/push/${token}`)).toMatchObject([{data, notification: {title: 'Maren'}}])
})

test('friends gather, are invited and play again together', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en', playWithFriends: 'true'})
  const robin = player(tokenOf.robin())
  // A resident is invited along with Robin, to see that one of them accepts without anybody's
  // help.
  const resident = villagers(world).neighbours[3]!
  expect(maren.snapshot).toMatchObject({
    'lobby-info': {hostPlayerId: maren.id},
    'game-state-update': {gameStatus: 'lobby-setup'},
    'lobby-setup-chat-history': [{msgKey: 'lobby-player-joined'}],
  })
  for (const targetPlayerId of [robin.id, resident.id])
    expect(maren.does('friends-game-invite-player', {targetPlayerId})).toBe(true)
  // Both invitations are open at first, in the order in which they were sent.
  expect(tables(world).invitations.map(({targetPlayerId}) => targetPlayerId)).toEqual([robin.id, resident.id])
  // Time for the resident to accept. Robin follows by hand, and the table then holds three.
  clock.pass(6000)
  robin.come({gameId: maren.gameId, playWithFriends: 'true'})
  expect(seated(robin.snapshot).sort()).toEqual(['Maren', 'Robin', resident.profile.username].sort())

  // Publishing and inviting are up to the host, so Robin is refused both.
  expect([
    robin.does('friends-game-publish', {}),
    robin.does('friends-game-invite-player', {targetPlayerId: 'resident-9'}),
  ]).toEqual([false, false])
  expect(maren.does('friends-game-publish', {})).toBe(true)
  // `runUntil` reports whether the condition came true; checking it tells a game that never ended
  // from a wrong event.
  expect(clock.runUntil(() => !!robin.last('lobby-next-game'))).toBe(true)
  const {gameId, kind} = robin.last('lobby-next-game')
  expect([kind, robin.come({gameId, playWithFriends: 'true'}).gameId]).toEqual(['friends', gameId])
})

test('a custom game plays by its rules and lets in only who knows the password and was not shown the door', () => {
  const maren = premiumHost()
  const robin = player(tokenOf.robin())
  // Six roles for a table of nine: the remaining three places are filled when the game starts.
  const gameSettings = {
    name: 'Quiet evening',
    password: 'owl',
    roles: ['werewolf', 'seer', 'doctor', 'villager', 'villager', 'fool'],
    is9PlayerGame: true,
    nightDurationInMs: 10_000,
  }
  expect(maren.does('custom-game-settings', {gameSettings})).toBe(true)
  expect(maren.last('game-settings').gameSettings).toMatchObject({
    name: 'Quiet evening',
    hasPassword: true,
    nightDurationInMs: 10_000,
  })
  // Looks through everything sent so far. The app learns that there is a password, by
  // `hasPassword`, but not which.
  expect(JSON.stringify(maren.heard)).not.toContain('owl')
  // Whoever looks for a game is sent its settings.
  expect(maren.does('custom-game-settings', {gameSettings: {...gameSettings, name: 'x'.repeat(10_000)}})).toBe(true)
  // An overlong name is cut to 200 characters and the settings are still accepted.
  expect(maren.last('game-settings').gameSettings.name).toHaveLength(200)
  // A list of 20,000 roles is refused as a whole instead of being shortened.
  expect(maren.does('custom-game-settings', {gameSettings: {roles: Array(20_000).fill('seer')}})).toBe(false)
  // Comes anew at each call, with the password as the one thing that differs.
  const enter = (password?: string) => robin.come({gameId: maren.gameId, gameMode: 'custom', password})
  expect(enter('fox').last('lobby-refused')).toEqual({reason: 'password'})
  expect(enter('owl').isOpen).toBe(true)
  // The right password makes Robin a guest, not a host.
  expect(robin.does('custom-game-settings', {gameSettings: {}})).toBe(false)
  expect(maren.does('custom-game-kick-player', {targetPlayerId: robin.id})).toBe(true)
  // The password is right this time too; having been shown the door weighs more.
  expect([robin.isOpen, enter('owl').last('lobby-refused')]).toEqual([false, {reason: 'kicked'}])
  // Maren sits alone, which is too few to start.
  expect(maren.does('start-game-by-host', {})).toBe(false)
  // Eight residents and Maren make the nine that the settings ask for.
  for (const {id} of villagers(world).neighbours.slice(0, 8))
    maren.does('friends-game-invite-player', {targetPlayerId: id})
  clock.pass(6000)
  expect(maren.does('start-game-by-host', {})).toBe(true)
  expect(clock.runUntil(() => !!maren.last('game-started'))).toBe(true)
  expect(maren.last('game-started').players).toHaveLength(9)
  // `arrayContaining` asks that each listed role occurs, but neither how often nor what else was
  // dealt.
  expect(maren.last('game-settings').gameSettings.roles).toEqual(expect.arrayContaining(gameSettings.roles))
})

test('roses cost the giver only when they are given', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  // Looked up again on each call, so that it shows the present count.
  const left = () =>
    belongings(world, maren.id).ownedRosePackages.find(({rosePackageId}) => rosePackageId === 'rose-single')!.count
  clock.runUntil(() => maren.last('game-day-started'))
  const before = left()
  const targetPlayerId = maren.last('game-started').players.find(({id}: {id: string}) => id !== maren.id).id
  // Refused are a player who does not exist and one rose more than Maren owns; two are accepted.
  // Only those two may be missing afterwards, so a refused gift must cost nothing.
  expect([
    maren.does('roses-for-player', {targetPlayerId: 'nobody', amount: 1}),
    maren.does('roses-for-player', {targetPlayerId, amount: before + 1}),
    maren.does('roses-for-player', {targetPlayerId, amount: 2}),
  ]).toEqual([false, false, true])
  expect(left()).toBe(before - 2)
})

test('roses can be given in the lobby and by a spectator', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  const robin = player(tokenOf.robin()).come({gameMode: 'en'})
  const left = () =>
    belongings(world, maren.id).ownedRosePackages.find(({rosePackageId}) => rosePackageId === 'rose-single')!.count
  const give = (targetPlayerId: string) => maren.does('roses-for-player', {targetPlayerId, amount: 1})
  const before = left()
  // Neither a stranger nor oneself can be given a rose; Robin can, before the game has begun.
  expect([give('nobody'), give(maren.id), give(robin.id)]).toEqual([false, false, true])
  expect(robin.last('game-roses-given')).toMatchObject({fromPlayerId: maren.id, amount: 1})

  // Maren gives up the seat before the start and so is a spectator when giving the second rose.
  maren.does('spectate', {spectate: true})
  clock.runUntil(() => !!maren.last('game-started'))
  // Two of the four attempts were accepted, which makes two roses.
  expect([give(robin.id), left()]).toEqual([true, before - 2])
})

test('a rose shows the giver’s skin, at night only to the two, also after a reconnection', () => {
  const maren = player(tokenOf.maren())
  // Set before coming, so that the skin is in place when Maren joins the table.
  villagers(world).find(maren.id)!.profile.equippedRoseSkinId = 's1'
  maren.come({gameMode: 'en'})
  const robin = player(tokenOf.robin()).come({gameMode: 'en'})
  clock.runUntil(() => !!maren.last('game-night-started'))
  // Somebody who is neither Maren nor Robin, so that there is a gift that Robin must not see.
  const targetPlayerId = maren
    .last('game-started')
    .players.find(({id}: {id: string}) => ![maren.id, robin.id].includes(id)).id
  maren.does('roses-for-player', {targetPlayerId, amount: 1})
  maren.does('roses-for-player', {targetPlayerId: robin.id, amount: 2})
  expect(robin.last('game-roses-given')).toMatchObject({amount: 2, roseSkinId: 's1'})
  // Comes again to the same game and reads the new snapshot, so it checks the stored roses and not
  // the events heard earlier.
  const amounts = (guest: typeof maren) =>
    guest.come({gameId: guest.gameId}).snapshot['game-roses']!.rosesForPlayer!.map(({amount}) => amount)
  // Maren gave both and sees both. Robin sees the two roses received, but not the one given to the
  // third player at night.
  expect([amounts(maren), amounts(robin)]).toEqual([[1, 2], [2]])
})

test('in the lobby everybody sees the emoji of a seat, and who has left', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en', playWithFriends: 'true'})
  const robin = player(tokenOf.robin()).come({gameId: maren.gameId})
  const {gridIdx} = playersIn(robin.snapshot).find(({id}) => id === maren.id)!
  // The emoji is tied to the place on the board, so Robin must be sent the same place that the
  // snapshot gave for Maren.
  expect([maren.does('show-emoji', {id: 'happy'}), robin.last('emoji-shown')]).toEqual([true, {gridIdx, id: 'happy'}])
  maren.does('spectate', {spectate: true})
  // A spectator has no place on which an emoji could appear.
  expect(maren.does('show-emoji', {id: 'happy'})).toBe(false)
  maren.cut(true)
  // Leaving is told as a change of the player, with -3 as the place and not the -1 of a spectator.
  expect(robin.last('game-player').player).toMatchObject({id: maren.id, gridIdx: -3, spectate: false})
})

test('whoever finds no free seat hears that they still watch', () => {
  // A single seat, which Maren takes, so that none is free for Robin.
  server.nextDeal = {seats: 1}
  player(tokenOf.maren()).come({gameMode: 'en', playWithFriends: 'true'})
  const [table] = server.tables.values()
  const robin = player(tokenOf.robin()).come({gameId: table!.id, spectate: 'true'})
  expect(robin.does('spectate', {spectate: false})).toBe(false)
  // Besides the refusal Robin is sent the unchanged state, because the app may already have
  // switched over by itself.
  expect(robin.last('game-player').player).toMatchObject({id: robin.id, gridIdx: -1, spectate: true})
})

test("a game shows a role with its players' icons, also after a lost connection", () => {
  const maren = player(tokenOf.maren())
  const robin = player(tokenOf.robin())
  const iconOf = (role: string) => catalogue(world).items.roleIcons.filter(({roleId}) => roleId === role)
  const [seer] = iconOf('seer')
  const [doctor] = iconOf('doctor')
  // Two icons are equipped, so that the checks below can tell which of them others are shown.
  belongings(world, maren.id).ownedRoleIcons = [seer, doctor].map(icon => ({roleIconId: icon!.id, equipped: true}))
  // No seer is dealt. The role that is revealed later must therefore come from the reveal and not
  // from the deal.
  server.nextDeal = {roles: ['villager', 'werewolf', 'villager', 'villager'], seats: 4}
  maren.come({gameMode: 'en'})
  robin.come({gameMode: 'en'})
  clock.runUntil(() => maren.last('game-started'))
  // Maren gets the map of her own icons from the start. Robin has none and sees no role with one,
  // so his map is empty.
  expect(maren.last('game-started').roleToRoleIconIdMap).toEqual({seer: seer!.id, doctor: doctor!.id})
  expect(robin.last('game-started').roleToRoleIconIdMap).toEqual({})

  const {game} = server.tables.get(maren.gameId)!
  // The engine is called directly, as no command would reveal this role at will.
  reveal(game!, game!.seatOf(maren.id)!, {role: 'seer'})
  expect(robin.last('game-role-revealed')).toEqual({playerId: maren.id, roleId: 'seer', roleIconId: seer!.id})
  robin.cut()
  robin.come({gameId: maren.gameId, reconnect: 'true'})
  // After the reconnection Robin gets the seer's icon again, but not the doctor's, since Maren's
  // role is not seen as that.
  expect(robin.snapshot['game-state-update']!.roleToRoleIconIdMap).toEqual({seer: seer!.id})
})

test("a death shows the role with its player's icon", () => {
  const maren = player(tokenOf.maren())
  const icon = catalogue(world).items.roleIcons.find(({roleId}) => roleId === 'seer')!
  belongings(world, maren.id).ownedRoleIcons = [{roleIconId: icon.id, equipped: true}]
  server.nextDeal = {roles: ['villager', 'werewolf', 'villager', 'villager'], seats: 4}
  maren.come({gameMode: 'en'})
  const robin = player(tokenOf.robin()).come({gameMode: 'en'})
  clock.runUntil(() => maren.last('game-night-started'))
  const game = server.tables.get(maren.gameId)!.game!
  const seat = game.seatOf(maren.id)!
  // The role changes before the death, so the icon and the victim's role must be those of the seer
  // and not of the role dealt.
  convert(game, seat, {role: 'seer'})
  kill(game, seat, 'GUNNER')
  // Settles the game after the engine was called by hand; what Robin has heard is looked at after
  // that.
  game.settle()
  expect(robin.last('game-role-revealed')).toEqual({playerId: seat.id, roleId: 'seer', roleIconId: icon.id})
  expect(robin.last('game-victims').victims).toMatchObject([{targetPlayerId: seat.id, targetPlayerRole: 'seer'}])
})

test('whoever has given up the seat in the lobby goes on watching when the game begins', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  expect(maren.does('spectate', {spectate: true})).toBe(true)
  // The condition is an event sent to Maren, so reaching it already shows that a spectator is told
  // of the start.
  clock.runUntil(() => !!maren.last('game-started'))
  expect(maren.last('game-started')).toMatchObject({spectators: [{id: maren.id, spectate: true}]})
})

test('whoever wants to watch sees a game among others; a hero takes over a seat and its role', () => {
  // Nobody else is playing yet, so the server has to provide a full game to watch.
  const watcher = player(tokenOf.robin()).come({gameMode: 'en', spectate: 'true'})
  expect(playersIn(watcher.snapshot)).toHaveLength(16)
  expect(watcher.snapshot['game-own-role']).toBeUndefined()
  // The target is a real player, so the refusal is about the voter.
  expect(
    watcher.does('game-vote', {voting: 'day-village', targetPlayerId: playersIn(watcher.snapshot)[0]!.id as string}),
  ).toBe(false)

  const maren = player(tokenOf.maren())
  // Asks for a seat to take over and gives the server five seconds, after which one has to be on
  // offer.
  server.findHeroSeat('de')
  clock.pass(5000)
  const seat = tables(world).heroSeats[0]!
  // `suiciderId` names the player whose seat is taken over; the game's id alone would not say
  // which.
  maren.come({gameId: seat.gameId, suiciderId: seat.playerId, gameMode: 'de'})
  expect(maren.snapshot['game-own-role']?.role).toBeTruthy()
  // The player who fled stays in the list, dead and off the board at -2, while the hero has the
  // seat.
  expect(playersIn(maren.snapshot).find(({id}) => id === seat.playerId)).toMatchObject({gridIdx: -2, isAlive: false})
  // Once taken, the seat must not be offered to a second hero.
  expect(tables(world).heroSeats.filter(({gameId}) => gameId === seat.gameId)).toEqual([])
  expect(clock.runUntil(() => !!maren.last('game-finished-award'))).toBe(true)
})

/** Maren's own table, filled with residents and started with these rules. */
function startedWith(rules: object, deal = {}) {
  // `deal` is spread last, so a test may change the nine seats. The game begins when the test
  // calls `start`, which leaves time to arrange belongings and roles before.
  server.nextDeal = {admin: true, seats: 9, ...deal}
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  const table = server.tables.get(maren.gameId)!
  table.setRules({...rules})
  return {maren, table, start: () => maren.does('admin-start-game', {})}
}
/**
 * Goes on second by second until the condition holds. After 600 seconds the expectation fails, so
 * a condition that never comes true cannot hang the test.
 */
function passUntil(isThere: () => unknown) {
  for (let seconds = 0; !isThere(); seconds++) {
    expect(seconds).toBeLessThan(600)
    clock.pass(1000)
  }
}

test('whoever has fled and comes back to watch is connected until they go', () => {
  const {maren, table, start} = startedWith({})
  start()
  passUntil(() => maren.last('game-started'))
  const {gameId} = maren
  const seat = table.game!.seatOf(maren.id)!
  // Leaving takes effect on the seat itself, so `seat` can be kept and read again after each step.
  expect([maren.does('leave', {}), seat.isConnected]).toEqual([true, false])
  maren.come({gameId, spectate: 'true'})
  // Dead and connected at once: coming back to watch revives the connection, not the player.
  expect(playersIn(maren.snapshot).find(({id}) => id === maren.id)).toMatchObject({
    isAlive: false,
    connectionStatus: 'connected',
  })
  maren.cut(true)
  expect(seat.isConnected).toBe(false)
})

test.each([true, false])('drafting: everybody gets the role they picked (shuffled turns: %s)', isAnonymous => {
  // Set before the table is opened, so that the draft finds the flag in its final state.
  featureFlags(world).reworkedDraftingEnabled = isAnonymous
  const {maren, table, start} = startedWith({draftingEnabled: true})
  start()
  expect(tables(world).sittings.get(maren.id)?.isDrafting).toBe(true)
  // The length is the condition: turns that offer Maren nothing give 0 and are waited out.
  passUntil(() => maren.last('drafting-turn').possibleRoles.length)
  const {possibleRoles, ownIndex} = maren.last('drafting-turn')
  maren.cut()
  // The offer and the place in the order must be the same after a lost line, or coming back would
  // be a way to draw again.
  expect(maren.come({gameId: table.id}).snapshot['drafting-state']).toMatchObject({possibleRoles, ownIndex})

  const role = possibleRoles.at(-1)
  // Refused are a role that is not on offer and a second pick; the last role offered is accepted
  // once.
  expect(['cannibal', role, role].map(id => maren.does('drafting-pick', {role: id}))).toEqual([false, true, false])
  passUntil(() => table.game)
  expect(maren.last('game-started').role).toBe(role)
  // Both lists are sorted, because it matters that the drafted roles are dealt without loss or
  // double, not who got which.
  expect(table.game!.seats.map(seat => seat.role).sort()).toEqual(table.draft!.roles.toSorted())
  // With shuffled turns Maren hears of nine picks, one for each seat; otherwise of a single one.
  expect(maren.heard.filter(({event}) => event === 'drafting-pick')).toHaveLength(isAnonymous ? 9 : 1)
})

test('rose trades: a bot accepts an offer that is covered, and a person the offer of a bot', () => {
  const {maren, table, start} = startedWith({})
  start()
  const owned = belongings(world, maren.id)
  const singleRoses = () => table.village.rosesOf(maren.id, config.singleRosePackageId)
  // Fills up to exactly five single roses, whatever Maren had: with 2 it adds 3.
  owned.add('rosePackages', config.singleRosePackageId, 5 - singleRoses())
  const received = owned.roseCount
  // Six are more than the five owned and zero is no offer, so only the offer of two stands.
  expect([6, 0, 2].map(amount => maren.does('rose-trade-request', {amount}))).toEqual([false, false, true])
  clock.pass(15_000)
  // The trade is one for one: 5 - 2 leaves 3 single roses, and two roses have been received.
  expect([singleRoses(), owned.roseCount - received]).toEqual([3, 2])

  const targetPlayerId = table.players.find(({bot}) => bot)!.person.id
  // `do` acts for a member by id, which lets the test make an offer in the bot's name.
  table.do(targetPlayerId, 'rose-trade-request', {amount: 1})
  // Accepting uses the offer up, so the second attempt finds none and costs nothing.
  expect([1, 2].map(() => maren.does('rose-trade-accept', {targetPlayerId}))).toEqual([true, false])
  // One more single rose has gone, 3 - 1 = 2, and no offer is left open.
  expect([singleRoses(), maren.last('game-rose-trade-requests').tradeRequests]).toEqual([2, {}])
})

test.each([
  {talismansEnabled: true, left: 0},
  {talismansEnabled: false, left: 1},
])('a talisman brings its role and is used up (enabled: $talismansEnabled)', ({talismansEnabled, left}) => {
  const {maren, table, start} = startedWith({talismansEnabled})
  const {id} = catalogue(world).items.talismans.find(({type}) => type === 'DOCTOR')!
  const talisman = {talismanId: id, count: 1, strength: 10_000, inverted: false, equipped: true}
  // The list holds this very object, so the test can read from `talisman` what the game has done
  // to it.
  belongings(world, maren.id).ownedTalismans = [talisman]
  start()
  // A talisman that is used up goes to 0 and is taken off. With talismans switched off it stays as
  // it was.
  expect([talisman.count, talisman.equipped]).toEqual([left, left > 0])
  if (!talismansEnabled) return
  const ownRole = {role: 'doctor', appliedTalismans: [{consumed: true}]}
  // The event and a snapshot made afterwards must tell the same, or a reconnection would lose the
  // mark that the talisman was consumed.
  expect([maren.last('game-own-role'), table.snapshotFor(maren.id)['game-own-role']]).toMatchObject([ownRole, ownRole])
})

test('an administrator sets the roles and the own one before the game', () => {
  const {maren, table, start} = startedWith({}, {seats: 4})
  // Four roles for four seats, so nothing is left to be filled up by chance.
  maren.does('admin-set-role-rotation', {roles: ['witch', 'werewolf', 'gunner', 'fool']})
  maren.does('admin-set-role', {role: 'fool'})
  start()
  // Maren gets the fool she asked for out of the rotation, and the settings list the roles in
  // alphabetical order.
  expect([maren.last('game-started').role, table.settings.roles]).toEqual([
    'fool',
    ['fool', 'gunner', 'werewolf', 'witch'],
  ])
})

test('a row message reaches the row, and in grid wars on the second day the column', () => {
  const {maren, table, start} = startedWith({isRowWars: true, isGridWars: true, is9PlayerGame: true})
  start()
  const game = table.game!
  const own = game.seatOf(maren.id)!.gridIdx
  // Ends phases until the wanted day has dawned, sends a message that names the day, and returns
  // the places of those who can read it. The day in the text keeps the two messages apart.
  const readersOn = (day: number) => {
    while (game.day < day || game.isNight) game.endPhase()
    maren.does('game-chat-row-msg', {msg: `day ${day}`})
    const hasRead = (id: string) => game.publicChat.historyFor(id).some(({msg}) => msg === `day ${day}`)
    return game.seats.filter(({id}) => hasRead(id)).map(({gridIdx}) => gridIdx)
  }
  // The game starts at night, when the row cannot be written to.
  expect(maren.does('game-chat-row-msg', {msg: 'at night'})).toBe(false)
  // With Maren at place 4, 4 - 1 + column gives the row 3, 4, 5.
  expect(readersOn(1)).toEqual([0, 1, 2].map(column => own - (own % 3) + column))
  // From the same place 4, row + 1 gives the column 1, 4, 7.
  expect(readersOn(2)).toEqual([0, 3, 6].map(row => row + (own % 3)))
})

test('the summoned boss leaves after thirty taps', () => {
  const {maren, table, start} = startedWith({summonedBossEnabled: true})
  start()
  // The boss is there on the second day, so phases are ended until then, and past the night.
  while (table.game!.day < 2 || table.game!.isNight) table.game!.endPhase()
  expect(maren.last('event-set-grid-overlay').day).toBe(2)
  // 21 taps in one message are too many, 20 are accepted, and 10 more make the thirty. The last
  // tap comes when the boss has left and is refused; the overlay is then empty.
  const accepted = [21, 20, 10, 1].map(count => maren.does('summoned-boss-pressed', {count}))
  expect([accepted, maren.last('event-set-grid-overlay')]).toEqual([[false, true, true, false], {}])
})

test.each([
  ['no garland in a new world', 0, undefined],
  ["the running festival's garland", 20, 'spring_bottom.png'],
])('the first night has %s', (_, days, fileName) => {
  catalogue(world) // The festivals are counted from its creation.
  // Moves the world's time on before the table is opened, so the game starts in the festival.
  world.clockShift += days * DAY
  const {maren, table, start} = startedWith({})
  start()
  const game = table.game!
  while (!game.isOpen || !game.isNight) game.endPhase()
  const overlay = maren.last('event-set-chat-overlay')
  // Without a festival there may be no overlay at all, hence the `?.`, which yields the undefined
  // of the first row.
  expect(overlay?.imageBottom.fileName).toBe(fileName)
  // Whoever reconnects gets the overlay from the snapshot, so it must equal the event.
  expect(game.snapshot(maren.id)['event-set-chat-overlay']).toEqual(overlay)
  while (game.day < 2) game.endPhase()
  // The garland belongs to the first night and has to be gone by the second day.
  expect(maren.last('event-set-chat-overlay')?.imageBottom).toBeUndefined()
})

test("a resident's game lets in by password and level, fills up, starts by itself and is offered again", () => {
  // Searches the open games anew on each call, so that it finds the successor once the first game
  // is no longer offered.
  const listed = (name: string) => server.openCustomGames.find(({settings}) => String(settings.name).includes(name))!
  const {gameId} = listed('MOON')
  const maren = player(tokenOf.maren())
  // The refusal comes first: a wrong password must not spoil the attempt with the right one.
  expect(maren.come({gameId, gameMode: 'custom', password: 'SUN'}).last('lobby-refused')).toEqual({reason: 'password'})
  maren.come({gameId, gameMode: 'custom', password: 'MOON'})
  // Nobody gives a command to start; filling up and starting have to happen by themselves.
  expect(clock.runUntil(() => !!maren.last('game-started'))).toBe(true)
  expect(maren.last('game-started').players).toHaveLength(9)
  // The same name is on offer again under another id, so newcomers are not sent to the game that
  // has been played.
  expect(listed('MOON').gameId).not.toBe(gameId)
  expect(clock.runUntil(() => !!maren.last('lobby-next-game'))).toBe(true)

  // A second server in the same world and on the same clock, because the game with a minimum level
  // is looked for among its offers.
  const asia = new GameServer(world, 'games-asia', clock)
  const demanding = asia.openCustomGames.find(({settings}) => settings.minLevel)!
  const heard: unknown[] = []
  asia.visit(
    {firebaseToken: tokenOf.robin(), gameId: demanding.gameId},
    {tell: (_, payload) => heard.push(payload), close() {}},
  )
  // Compares all that was heard: the newcomer gets the refusal and nothing of the game.
  expect(heard).toEqual([{reason: 'level'}])
})

test('a withdrawn invitation and a host who leaves are each named to the guest', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en', playWithFriends: 'true'})
  const robin = player(tokenOf.robin())
  maren.does('friends-game-invite-player', {targetPlayerId: robin.id})
  maren.does('friends-game-cancel-invite-player', {targetPlayerId: robin.id})
  // The reason is `withdrawn`, which tells the guest more than a plain refusal for not being
  // invited.
  expect(robin.come({gameId: maren.gameId}).last('lobby-refused')).toEqual({reason: 'withdrawn'})

  // The inner `come` runs first: Maren opens the custom lobby, and Robin is then sent to its id.
  robin.come({gameId: maren.come({gameMode: 'custom'}).gameId, gameMode: 'custom'})
  maren.does('custom-game-leave-as-host', {})
  // The guest's line is closed together with the lobby, and the reason names the closing.
  expect([robin.isOpen, robin.last('lobby-refused')]).toEqual([false, {reason: 'closed'}])
})

/**
 * `random-werewolf` stands for a choice among roles and must have been replaced by a real one in
 * the game.
 */
const NINE = ['seer', 'werewolf', 'doctor', 'villager', 'random-werewolf', 'gunner', 'villager', 'villager', 'villager']
// Each row pairs a rule with a trace that it must leave in what Maren hears. Where the end may
// differ, the pattern also accepts a tie.
test.each([
  [{isRowWars: true}, /_ROW"|GAME_OVER_TIE/],
  [{allCoupled: true}, /"cause":"LOVER"/],
  [{unleashedElements: true}, /"weather":"/],
  [{voiceEnabled: true}, /game-voice-credentials/],
  [{hotPotatoEnabled: true}, /"cause":"HOT_POTATO"/],
  [{proximityChatEnabled: true}, /game-proximity-chat-set-state/],
  [{clearChatDaily: true, mandatoryVote: true, randomPhaseDuration: true}, /"public-chat-history","payload":\[\]/],
  [{anonymousPlayersEnabled: true}, /"username":"Stranger"/],
  [{nightDurationInMs: 5000}, /"awardedTotalXp":0/],
  [
    {assassinsConvention: true, roles: Array(9).fill('assassin')},
    /ASSASSIN(_TIE)?","winnerPlayerNames":\["|GAME_OVER_TIE/,
  ],
])('a custom game with %j is played to its end', (settings, sign) => {
  const maren = premiumHost()
  // The rules are spread last, so a row with roles of its own replaces `NINE`.
  maren.does('custom-game-settings', {gameSettings: {roles: NINE, is9PlayerGame: true, ...settings}})
  // Waits for the award, which comes at the end, so that a rule that stalls the game fails here.
  expect(clock.runUntil(() => !!maren.last('game-finished-award'))).toBe(true)
  // Searches the text of all events at once, because the sign may come in any of them and at any
  // time.
  expect(JSON.stringify(maren.heard)).toMatch(sign)
  // The roles given out at the end are the ones really dealt, so the placeholder may not turn up
  // there.
  expect(Object.values(maren.last('game-finished').originalPlayersRoles)).not.toContain('random-werewolf')
})

test('an outfit that is put on in a lobby is shown to the others', async () => {
  const token = tokenOf.maren()
  const maren = player(token).come({gameMode: 'en', playWithFriends: 'true'})
  const robin = player(tokenOf.robin()).come({gameId: maren.gameId})
  const bodyPaintId = belongings(world, maren.id).ownedBodyPaintIds[0]
  // The outfit is changed by a request outside the game, not by a command; the lobby still has to
  // hear of it.
  await ask(world, {
    method: 'PUT',
    path: '/core/equippedItems',
    query: new URLSearchParams(),
    headers: {authorization: `Bearer ${token}`},
    read: async () => ({bodyPaintId}),
  })
  const {player: changed, items} = robin.last('game-player')
  // The request named only the body paint, and the items that Robin is sent have no hair.
  expect([changed.id, items.bodyPaintId, items.avatarHairId]).toEqual([maren.id, bodyPaintId, undefined])
})

test('a host can choose only what they own, or what the lobby had when they took it over', () => {
  const robin = player(tokenOf.robin())
  const choose = (gameSettings: PlainObject) => robin.does('custom-game-settings', {gameSettings})
  robin.come({gameMode: 'custom'})
  // Robin opens a custom lobby without having unlocked anything: the choice is refused, with
  // `locked` as the reason.
  expect([choose({roles: ['seer']}), robin.last('lobby-refused')]).toEqual([false, {reason: 'locked'}])

  unlockCustomGames(world, robin.id)
  const maren = premiumHost()
  // Maren's settings hold a role and a rule that Robin does not own, to be inherited below.
  maren.does('custom-game-settings', {gameSettings: {roles: ['gunner'], allCoupled: true}})
  robin.come({gameId: maren.gameId, gameMode: 'custom'})
  // Maren walks out, and Robin, who stays, becomes the host.
  maren.cut(true)
  // The gunner and the lovers were in the lobby at the takeover, and the seer is among what Robin
  // has unlocked.
  expect(choose({roles: ['gunner', 'seer'], allCoupled: true})).toBe(true)
  // The witch and the row wars are neither owned nor inherited, and one such wish is enough to
  // have the settings refused.
  expect([choose({roles: ['witch']}), choose({roles: ['seer'], isRowWars: true})]).toEqual([false, false])
})

test('a custom game that is played again keeps its host, its times and those who need no password', () => {
  server.nextDeal = {speed: 10}
  const maren = premiumHost()
  const robin = player(tokenOf.robin()).come({gameId: maren.gameId, gameMode: 'custom'})
  const password = 'owl'
  // Robin is in before there is a password; it is set in the next step, which sends back the
  // settings as the server reported them.
  maren.does('custom-game-settings', {gameSettings: {roles: NINE, is9PlayerGame: true, nightDurationInMs: 40_000}})
  maren.does('custom-game-settings', {gameSettings: {...maren.last('game-settings').gameSettings, password}})
  // Fills the free seats three seconds later. The empty loop goes on until `seatBot` finds no more
  // to seat.
  server.tables.get(maren.gameId)!.after(3000, () => {
    while (server.tables.get(maren.gameId)!.seatBot());
  })
  clock.runUntil(() => maren.last('game-finished'))
  // Asks for a new snapshot, as the latest one dates from before the game.
  maren.does('get-game-state', {})
  expect(maren.snapshot['lobby-info']!.hostPlayerId).toBe(maren.id)
  maren.does('custom-game-play-again', {})
  // Robin gives no password and is let in all the same, having been part of the previous game.
  const {snapshot} = robin.come({gameId: robin.last('lobby-next-game').gameId, gameMode: 'custom'})
  expect(snapshot['lobby-info']!.hostPlayerId).toBe(maren.id)
  // 40,000 ms at ten times the speed are 4000. Applying the speed once more to the repeated game
  // would give 400.
  expect(snapshot['game-settings']!.gameSettings).toMatchObject({nightDurationInMs: 4000})

  // Robin leaves before the password changes to another, which then holds for Robin as well.
  robin.does('leave', {})
  maren.come({gameId: robin.gameId, gameMode: 'custom'})
  maren.does('custom-game-settings', {gameSettings: {...maren.last('game-settings').gameSettings, password: 'fox'}})
  expect(robin.come({gameId: maren.gameId, gameMode: 'custom'}).last('lobby-refused')).toEqual({reason: 'password'})
})

test('a host who goes home during the game leaves the next one to somebody else', () => {
  server.nextDeal = {speed: 10}
  const maren = premiumHost()
  const robin = player(tokenOf.robin()).come({gameId: maren.gameId, gameMode: 'custom'})
  maren.does('custom-game-settings', {gameSettings: {roles: NINE, is9PlayerGame: true}})
  clock.runUntil(() => maren.last('game-started'))
  // The host leaves for good while the game is running, so the role of host has to pass on at once
  // and not at the next lobby.
  maren.does('leave', {})
  expect(robin.last('lobby-info').hostPlayerId).toBe(robin.id)
  clock.runUntil(() => robin.last('game-finished'))
  robin.does('custom-game-play-again', {})
  robin.come({gameId: robin.last('lobby-next-game').gameId, gameMode: 'custom'})
  // The successor also hosts the repeated game, though Maren had opened the first.
  expect(robin.snapshot['lobby-info']!.hostPlayerId).toBe(robin.id)
})

test('each new level brings a chest, also one that only the doubled experience has reached', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  const villager = villagers(world).find(maren.id)!
  const chests = () => belongings(world, maren.id).lootBoxes.length
  // Brings the villager to one point below the next level, so that any further experience is
  // enough to rise.
  const almostRise = () => villagers(world).earn(villager, Number(villager.profile.xpUntilNextLevel) - 1)
  const [level, before] = [villager.profile.level, chests()]
  clock.runUntil(() => maren.last('game-started'))
  // The first level is then reached by the game's own award.
  almostRise()
  clock.runUntil(() => maren.last('game-finished-award'))
  // Brings Maren to the edge once more, so that the second level can come from the doubling alone.
  almostRise()
  maren.does('game-over-double-xp', {})
  // Two levels and two chests: the doubling must give its own chest without giving the first one
  // again.
  expect([villager.profile.level - level, chests() - before]).toEqual([2, 2])
  // The award sent after the doubling names the total of both, not just what was added.
  expect(maren.last('game-finished-award').playerAward).toMatchObject({
    awardedLevels: 2,
    awardedInventoryRewards: [{reason: 'LEVEL_UP', type: 'LOOT_BOX', amount: 2}],
  })
})

test('a ranked game costs its gold and changes the skill once, also when the experience is doubled', () => {
  const maren = player(tokenOf.maren())
  const owned = belongings(world, maren.id)
  const villager = villagers(world).find(maren.id)!
  const skill = skillOf(villager)
  // One win short of the 25 that a ranked game asks for; the next try has them.
  villager.profile.totalWinCount = 24
  expect(maren.come({gameMode: 'en-ranked'}).last('lobby-refused')).toEqual({reason: 'wins'})
  villager.profile.totalWinCount = 25
  // One short of the fee of 50, so the refusal marks the exact limit.
  owned.silverCount = 49
  expect(maren.come({gameMode: 'en-ranked'}).last('lobby-refused')).toEqual({reason: 'gold'})

  owned.silverCount = 50
  maren.come({gameMode: 'en-ranked'})
  clock.runUntil(() => maren.last('game-finished-award'))
  // The doubling comes before the check of the skill, because it must not apply the change a
  // second time.
  expect(maren.does('game-over-double-xp', {})).toBe(true)
  const {skillChange, newSkill, rankedGold} = maren.last('game-finished-award').playerAward
  const hasWon = !!maren.last('game-finished').playersWinnerMapping[maren.id]
  // The outcome depends on the game, so both cases are covered: 22 up and some gold for a win, 14
  // down and none for a defeat.
  expect([skillChange, rankedGold > 0]).toEqual(hasWon ? [22, true] : [-14, false])
  expect([newSkill, skillOf(villager)]).toEqual([skill + skillChange, skill + skillChange])
  // The fee has taken all 50, so what is there now is exactly the gold won.
  expect(owned.silverCount).toBe(rankedGold)
  expect(rankedSeasons(world).logOf(maren.id).at(-1)).toMatchObject({amount: skillChange})
})

test('fleeing from a ranked game counts at once; two games give a place, and the place an award', () => {
  const robin = player(tokenOf.robin())
  villagers(world).find(robin.id)!.profile.totalWinCount = 25
  // Each flight costs 30: 1000 becomes 970 and then 940, read at once, while the game is still
  // going on.
  for (const skill of [970, 940]) {
    // Still 0 before the second round, so one game does not give a place.
    expect(rankedSeasons(world).placeOf(robin.id)).toBe(0)
    // Forgets the first game, or its `game-started` would satisfy the wait in the second round at
    // once.
    robin.heard.length = 0
    robin.come({gameMode: 'en-ranked'})
    clock.runUntil(() => robin.last('game-started'))
    robin.does('surrender', {})
    expect(skillOf(villagers(world).find(robin.id)!)).toBe(skill)
  }
  // Robin has fled, so the games have to come to their end without him.
  clock.runUntil(() => [...server.tables.values()].every(({game}) => game?.isOver))
  expect(belongings(world, robin.id).silverCount).toBe(150)

  // Read before the time is moved, since it is the place in the season that is about to end.
  const place = rankedSeasons(world).placeOf(robin.id)
  world.clockShift += 40 * DAY
  // The place counts from 1 and `skillRank` from 0, hence the difference of one.
  expect(rankedSeasons(world).awardOf(robin.id)).toMatchObject({seasonId: 'ranked-season-5', skillRank: place - 1})
  // The log holds the starting skill, the two losses, and the 1000 with which the new season
  // begins.
  expect(
    rankedSeasons(world)
      .logOf(robin.id)
      .map(({amount}) => amount),
  ).toEqual([1000, -30, -30, 1000])
})

test('a banned player may only watch, until the ban ends', () => {
  const ban = banByHand(world, {minutes: 10})
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  // Besides the refusal, no table may have been opened for somebody who cannot play.
  expect([maren.isOpen, maren.last('lobby-refused'), server.tables.size]).toEqual([
    false,
    {reason: 'banned', error: ban},
    0,
  ])
  // Watching a running game is allowed, but a lobby stays closed to the banned, even as a
  // spectator.
  expect(maren.come({gameMode: 'en', spectate: 'true'}).isOpen).toBe(true)
  const lobby = player(tokenOf.robin()).come({gameMode: 'en', playWithFriends: 'true'})
  expect(maren.come({gameId: lobby.gameId, spectate: 'true'}).isOpen).toBe(false)
  // A ban of zero minutes ends the one in force.
  banByHand(world, {minutes: 0})
  expect(seated(maren.come({gameMode: 'de'}).snapshot)).toEqual(['Maren'])
})

test('a game takes reports, leaves a log with what was written escaped, and bans for insults', async () => {
  const token = tokenOf.maren()
  const maren = player(token).come({gameMode: 'en'})
  clock.runUntil(() => maren.last('game-started'))
  const game = server.tables.get(maren.gameId)!.game!
  const other = game.seats.find(({id}) => id !== maren.id)!
  const report = (targetPlayerId: string) => maren.does('report-player', {targetPlayerId, reason: 'CHAT_SPAM'})
  // Neither oneself nor somebody who is not in the game can be reported, and the list then holds
  // the one valid report.
  expect([report(other.id), report(maren.id), report('nobody')]).toEqual([true, false, false])
  expect(reports(world)).toMatchObject([{reporterId: maren.id, reportedId: other.id, origin: 'game'}])

  // Said through the engine, with markup in one message to test the escaping and an insult in
  // both.
  for (const msg of ['<img src=x> idiot', 'moron']) game.say(game.line({authorId: maren.id, msg}))
  // A third player who is neither the author nor the addressee of the whisper below.
  const [self, neighbour] = [game.seatOf(maren.id)!, game.seats.find(({id}) => id !== maren.id && id !== other.id)!]
  postPrivately(game, self, {msg: 'Psst, losers', targetPlayerId: other.id})
  clock.runUntil(() => game.isOver)
  const get = (path: string) => getAs(token, path)
  // Splitting at the word gives one part more than there are occurrences, so the length less one
  // counts them.
  const whispersIn = (reader: Seat) => gameChatLogsOf(game, reader).gameChatHTML.join().split('Psst').length - 1
  // The whisper stands once in the logs of its author and its addressee, and not in that of the
  // neighbour.
  expect([self, game.seatOf(other.id)!, neighbour].map(whispersIn)).toEqual([1, 1, 0])
  // The angle brackets have become character references, and the five letters of the insult five
  // asterisks.
  const gameChatHTML = expect.arrayContaining([expect.stringContaining('&#60;img src=x&#62; *****')])
  expect(await get('/core/gameLogs')).toMatchObject({
    body: [{id: game.id, roleId: game.seatOf(maren.id)!.role, gameChatLogs: {gameChatHTML}}],
  })
  // Three messages count: the two said in public and the whisper.
  expect(await get('/core/guardianTickets/autobanInfo')).toMatchObject({body: {messages: {length: 3}}})
  // The ban came from the game itself, without a call to `banByHand`, and shows at the next
  // attempt to play.
  expect(maren.come({gameMode: 'en'}).last('lobby-refused')).toMatchObject({error: {banReason: 'CHAT_HATE'}})
})

test('honor given and received is still known after a lost connection', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  const robin = player(tokenOf.robin()).come({gameMode: 'en'})
  clock.pass(10_000)
  const game = server.tables.get(maren.gameId)!.game!
  game.seatOf(maren.id)!.isAlive = false

  expect(maren.does('honor-player', {targetPlayerId: robin.id})).toBe(true)
  // The giver's count goes up while the honor received stays at 0; Robin's snapshot below shows
  // the reverse.
  expect(maren.last('game-honor')).toMatchObject({awardedHonor: 0, honoredCount: 1})
  robin.cut()
  // Robin was away after the honor was given, so the snapshot has to bring it.
  robin.come({gameId: maren.gameId, reconnect: 'true'})
  expect(robin.snapshot['game-honor']).toMatchObject({awardedHonor: 1, honoredCount: 0})
})

test('a game counts in the profiles: for the side, the time, the roses, the honor, and how somebody left', () => {
  const maren = player(tokenOf.maren()).come({gameMode: 'en'})
  const robin = player(tokenOf.robin()).come({gameMode: 'en'})
  clock.runUntil(() => maren.last('game-started'))
  const table = server.tables.get(maren.gameId)!
  const game = table.game!
  const profileOf = (id: string) => villagers(world).find(id)!.profile
  // Copies, because the game changes the profiles in place and the comparison would otherwise find
  // no difference.
  const [before, newcomer] = [{...profileOf(maren.id)}, {...profileOf(robin.id)}]
  // Returns by how much the counters have grown. The pattern picks them by name, and those that
  // have not changed are left out, so a strict comparison also rules out unexpected growth.
  const grown = (id: string, old: PlainObject) =>
    Object.fromEntries(
      Object.entries(profileOf(id)).flatMap(([name, value]) =>
        /Count$|Minutes$|Roses$|^honor/.test(name) && value !== old[name]
          ? [[name, Number(value) - Number(old[name])]]
          : [],
      ),
    )

  belongings(world, maren.id).add('rosePackages', 'rose-server', 1)
  // The giver gets no rose from her own package, hence one less than the members.
  const others = table.members.size - 1
  expect(maren.does('roses-for-all', {packageId: 'rose-server', amount: 1})).toBe(true)
  // Reads a snapshot while there are roses for the whole table in it.
  readEvent('game-snapshot', table.snapshotFor(maren.id))
  const bot = table.players.find(member => member.bot)!.person.id
  const {roseCount} = belongings(world, robin.id)
  // A second rose for Robin, from a single player. With the one for all it makes the two expected
  // at the end.
  table.do(bot, 'roses-for-player', {targetPlayerId: robin.id, amount: 1})
  expect(belongings(world, robin.id).roseCount - roseCount).toBe(1)

  // Robin flees on the first day, which fixes his playing time, while Maren stays to the end.
  clock.runUntil(() => game.day === 1)
  robin.does('surrender', {})
  const seat = game.seatOf(maren.id)!
  // Fixes Maren's side, so that the village's counters are the ones to grow, whatever was dealt.
  Object.assign(seat, {role: 'seer', team: 'VILLAGER'})
  clock.runUntil(() => game.isOver)
  // Who wins is left to the game, and the names of the expected counters follow from the result.
  const outcome = game.result!.winners.includes(seat) ? 'Win' : 'Lose'
  // Read just before, as others may have honored Maren already; only the step of one is certain.
  const honorBefore = seat.receivedHonor
  table.do(bot, 'honor-player', {targetPlayerId: maren.id})
  expect(seat.receivedHonor).toBe(honorBefore + 1)
  // Two minutes are counted for each day, so a game that ends on day 4 gives 8.
  expect(grown(maren.id, before)).toMatchObject({
    sentRoses: others,
    finishedGamesCount: 1,
    totalPlayTimeInMinutes: game.day * 2,
    [`total${outcome}Count`]: 1,
    [`totalVillage${outcome}Count`]: 1,
    honor: seat.receivedHonor,
    honorCount: seat.receivedHonor,
  })
  // Compared strictly: whoever flees has no finished game and neither a win nor a defeat, but the
  // roses and one day's two minutes.
  expect(grown(robin.id, newcomer)).toEqual({
    receivedRoses: 2,
    exitGameBySuicideCount: 1,
    totalPlayTimeInMinutes: 2,
  })
  // Without a second day Maren and Robin would have the same time, and the test could not tell the
  // two cases apart.
  expect(game.day).toBeGreaterThan(1)
})

test("a role's statistics count what its player said, gave and suffered", async () => {
  const token = tokenOf.maren()
  // Asks by the same route as the app, so the counting and the reply are tested together.
  const statsOfSeer = async () => {
    const reply = await getAs(token, '/core/playerRoleStats/allExcludingLegacy/seer')
    return (reply as {body: Record<string, number>}).body
  }
  // The role is fixed in advance, because the statistics are kept by role and read for the seer.
  server.nextDeal = {role: 'seer'}
  const maren = player(token).come({gameMode: 'en'})
  clock.runUntil(() => maren.last('game-started'))
  // Taken as a starting point, since the account may already have games as a seer.
  const before = await statsOfSeer()
  const game = server.tables.get(maren.gameId)!.game!
  const seat = game.seatOf(maren.id)!
  // Finds a living player of the team other than Maren, so that each death has a killer from the
  // right side.
  const killer = (team: string) => game.living.find(other => other !== seat && other.team === team)!

  kill(game, seat, 'WEREWOLVES_VOTE', {by: killer('WEREWOLF')})
  // Dates the death to day 1, so that it counts as one of the first night.
  game.state.deaths.forEach(death => Object.assign(death, {day: 1}))
  // Brings Maren back, which is counted too and makes the second death possible.
  revive(game, seat, 'medium')
  // Public messages need the day, so the game goes on until the first one has begun.
  clock.runUntil(() => game.day === 1 && !game.isNight)
  maren.does('game-chat-public-msg', {msg: 'hello', pId: 'a'})
  maren.does('game-chat-public-msg', {msg: 'all', pId: 'b'})
  maren.does('show-emoji', {id: 'e1'})
  maren.does('roses-for-player', {targetPlayerId: killer('VILLAGER').id, amount: 1})
  // This killer is from the village, so the second death goes to another counter than the first.
  kill(game, seat, 'GUNNER', {by: killer('VILLAGER')})
  // Leaving comes after the death on purpose: it must count as that and not as a flight.
  maren.does('leave', {})
  clock.runUntil(() => game.isOver)

  const now = await statsOfSeer()
  const grown = Object.keys(now).filter(name => name.endsWith('Count') && now[name] !== before[name])
  // A counter that was missing from the first reply is taken as 0.
  const counts = Object.fromEntries(grown.map(name => [name, now[name]! - (before[name] ?? 0)]))
  const outcome = game.result!.winners.includes(seat) ? 'winCount' : 'loseCount'
  // Compared strictly, so a counter that should have stayed still would show up here. The
  // experience depends on the game, so any number will do.
  expect(counts).toEqual({
    [outcome]: 1,
    xpEarnedCount: expect.any(Number),
    messagesSentCount: 2,
    emojisPlayedCount: 1,
    leftAfterDeathCount: 1,
    sentRosesCount: 1,
    killedFirstNightCount: 1,
    gotKilledByWerewolvesLynchCount: 1,
    gotKilledByVillageAbilitiesCount: 1,
    gotRevivedCount: 1,
  })
})
