/*
 * Checks that `mergeMessages` knows a line by its moment and author, not by how its date is
 * written.
 */
import {expect, test} from 'vitest'
import {mergeMessages, PrivateChatMessage} from '~/friends/records/privateChatMessage'

test('a line is known again when the server writes its date in another form', () => {
  const [kept, sent, older] = [
    '2030-12-06T10:00:00.120Z',
    '2030-12-06T12:00:00.120+02:00',
    '2030-12-06T11:59:00+02:00',
  ].map(date => new PrivateChatMessage({msg: 'hi', date, authorId: 'me'}))
  // 12:00 at +02:00 is 10:00 UTC, so `sent` counts as `kept` and drops out; `older` is a minute
  // earlier and comes second.
  expect(mergeMessages([kept!], [older!, sent!])).toEqual([kept, older])
})
