/*
 * Renders an ordinary chooser and a lobby's side by side, and changes the kept language from
 * outside.
 */
import {act, render, screen} from '@testing-library/react'
import {expect, test} from 'vitest'
import {Provider} from '~/base/react'
import {LanguageChooserButton} from '~/play/components/LanguageChooserButton'
import {getActiveGameModes} from '~/play/operations/gameModes'
import {keepLanguage} from '~/play/operations/languages'
import {visitHub} from '../../../tests/visitHub'

test("a language chosen elsewhere moves every chooser but a lobby's", async () => {
  const hub = await visitHub()
  await hub.dispatch(getActiveGameModes())
  // Kept before rendering, because the lobby's chooser takes its language from here on its first
  // render and holds on to it.
  await hub.dispatch(keepLanguage('quick', 'en'))
  render(
    <Provider store={hub}>
      <LanguageChooserButton gameModeCategory="quick" />
      <LanguageChooserButton gameModeCategory="quick" isFriendsGame />
    </Provider>,
  )
  await act(() => hub.dispatch(keepLanguage('quick', 'de')))
  // The first button follows the store to German, the second keeps its own English.
  expect(screen.getAllByRole('button').map(flag => flag.getAttribute('aria-label'))).toEqual([
    expect.stringContaining('German'),
    expect.stringContaining('English'),
  ])
})
