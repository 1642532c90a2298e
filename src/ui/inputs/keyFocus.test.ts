/*
 * Sends pointer and key events through the document and asks the focus functions what they make of
 * them. Those keep their flags at module level, so what one event sets lasts into the next check
 * and the next test.
 */
import {expect, test} from 'vitest'
import {hasKeyboardFocus, isWriting} from '~/ui/inputs/keyFocus'

test('an empty field is left alone on a touchscreen, where its keyboard would go', () => {
  const field = document.body.appendChild(document.createElement('textarea'))
  const writesAfter = (pointerType: string) => {
    document.dispatchEvent(new PointerEvent('pointerdown', {pointerType}))
    return isWriting()
  }
  field.focus()
  expect([writesAfter('touch'), writesAfter('mouse')]).toEqual([true, false])
  field.value = 'gg'
  // Text in the field counts as writing whatever the pointer was.
  expect(writesAfter('mouse')).toBe(true)
  field.remove()
  expect(writesAfter('touch')).toBe(false)
})

test('after Escape has led out of a field, the control that gets the focus keeps its keys', () => {
  const field = document.body.appendChild(document.createElement('textarea'))
  const seat = document.body.appendChild(document.createElement('button'))
  const isKeyboardAtSeatAfter = (...keys: readonly string[]) => {
    field.focus()
    for (const key of keys) field.dispatchEvent(new KeyboardEvent('keydown', {key, bubbles: true}))
    seat.focus()
    return hasKeyboardFocus()
  }
  // Typing a letter in the field clears the keyboard flag, and focusing the button by script does
  // not set it.
  expect(isKeyboardAtSeatAfter('g', 'g')).toBe(false)
  expect(isKeyboardAtSeatAfter('g', 'g', 'Escape')).toBe(true)
  field.remove()
  seat.remove()
})
