/*
 * Types into the hex field of `ColorPicker` and checks what reaches `onChange`.
 */
import {fireEvent, render, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {strings} from '~/base/texts/strings'
import {ColorPicker} from '~/ui/inputs/ColorPicker'

test('a typed colour is reported exactly, and only once it is complete', () => {
  const onChange = vi.fn()
  render(<ColorPicker value="#1976D2" onChange={onChange} />)
  // '#68' and '#76zzzz' must report nothing, and 'c2661e' must pass without its '#'. The grey and
  // the near-red would show a loss on the way through HSV.
  for (const value of ['#68', '#689f38', 'c2661e', '#76zzzz', '#764BA2', '#808080', '#FF0001'])
    fireEvent.change(screen.getByLabelText(strings.color_hex), {target: {value}})
  expect(onChange.mock.calls.flat()).toEqual(['#689F38', '#C2661E', '#764BA2', '#808080', '#FF0001'])
})
