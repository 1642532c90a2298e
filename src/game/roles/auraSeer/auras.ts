/*
 * Gives the image and the word for an aura.
 */
import {strings} from '~/base/texts/strings'
import {AURA_IMAGES} from '~/game/roles/seerApprentice/records'
import type {AuraId} from '~/roles/records/team'

/**
 * Holds keys and not texts, so the word is looked up on each call.
 */
const WORDS = {GOOD: 'common_good', EVIL: 'common_evil', UNKNOWN: 'common_unknown'} as const

export const auraLook = (aura: AuraId) => ({image: AURA_IMAGES[aura], word: strings[WORDS[aura]]})
