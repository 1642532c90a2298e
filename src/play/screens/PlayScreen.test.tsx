/*
 * Renders the play screen while the request for the game modes is refused, then recovers through
 * the button in the failure notice.
 */
import {fireEvent, render, screen} from '@testing-library/react'
import {expect, test} from 'vitest'
import {Provider} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {PlayScreen} from '~/play/screens/PlayScreen'
import {visitHub} from '../../../tests/visitHub'

test('a phone without the own figure still has its buttons, and can ask again for game modes that did not load', async () => {
  const hub = await visitHub()
  // The refusal is planned for a single request, so the one that follows the click gets a normal
  // answer.
  hub.world.planned.push({path: '/games/api/public/activeGameModes/v2', status: 400, times: 1})
  render(
    <Provider store={hub}>
      <PlayScreen />
    </Provider>,
  )
  await screen.findByText(strings.play_modes_load_failed)
  fireEvent.click(screen.getByRole('button', {name: strings.common_try_again}))
  await screen.findByText(strings.dashboard_quick_game)
  expect(screen.queryByRole('alert')).toBeNull()
})
