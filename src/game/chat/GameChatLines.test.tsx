import {fireEvent, render, screen} from '@testing-library/react'
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {GameChatLines} from '~/game/chat/GameChatLines'
import {tutorialEntered} from '~/game/state/status'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'

vi.mock('~/ui/layout/List', () => ({
  List: ({onAtEnd}: {onAtEnd: (isAtEnd: boolean) => void}) => <button onClick={() => onAtEnd(false)}>scroll up</button>,
}))

test.each([
  {season42QOLEnabled: true, isTutorial: false, isOffered: true},
  {season42QOLEnabled: false, isTutorial: false, isOffered: false},
  {season42QOLEnabled: true, isTutorial: true, isOffered: false},
])('the way back to the newest line: %o', ({season42QOLEnabled, isTutorial, isOffered}) => {
  const store = createStore()
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season42QOLEnabled})}))
  if (isTutorial) store.dispatch(tutorialEntered())
  render(
    <Provider store={store}>
      <GameChatLines chats={[]} />
    </Provider>,
  )
  fireEvent.click(screen.getByText('scroll up'))
  expect(!!screen.queryByTestId('chat-way-down')).toBe(isOffered)
})
