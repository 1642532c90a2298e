/** An idea that players can vote for. */
import {record, text} from '~/base/record'

export class FeedbackItem extends record({id: text, title: text, message: text}) {}
