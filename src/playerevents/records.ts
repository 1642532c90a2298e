/** The events that a player has taken part in. Picture names are files of the content network's folder "events". */
import {config} from '~/base/config'
import {ImageResolution} from '~/base/imageResolution'
import {list, number, one, or, record, text, time} from '~/base/record'
import type {ImageSource} from '~/platform/services'

export const eventPicture = (name: string, {small = false} = {}): ImageSource => ({
  uri: `${config.api.cosmeticsCdnUrl}/events/${name}${small ? '_small' : ''}${ImageResolution.getSuffix()}.png`,
})

export class EventProgress extends record({acquiredRewards: or(number, 0), totalRewards: or(number, 0)}) {}

const look = {name: or(text, ''), promoUrl: text, eventTextColor: text, eventBackgroundColor: text}

export class EventSummaryEntry extends record({eventId: or(text, ''), iconUrl: text, ...look}, EventProgress) {}

export class EventReward extends record({
  /** Also types that this version does not know. */
  type: or(text, ''),
  avatarItemId: text,
  roleIconId: text,
  emojiId: text,
  backgroundId: text,
  loadingScreenId: text,
  roleId: text,
}) {}

export class PlayerEvent extends record({
  ...look,
  startTime: time,
  endTime: time,
  rewards: or(list(one(EventReward)), []),
  roleCardUpgradeRules: text,
}) {
  /** Ordered by type id; within a group the server's order stays. */
  getRewardGroups() {
    const types = [...new Set(this.rewards.map(({type}) => type))].toSorted()
    return types.map(type => ({type, rewards: this.rewards.filter(reward => reward.type === type)}))
  }
}

export class EventWithProgress extends record({event: one(PlayerEvent), progress: one(EventProgress)}) {}

/** A running event that awards role icons for upgrading role cards. */
export class ActiveEvent extends record({
  id: or(text, ''),
  name: or(text, ''),
  iconUrl: text,
  roleIconCount: or(number, 0),
}) {}
