/*
 * Checks the words chosen for failed sign-ins and for unfit names. One table drives the failure
 * cases through textOfFailure and isSocialRefusal together, and a single list covers the names.
 */
import {expect, it} from 'vitest'
import {isSocialRefusal, textOfFailure} from '~/auth/components/failureTexts'
import {AuthProviderId, type AuthProvider} from '~/auth/records/account'
import {ServerError} from '~/base/http/requests'
import {problemOfName} from '~/auth/components/username'

const refused = (message: string) => new ServerError(401, message)

// Columns: case name, failure, provider, expected text, expected detail. The 'constructor' row
// guards against finding a key that every plain object inherits, and the JSON body must not turn
// up as a detail.
it.each<[string, unknown, AuthProvider | undefined, RegExp, string | undefined]>([
  ['a known code', refused('auth/wrong-password'), 'password', /do not match/, undefined],
  [
    'an outside account that was refused',
    refused('auth/invalid-credential'),
    AuthProviderId.FACEBOOK,
    /^The other account did not confirm/,
    undefined,
  ],
  [
    'the same code without an outside account',
    refused('auth/invalid-credential'),
    AuthProviderId.EMAIL_AND_PASSWORD,
    /write to us: help@/,
    'auth/invalid-credential',
  ],
  ['what nobody has foreseen', {message: 'constructor'}, undefined, /write to us: help@/, 'constructor'],
  ['a body in place of a message', refused('{"error":true}'), undefined, /write to us/, undefined],
  ['no message at all', {code: 500}, undefined, /write to us/, undefined],
  [
    'a failure of the older sign-in tells what lies beneath',
    {originalError: {message: 'old/odd'}},
    undefined,
    /write to us/,
    'old/odd',
  ],
])('%s', (_, failure, provider, text, detail) => {
  const shown = textOfFailure(failure, provider)
  expect(shown.text).toMatch(text)
  expect(shown.detail).toBe(detail)
  // This shortcut holds because the Facebook row is the only one with a refused outside account;
  // another such row would need its own expectation.
  expect(isSocialRefusal(failure, provider)).toBe(provider === AuthProviderId.FACEBOOK)
})

it('a name is judged by its length first, then by its signs', () => {
  // 'a b!' five times is 20 long and also has forbidden signs, yet the length is what gets
  // reported. Fifteen letters are just one over the limit of 14, and 'Zoë' fails because \w covers
  // ASCII letters only.
  expect(['ab', 'a'.repeat(15), 'a b!'.repeat(5), '_abc', 'Zoë', 'a-b', 'Wren_77'].map(problemOfName)).toEqual([
    expect.stringContaining('too short'),
    expect.stringContaining('at most 14'),
    expect.stringContaining('at most 14'),
    expect.stringContaining('only letters'),
    expect.stringContaining('only letters'),
    expect.stringContaining('only letters'),
    undefined,
  ])
})
