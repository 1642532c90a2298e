/*
 * Checks how players are read from plain data, how a change yields a copy, and how a seat is
 * labelled with number and name. Most tests build their players with `seat`. Roles are compared by
 * identity, because a player holds the very record of the catalogue and not a copy.
 */
import {afterEach, expect, test, vi} from 'vitest'
import {strings} from '~/base/texts/strings'
import {CheckAppVersionResponse, DeleteCacheResponse, GetMeAndCheckAppVersionResponse} from '~/core/records/appVersion'
import {Player} from '~/core/records/player'
import {PlayerUtils} from '~/core/records/playerUtils'
import {Roles} from '~/roles/records/roles'

const {SEER, DOCTOR, WEREWOLF} = Roles
const seat = (id: string, more: object = {}) =>
  Player.fromObject({id, username: id.toUpperCase(), isAlive: true, ...more})!

// Without this the language mocked in the last test would stay on for its next rows.
afterEach(() => {
  vi.restoreAllMocks()
})

test('only an object with an id becomes a player', () => {
  // An error answer from the server is an object too; lacking a usable id, it must not pass for a
  // player.
  expect(
    [{message: 'Throttled', code: 429}, {id: ''}, {id: {}}, [], 'x', undefined].map(answer =>
      Player.fromObject(answer),
    ),
  ).toEqual(Array(6).fill(undefined))
  expect(seat('a').toObject()).toEqual({id: 'a', username: 'A', isAlive: true})
  expect(Player.fromObjectArray([{id: 'a'}, {message: 'no'}]).map(player => player.id)).toEqual(['a'])
})

test('the answers at the start may leave things out', () => {
  // A player that cannot be read is undefined, but latestAppVersion is there even when it was not
  // sent, so its fields can be read directly.
  const answer = new GetMeAndCheckAppVersionResponse({player: {message: 'Who?'}, isUpdateRequired: true})
  expect([answer.player, answer.isUpdateRequired, answer.latestAppVersion.versionString]).toEqual([
    undefined,
    true,
    undefined,
  ])
  expect(
    CheckAppVersionResponse.fromObject({latestAppVersion: {versionString: '2.1'}}).latestAppVersion.versionString,
  ).toBe('2.1')
  expect(DeleteCacheResponse.fromObject({}).deleteRequests).toEqual([])
})

test('roles arrive as ids and are held as the records of the catalogue', () => {
  // An unknown role id costs only that field, not the whole player.
  const player = seat('a', {role: 'seer', revealedRole: 'no-such-role', profileIconInfo: {iconId: 'i'}})
  expect([player.role === SEER, player.revealedRole, player.profileIconInfo?.iconId]).toEqual([true, undefined, 'i'])
  expect(Player.fromObject(player.toObject())).toEqual(player)
})

test('a death, a return and a role shown change the copy only', () => {
  const alive = seat('a', {role: 'seer'})
  const hidden = seat('b')
  // No role is passed, so the one already known stays.
  const dead = alive.asKilled(undefined, 'GUNNER')
  const back = dead.asRevived()
  expect([dead.isAlive, dead.killedCause, dead.role === SEER]).toEqual([false, 'GUNNER', true])
  expect([back.isAlive, back.killedCause, alive.isAlive]).toEqual([true, undefined, true])
  expect(hidden.asKilled(DOCTOR, 'GUNNER').role).toBe(DOCTOR)

  // Who has a role keeps it and gets the new one as revealedRole; who has none gets it as the role
  // itself.
  const shown = alive.withRoleIfKnown(WEREWOLF)
  expect([
    shown.role === SEER,
    shown.revealedRole === WEREWOLF,
    hidden.withRoleIfKnown(WEREWOLF).role === WEREWOLF,
  ]).toEqual([true, true, true])
})

test('roles are set in a new map: whoever compares it with the old one sees the change', () => {
  const players = {a: seat('a'), b: seat('b', {role: 'doctor'})}
  // `gone` has no seat and is skipped, and `b`, whose role is not named, stays the same object.
  const updated = PlayerUtils.withRoles({a: SEER, gone: WEREWOLF}, players)
  expect(updated).not.toBe(players)
  expect([players.a.role, updated.a!.role === SEER, updated.b === players.b, Object.keys(updated)]).toEqual([
    undefined,
    true,
    true,
    ['a', 'b'],
  ])
})

test('the own role is put on the own seat', () => {
  const roles = (players: readonly Player[]) => players.map(player => player.role?.id)
  const objects = [{id: 'a', role: 'doctor'}, {id: 'b'}]
  expect(roles(PlayerUtils.fromObjectArray(objects, 'a'))).toEqual(['doctor', undefined])
  // The role passed in wins over the one in the data: doctor becomes seer.
  expect(roles(PlayerUtils.fromObjectArray(objects, 'a', 'seer'))).toEqual(['seer', undefined])
  // Ids sent as numbers are matched as text, so 2 is the seat of '2'.
  expect(roles(PlayerUtils.fromObjectArray([{id: 1}, {id: 2}], '2', 'seer'))).toEqual([undefined, 'seer'])
  expect(PlayerUtils.fromObjectWithProfileIcon({id: 'a'}, {iconId: 'i'}, 'gold')).toMatchObject({
    profileIconInfo: {iconId: 'i'},
    equippedProfileIconBorderId: 'gold',
  })
})

// gridIdx counts from 0 and labels from 1, so 3 reads as 4. -1 gives no number and -2 means fled.
// Where there is no position to show, and for every spectator, the position alone falls back to
// the name.
test.each([
  // the seat, its label, the label from right to left, the position alone
  ['the first seat', {gridIdx: 0}, '1 ANN', 'ANN 1', '1'],
  ['a spectator', {gridIdx: -1, spectate: true}, 'ANN', 'ANN', 'ANN'],
  ['a spectator on a seat', {gridIdx: 3, spectate: true}, '4 ANN', 'ANN 4', 'ANN'],
  ['a player who fled', {gridIdx: -2}, '(Fled) ANN', 'ANN (Fled)', '(Fled)'],
  ["nobody's seat", {}, 'ANN', 'ANN', 'ANN'],
])('%s is named by number and name', (_, where, label, mirrored, position) => {
  // The gap at the start shows that an empty place in the list is passed over.
  const players = [undefined, seat('ann', where)]
  expect([
    PlayerUtils.getPlayerNameWithPosition(players, 'ann'),
    players[1]!.getUsernameWithGridIndex(),
    PlayerUtils.getPlayerPositionAligned(players, 'ann'),
  ]).toEqual([label, label, position])
  // With `true` the name comes alone, even for a seat with a number.
  expect([
    PlayerUtils.getPlayerNameWithPosition(players, 'ann', true),
    PlayerUtils.getPlayerNameWithPosition(players, 'bob'),
  ]).toEqual(['ANN', undefined])
  // Arabic runs from right to left, so the name comes first; mocked only now, so that the checks
  // above keep the usual order.
  vi.spyOn(strings, 'getLanguage').mockReturnValue('ar')
  expect(PlayerUtils.getPlayerNameWithPosition(players, 'ann')).toBe(mirrored)
})
