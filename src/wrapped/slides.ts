/** The slides of a yearly summary, in their order. One that has nothing to tell is left out. */
import {strings} from '~/base/texts/strings'
import type {WrappedData} from '~/wrapped/records'
import type {GlyphName} from '~assets/out/glyphs'
import type {PictureName} from '~assets/out/pictures'

/**
 * One number that counts up, with the caption below it.
 */
interface Figure {
  readonly value: number
  readonly caption: string
}
/**
 * What one page shows. The slideshow takes `id`, `icon`, `colors` and `title` for the page and its
 * icon in the row, and `SlideContent` draws the rest together with the title.
 */
export interface Slide {
  /**
   * Has to differ between the slides of a summary, as it is the React key of both the page and its
   * icon.
   */
  readonly id: string
  readonly icon: GlyphName
  /** Dark enough for white text. */
  readonly colors: readonly string[]
  readonly title: string
  /** Without one, the slide shows the reward. */
  readonly picture?: PictureName
  /**
   * Missing and empty are not the same: a slide without the field stays, one with an empty list is
   * left out.
   */
  readonly figures?: readonly Figure[]
  readonly remark?: string
}

/**
 * Builds the slides in a fixed order and filters them at the end, so page numbers count only those
 * that are left.
 */
export function slidesOf(data: WrappedData): Slide[] {
  const {formatString} = strings
  // Gives a list of one figure or none, so that several can be spread into one slide. A count of 1
  // for gifts received becomes one figure, captioned "gift received", and 0 gifts sent add nothing
  // beside it.
  const figure = (value: number, caption: string): Figure[] =>
    value > 0 ? [{value, caption: formatString(caption, value)}] : []
  // Play time under 30 minutes rounds to 0 hours, which drops its slide along with the remark
  // about days. Friends do not go through `figure`: the first three are taken in the order they
  // came, and one with 0 messages still gets a number.
  const slides: Slide[] = [
    {
      id: 'intro',
      icon: 'star',
      colors: ['#171a41', '#5b2f8f'],
      title: formatString(strings.wrapped, String(data.year)),
      picture: 'icon_werewolf_filled',
      remark: strings.wrapped_intro,
    },
    {
      id: 'playTime',
      icon: 'clock',
      colors: ['#12335e', '#166a7a'],
      title: strings.wrapped_play_time,
      picture: 'challenge_nights',
      figures: figure(data.getPlayTimeHours(), strings.wrapped_hours),
      remark: formatString(strings.wrapped_play_time_days, data.getPlayTimeDays()),
    },
    {
      id: 'streak',
      icon: 'fire',
      colors: ['#5e1727', '#a8431a'],
      title: strings.wrapped_streak,
      picture: 'challenge_win',
      figures: figure(data.longestStreak, strings.wrapped_in_a_row),
    },
    {
      id: 'challenges',
      icon: 'scroll',
      colors: ['#123d2c', '#2c6e3c'],
      title: strings.wrapped_challenges,
      picture: 'daily_challenges_icon_dashboard',
      figures: [
        ...figure(data.challengesCompleted, strings.wrapped_challenges_completed),
        ...figure(data.eventChallengesCompleted, strings.wrapped_event_challenges_completed),
      ],
    },
    {
      id: 'battlePass',
      icon: 'medal',
      colors: ['#2b1a5e', '#7a2f8f'],
      title: strings.wrapped_battle_pass,
      picture: 'battle_pass_icon',
      figures: [
        ...figure(data.battlePassTiersCompleted, strings.wrapped_tiers),
        ...figure(data.gloamrestMonthsSubscribed, strings.wrapped_months_subscribed),
      ],
    },
    {
      id: 'gifts',
      icon: 'gift',
      colors: ['#5e1745', '#a62f55'],
      title: strings.wrapped_gifts,
      picture: 'daily_reward',
      figures: [
        ...figure(data.giftsSent, strings.wrapped_gifts_sent),
        ...figure(data.giftsReceived, strings.wrapped_gifts_received),
      ],
    },
    {
      id: 'friends',
      icon: 'user-friends',
      colors: ['#172a6b', '#2f5aa8'],
      title: strings.wrapped_friends,
      picture: 'challenge_pals',
      figures: data.topFriends.slice(0, 3).map(({username, messageCount}) => ({
        value: messageCount,
        caption: formatString(strings.wrapped_messages_with, messageCount, username),
      })),
    },
  ]
  // Pushed last, so the claim stands on the final page. It has no `picture`, which makes
  // `SlideContent` show the reward and the claim.
  if (data.rewardAvatarItemId)
    slides.push({id: 'reward', icon: 'crown', colors: ['#2a1650', '#9c3f5c'], title: strings.wrapped_reward})
  // The intro and the reward pass because they have no `figures`. A battle pass slide with neither
  // tiers nor months has an empty list, and its length of 0 drops it.
  return slides.filter(({figures}) => !figures || figures.length)
}
