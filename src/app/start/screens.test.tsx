/*
 * Renders two start screens against the fake platform and checks which buttons work or appear.
 * Each is drawn inside its own new store, and the tests wait for the answers that the screens ask
 * for on mounting.
 */
import {act, fireEvent, render, screen} from '@testing-library/react'
import type {ReactNode} from 'react'
import {expect, onTestFinished, test, vi} from 'vitest'
import {GdprScreen} from '~/app/start/GdprScreen'
import {OutdatedVersionScreen} from '~/app/start/OutdatedVersionScreen'
import {areTermsAccepted} from '~/auth/operations/terms'
import {createStore} from '~/base/createStore'
import {NavigationService} from '~/base/navigation'
import {Provider} from '~/base/react'
import {SCREEN_LOGIN_CHOOSER} from '~/base/screenIds'
import {strings} from '~/base/texts/strings'
import {answer, device} from '~/platform/fake/current'

/**
 * The asynchronous act lets effects and promises that are already due settle before the test looks
 * at the screen.
 */
const show = (content: ReactNode) => act(async () => render(<Provider store={createStore()}>{content}</Provider>))

// Runs in both orders, so neither box can be enough by itself.
test.each([0, 1])('the terms are accepted only with both boxes ticked, beginning with box %i', async first => {
  // Replaced so that accepting does not really navigate, and restored afterwards because the
  // service is shared.
  const reset = vi.spyOn(NavigationService, 'reset').mockResolvedValue()
  onTestFinished(() => reset.mockRestore())
  await show(<GdprScreen />)
  // The boxes appear only after the lookup of an earlier acceptance, hence the waiting query.
  const boxes = await screen.findAllByRole('checkbox')
  const tickAndAccept = (box: number) => {
    fireEvent.click(boxes[box]!)
    return act(async () => fireEvent.click(screen.getByRole('button', {name: strings.tos_accept})))
  }
  await tickAndAccept(first)
  // The button was pressed with one box ticked, and nothing may have been stored.
  expect(await areTermsAccepted()).toBe(false)
  await tickAndAccept(1 - first)
  await vi.waitFor(() => expect(reset).toHaveBeenCalledWith(SCREEN_LOGIN_CHOOSER))
  expect(await areTermsAccepted()).toBe(true)
})

test.each([true, false])('an outdated app offers its store only where that can be opened: %s', async canOpen => {
  // The address depends on the system, and web has none. The device object is shared, so web is
  // put back at the end.
  Object.assign(device, {os: 'android'})
  onTestFinished(() => void Object.assign(device, {os: 'web'}))
  // Must be set before rendering, because the screen asks as soon as it mounts.
  answer('device.canOpen', canOpen)
  await show(<OutdatedVersionScreen />)
  expect(!!screen.queryByRole('button', {name: strings.update_app_update_now})).toBe(canOpen)
})
