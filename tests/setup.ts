import {afterEach, beforeEach} from 'vitest'
import {cleanup, configure} from '@testing-library/react'
import {endAccountEpoch} from '~/base/account'
import {resetPlatform} from '~/platform/fake/current'
import {fakeFeatureHooks} from './featureHooks.ts'
import {takeLoggedErrors} from './loggedErrors.ts'

// On a busy machine the first answer of the world, or a dialog's import, takes more than the default second.
configure({asyncUtilTimeout: 10_000})

/** Until a test says who answers. */
globalThis.fetch = async () => {
  throw new TypeError('Unit tests have no network')
}

beforeEach(() => {
  fakeFeatureHooks()
  resetPlatform()
  endAccountEpoch()
})
afterEach(() => {
  cleanup()
  const errors = takeLoggedErrors()
  if (errors.length) throw new Error(`The app logged an error: ${errors.join('; ')}`, {cause: errors[0]})
})
