/*
 * Checks who answers the back button when a page, a layer over it and a covering screen compete
 * for it.
 */
import {render} from '@testing-library/react'
import {expect, test} from 'vitest'
import {InFrontContext, useBackButton} from '~/base/useIsInFront'
import {happen} from '~/platform/fake/current'

const asked: string[] = []
/**
 * Emptying `asked` on each press keeps one press from showing up in the next result.
 */
const pressBack = () => {
  const isHandled = happen('backButton.addListener')
  return [isHandled, ...asked.splice(0)]
}
function Layer() {
  useBackButton(() => asked.push('layer'))
  return null
}
interface Shown {
  readonly isInFront?: boolean
  readonly hasLayer?: boolean
  readonly hasChanges?: boolean
}
function Page({hasLayer, hasChanges}: Shown) {
  useBackButton(hasChanges && (() => asked.push('page')))
  return hasLayer && <Layer />
}

test('back asks what was opened last, also after a look at another screen, and nothing that is covered', () => {
  const page = ({isInFront = true, ...rest}: Shown) => (
    <InFrontContext value={isInFront}>
      <Page {...rest} />
    </InFrontContext>
  )
  const {rerender} = render(page({}))
  expect(pressBack()).toEqual([false])
  rerender(page({hasLayer: true}))
  // The page gets its handler after the layer has opened, yet the layer is still asked first: the
  // page's listener dates from its first render and was not added anew.
  rerender(page({hasLayer: true, hasChanges: true}))
  expect(pressBack()).toEqual([true, 'layer'])
  rerender(page({hasLayer: true, hasChanges: true, isInFront: false}))
  expect(pressBack()).toEqual([false])
  rerender(page({hasLayer: true, hasChanges: true}))
  expect(pressBack()).toEqual([true, 'layer'])
  rerender(page({hasChanges: true}))
  expect(pressBack()).toEqual([true, 'page'])
})
