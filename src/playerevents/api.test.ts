/*
 * Expects a letter with a text and a gift to claim, and after the claim no gift left.
 */
import {SantaLetterAndGiftResponse} from '~/core/records/rewards'
import {eventApi} from '~/playerevents/api'
import {testRequests} from '../../tests/requests.ts'

testRequests(eventApi, {
  getSantaInfo: [undefined, (letter: SantaLetterAndGiftResponse) => letter.letterContent && letter.canClaimGift],
  claimSantaGift: [undefined, (letter: SantaLetterAndGiftResponse) => letter.canClaimGift === false],
})
