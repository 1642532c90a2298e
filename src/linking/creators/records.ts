/*
 * The player's pledge as the server answers it.
 */
import {record, text, time} from '~/base/record'

export class CreatorPledgeInfo extends record({code: text, creatorName: text, pledgeTime: time}) {}
