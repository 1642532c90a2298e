/*
 * Renders a chat whose list is replaced by a stub and checks whether the element with the test id
 * chat-way-down is offered once the list says that it is not at its end. Each case sets up a new
 * store with the feature flag, the tutorial and the shown chat before rendering, then triggers the
 * stub. The cases compare the whole chat with the bare lines.
 */
import {fireEvent, render, screen} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, test, vi} from 'vitest'
import {createStore} from '~/base/createStore'
import {Provider} from '~/base/react'
import {ChatContainer} from '~/game/chat/ChatContainer'
import {GameChatLines} from '~/game/chat/GameChatLines'
import {chatShownSet} from '~/game/state/chatView'
import {tutorialEntered} from '~/game/state/status'
import {device} from '~/platform/fake/current'
import {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'

// The stub draws no lines. Hovering over its button calls onAtEnd with false, which stands for
// scrolling away from the newest line.
vi.mock('~/ui/layout/List', () => ({
  List: ({onAtEnd}: {onAtEnd: (isAtEnd: boolean) => void}) => (
    <button onMouseOver={() => onAtEnd(false)}>scroll up</button>
  ),
}))

/**
 * Rendered without hidesWayDown, so the flag has no say here.
 */
const panel = <GameChatLines chats={[]} />
const wholeChat = <ChatContainer />
test.each<[string, ReactNode, {flag: boolean; isTutorial?: boolean}, boolean]>([
  ['in the whole chat', wholeChat, {flag: true}, true],
  ['in the whole chat, switched off', wholeChat, {flag: false}, false],
  ['in the tutorial', wholeChat, {flag: true, isTutorial: true}, false],
  ['in the panel, whatever the flag', panel, {flag: false}, true],
])('the way back to the newest line: %s', (_, chat, {flag, isTutorial = false}, isOffered) => {
  vi.spyOn(device, 'windowSize').mockReturnValue({width: 390, height: 844})
  const store = createStore()
  store.dispatch(featureFlagsSet({featureFlags: new FeatureFlags({season42QOLEnabled: flag})}))
  if (isTutorial) store.dispatch(tutorialEntered())
  store.dispatch(chatShownSet({show: true}))
  render(<Provider store={store}>{chat}</Provider>)
  fireEvent.mouseOver(screen.getByText('scroll up'))
  // queryByTestId gives null for a missing element where getByTestId would throw, so the cases
  // that expect false can pass.
  expect(!!screen.queryByTestId('chat-way-down')).toBe(isOffered)
})
