import {afterEach, beforeEach} from 'vitest'
import {cleanup} from '@testing-library/react'
import {endAccountEpoch} from '~/base/account'
import {resetPlatform} from '~/platform/fake/current'

beforeEach(() => { resetPlatform(); endAccountEpoch() })
afterEach(cleanup)
