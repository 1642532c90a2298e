/*
 * Tries the accounts through their public methods, with a clock that the tests move by hand. Each
 * test gets new accounts but goes on from the time the last one left, so only differences in time
 * matter. Tokens last 60 seconds here, which lets a small step make them old. What one call
 * returns, such as a token, a secret or a letter's code, is handed to the next.
 */
import {beforeEach, expect, test} from 'vitest'
import {Accounts, READY_PLAYER} from './accounts.ts'
import {codeAt} from './secrets.ts'

let now = 1_800_000_000_000
let accounts: Accounts
const {email, password} = READY_PLAYER
beforeEach(() => {
  accounts = new Accounts({now: () => now, tokenSeconds: 60})
})

test('one-time codes are those of every authenticator app', () => {
  const secret = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ'
  // `codeAt` takes milliseconds. Codes are compared as text, since a number would lose the zero of
  // `081804`.
  expect([59, 1_111_111_109, 2_000_000_000].map(seconds => codeAt(secret, seconds * 1000))).toEqual([
    '287082',
    '081804',
    '279037',
  ])
})

test('a token speaks for its account until it ages, is withdrawn or is touched', () => {
  const {idToken, refreshToken} = accounts.signIn(email, password)
  const [head, payload, signature] = idToken.split('.')
  // The payload names another account but keeps the old signature, so only a check of the
  // signature can tell.
  const forged = Buffer.from(
    JSON.stringify({...JSON.parse(Buffer.from(payload!, 'base64url').toString()), sub: 'somebody'}),
  ).toString('base64url')
  expect(accounts.verify(idToken)?.id).toBe(READY_PLAYER.id)
  for (const bad of [undefined, '', 'a.b.c', `${head}.${forged}.${signature}`, refreshToken])
    expect(accounts.verify(bad)).toBeUndefined()

  // One second more than the 60 for which a token lasts.
  now += 61_000
  expect(accounts.verify(idToken)).toBeUndefined()
  const renewed = accounts.renew(refreshToken)
  expect(accounts.verify(renewed.idToken)).toBeDefined()
  accounts.signOut(refreshToken)
  expect(accounts.verify(renewed.idToken)).toBeUndefined()
  expect(() => accounts.renew(refreshToken)).toThrow('auth/invalid-refresh-token')
})

test('a new password ends the other sign-ins, and its letter works only while the address stays', () => {
  const elsewhere = accounts.signIn(email, password)
  const here = accounts.signIn(email, password)
  accounts.changePassword(here.idToken, 'moonlight7')
  expect(accounts.verify(elsewhere.idToken)).toBeUndefined()
  expect(accounts.verify(here.idToken)).toBeDefined()

  accounts.resetPassword(email)
  // Read before the change of address, which puts a newer letter last in the inbox.
  const code = new URLSearchParams(accounts.inbox.at(-1)!.link.split('?')[1]).get('code')
  accounts.changeEmail(here.idToken, 'new@brindlemoor.example')
  expect(() => accounts.choosePassword(code, 'sunshine8')).toThrow('auth/invalid-credential')
  expect(accounts.verifyEmail(code)).toBe(false)
})

test('a backup code outlives one change and no more; guessing ends soon', () => {
  const {idToken, refreshToken} = accounts.signIn(email, password)
  const {secret} = accounts.prepareCodes(refreshToken)
  expect(accounts.startCodes(idToken, '1')).toBeUndefined()
  // Backup codes may come without their leading zeros, so 1234 is typed as `001234`.
  const backup = String(accounts.startCodes(idToken, codeAt(secret, now))![0]).padStart(6, '0')
  accounts.signIn(email, password, backup)
  accounts.signIn(email, password, backup)
  now += 150_000
  expect(() => accounts.signIn(email, password, backup)).toThrow('auth/requires-2fa')
  // The refused backup code was the first wrong try. Nine more make ten, and then even the right
  // password is refused.
  for (let guess = 0; guess < 9; guess++)
    expect(() => accounts.signIn(email, 'lantern43')).toThrow('auth/wrong-password')
  expect(() => accounts.signIn(email, password)).toThrow('auth/too-many-requests')
})
