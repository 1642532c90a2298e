import {expect, test} from 'vitest'
import {isWriting} from '~/ui/inputs/keyFocus'

test('an empty field is left alone on a touchscreen, where its keyboard would go', () => {
  const field = document.body.appendChild(document.createElement('textarea'))
  const writesAfter = (pointerType: string) => {
    document.dispatchEvent(new PointerEvent('pointerdown', {pointerType}))
    return isWriting()
  }
  field.focus()
  expect([writesAfter('touch'), writesAfter('mouse')]).toEqual([true, false])
  field.value = 'gg'
  expect(writesAfter('mouse')).toBe(true)
  field.remove()
  expect(writesAfter('touch')).toBe(false)
})
