/** The cards beside the buttons of a wide home, from the top down. Each shows only when it has something to say. */
import type {ComponentType} from 'react'
import {ProfileSummaryViewWeb} from '~/dashboard/components/ProfileSummaryViewWeb'

export const summaryCards: readonly ComponentType[] = [ProfileSummaryViewWeb]
