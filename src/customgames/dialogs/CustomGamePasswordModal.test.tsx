/*
 * Checks that a late answer about one password is not shown against another. The server call is
 * replaced by promises that the test settles by hand, so answers can arrive after the field has
 * changed.
 */
import {act, fireEvent, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {showModal} from '~/base/modals'
import {strings} from '~/base/texts/strings'
import {customGameApi} from '~/customgames/api'
import {MODAL_CUSTOM_GAME_PASSWORD} from '~/customgames/dialogIds'
import {GameIdAndServerUrl} from '~/friends/records/gameInvitation'
import {settled} from '../../../tests/visitHub'
import {SLOW, visitShop} from '../../../tests/visitShop'

test('the answer about an earlier password says nothing about the one that is entered since', async () => {
  const {dispatch} = await visitShop()
  const answers: ((answer: {valid: boolean}) => void)[] = []
  // Each call leaves its resolver in answers, so an index there is the order in which the tries
  // were sent.
  vi.spyOn(customGameApi, 'validateCustomGamePassword').mockImplementation(
    () => new Promise(resolve => void answers.push(resolve as (typeof answers)[number])),
  )
  const passwordEntered = vi.fn()
  const gameIdAndServerUrl = new GameIdAndServerUrl({gameId: 'g', serverUrl: 'x'})
  act(() => void dispatch(showModal(MODAL_CUSTOM_GAME_PASSWORD, {gameIdAndServerUrl, passwordEntered})))
  const field = await screen.findByTestId('game-password', {}, SLOW)
  const write = (value: string) => fireEvent.change(field, {target: {value}})
  const refuse = (index: number) =>
    act(async () => {
      answers[index]!({valid: false})
      await settled()
    })
  for (const value of ['sun', 'star']) {
    write(value)
    fireEvent.keyDown(field, {key: 'Enter'})
  }
  expect(answers).toHaveLength(2)
  // SUN is refused while STAR is in the field.
  await refuse(0)
  expect(screen.queryByText(strings.common_password_wrong)).toBeNull()
  // STAR was the newest try, but the field holds MOON by the time it is refused, so the message
  // must still stay away.
  write('moon')
  await refuse(1)
  expect(screen.queryByText(strings.common_password_wrong)).toBeNull()
  fireEvent.keyDown(field, {key: 'Enter'})
  await refuse(2)
  expect(screen.queryByText(strings.common_password_wrong)).not.toBeNull()
  fireEvent.keyDown(field, {key: 'Enter'})
  await act(async () => answers[3]!({valid: true}))
  // The field turns its text into capitals, hence MOON for the typed moon.
  await vi.waitFor(() => expect(passwordEntered).toHaveBeenCalledWith('MOON'), SLOW)
})
