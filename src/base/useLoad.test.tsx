import {act, renderHook, waitFor} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {ConnectionError} from '~/base/errors'
import {Provider} from '~/base/react'
import {useLoad} from '~/base/useLoad'
import {usePages} from '~/base/usePages'
import {useRefreshOnFocus} from '~/base/useRefreshOnFocus'
import {happen} from '~/platform/fake/current'

const store = createStore()
const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>

test('only the newest key counts, and a failed refresh keeps what was loaded', async () => {
  const answers: ((value: string | false) => void)[] = []
  const request = () => new Promise<string | false>(resolve => answers.push(resolve))
  const {result, rerender} = renderHook(
    id => {
      const load = useLoad(request, id)
      useRefreshOnFocus(load.reload)
      return load
    },
    {wrapper, initialProps: 'ada'},
  )
  rerender('ben')
  await act(async () => answers[1]!('Ben'))
  await act(async () => answers[0]!('Ada'))
  expect(result.current).toMatchObject({status: 'loaded', value: 'Ben'})

  act(() => void happen('device.onVisible', false))
  expect(answers).toHaveLength(2)
  act(() => void happen('device.onVisible', true))
  await act(async () => answers[2]!(false))
  expect(result.current).toMatchObject({status: 'failed', hasLoaded: true, value: 'Ben'})

  rerender('cleo')
  expect(result.current).toMatchObject({status: 'loading', hasLoaded: false, value: undefined})
})

test('a page is asked for once, a failed one again on request, and a new key starts over', async () => {
  const getPage = vi.fn(async (offset: number) => [1, 2, 3].slice(offset, offset + 2))
  const {result, rerender} = renderHook(
    key => usePages<number>(loaded => () => getPage(loaded.length), {pageSize: 2, key}),
    {wrapper, initialProps: 'all'},
  )
  const shows = (expected: object) => waitFor(() => expect(result.current).toMatchObject(expected))
  await shows({items: [1, 2], isComplete: false})

  getPage.mockRejectedValueOnce(new ConnectionError())
  act(() => result.current.loadMore())
  act(() => result.current.loadMore())
  await shows({status: 'failed', hasLoaded: true, items: [1, 2]})
  act(() => result.current.reload())
  await shows({items: [1, 2, 3], isComplete: true})
  act(() => result.current.loadMore())

  rerender('mine')
  await shows({items: [1, 2], isComplete: false})
  expect(getPage.mock.calls.flat()).toEqual([0, 2, 2, 0])
})
