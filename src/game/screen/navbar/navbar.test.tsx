/*
 * Draws the real bar on a test store with the chat open and presses the menu button once. That one
 * press must both show the list and hide the chat.
 */
import {fireEvent, render, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {Provider} from '~/base/react'
import {GameNavbarContainer} from '~/game/screen/navbar/GameNavbarContainer'
import {KEY_SHOW_CHAT, chatShownSet} from '~/game/state/chatView'
import {loadFeatureFlags} from '~/settings/featureFlags/operations'
import {visitHub} from '../../../../tests/visitHub'

// Forces the narrow layout, since a docked chat would stay open. The rest of the module is kept,
// because the bar also needs `useIsCramped`.
vi.mock('~/game/screen/layouts/shape', async original => ({...(await original()), useIsWideLayout: () => false}))

test('on a phone the chat makes way for the menu', async () => {
  const hub = await visitHub()
  // The menu button depends on a feature flag, so the flags are loaded before the bar is drawn.
  await hub.dispatch(loadFeatureFlags())
  hub.dispatch(chatShownSet({show: true}))
  render(
    <Provider store={hub}>
      <GameNavbarContainer handleShowPlayerMenu={() => {}} />
    </Provider>,
  )
  fireEvent.click(screen.getByTestId('game-menu'))
  expect(screen.getByRole('menu')).toBeTruthy()
  expect(hub.read(KEY_SHOW_CHAT)).toBe(false)
})
