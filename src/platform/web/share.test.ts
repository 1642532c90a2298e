/*
 * Checks that a `data:` picture reaches the browser's share sheet as a file, and that it is saved
 * through a download link when sharing is missing, declined or fails, but not after a cancel. The
 * browser's methods and the link's click are mocked, so nothing is really shared or downloaded.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {shareSheet} from '~/platform/web/share.web'

/**
 * `btoa` turns these four characters into four bytes, hence the file size of 4 expected below.
 */
const picture = `data:image/png;base64,${btoa('\x89PNG')}`
const share = vi.fn(async (_: ShareData) => {})
const canShare = vi.fn(() => true)
const save = vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue()

beforeEach(() => {
  vi.clearAllMocks()
  // Assigned anew each time, for one case below replaces both with undefined.
  Object.assign(navigator, {share, canShare})
})

test('a picture is shared as a file', async () => {
  expect(await shareSheet.open({title: 'Maren', url: picture})).toBe(true)
  const [file] = share.mock.calls[0]![0].files!
  expect([file!.name, file!.type, file!.size]).toEqual(['brindlemoor.png', 'image/png', 4])
  expect(save).not.toHaveBeenCalled()
})

test.each([
  ['has no share sheet for', true, () => Object.assign(navigator, {share: undefined, canShare: undefined})],
  ['does not share', true, () => canShare.mockReturnValueOnce(false)],
  ['was asked for too late', true, () => share.mockRejectedValueOnce(new DOMException('', 'NotAllowedError'))],
  ['shares until the player cancels', false, () => share.mockRejectedValueOnce(new DOMException('', 'AbortError'))],
])('a picture that the browser %s is saved: %s', async (_, isSaved, prepare) => {
  prepare()
  expect(await shareSheet.open({url: picture})).toBe(isSaved)
  expect(save).toHaveBeenCalledTimes(isSaved ? 1 : 0)
})
