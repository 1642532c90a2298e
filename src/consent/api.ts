/*
 * Reads and records one consent by its type; the reading may come back with nothing.
 */
import {core, orNothing} from '~/base/http/requests'
import {flag, record, text} from '~/base/record'

class Answer extends record({consentGiven: flag}) {}
export const consentApi = {
  getConsent: core.get('/consent/{type}', {type: text}, orNothing(Answer)),
  setConsent: core.put('/consent/{type}', {type: text}),
}
