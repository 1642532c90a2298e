/*
 * Checks that several icons missing from the first table recover together from a failed load.
 */
import {render} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {glyphFiles} from '~/ui/pictures/glyphFiles'
import {Icon} from '~/ui/pictures/Icon'

test('icons whose file did not arrive appear when it does, after one request for all', async () => {
  // Fails once, then loads the real file: the two calls expected below are that failure and one
  // retry, shared by all three icons.
  const load = vi.fn(glyphFiles[0]!).mockRejectedValueOnce(new Error('No connection'))
  Object.assign(glyphFiles, [load])
  const {container} = render(['heart', 'trash-can', 'flag'].map(name => <Icon key={name} name={name} />))
  const drawn = () => [...container.querySelectorAll('path')].filter(path => path.getAttribute('d'))
  await vi.waitUntil(() => drawn().length === 3, 5000)
  expect(load).toHaveBeenCalledTimes(2)
})
