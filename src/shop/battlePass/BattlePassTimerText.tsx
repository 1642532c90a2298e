/*
 * Tells in one line where a season stands: when it starts, how many days are left, a running clock
 * on its last day, or the tier reached once it is over. `seasonTimingText` picks the sentence and
 * the component asks it again each second.
 */
import {clockText, daysLater} from '~/base/durations'
import {dateText, labelled, timeOfDayText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {BattlePass, BattlePassSeason} from '~/shop/records/battlePass'
import {useEachSecond} from '~/ui/indicators/clock'
import {ThemedText} from '~/ui/Text'

/**
 * The cases depend on their order: each one relies on those above having returned. An empty text
 * means that there is nothing to say, and the component then draws nothing.
 */
export function seasonTimingText(season: BattlePassSeason, battlePass: BattlePass | undefined, now: number) {
  const {formatString} = strings
  const {startTime, number = 0, durationInDays} = season
  if (!startTime) return ''
  // Seasons are counted from 0, so number 3 is shown as season 4.
  if (!season.seasonStarted())
    return formatString(strings.battle_pass_info_start, number + 1, dateText(startTime), timeOfDayText(startTime))
  if (season.seasonEnded())
    return battlePass ? formatString(strings.battle_pass_ended, battlePass.getCurrentRewardNumber(season)) : ''
  const days = season.getEndsTillDay()
  if (days > 0) return formatString(strings.battle_pass_info_dates, number + 1, days)
  // Less than a day is left here. Five hours before the end of a ten-day season this is start plus
  // ten days minus `now`, shown as 05:00:00.
  const left = daysLater(startTime, durationInDays).getTime() - now
  return labelled(strings.ban_time_left, clockText(left))
}

interface BattlePassTimerTextProps {
  battlePassSeason: BattlePassSeason
  battlePass?: BattlePass
}

export function BattlePassTimerText({battlePassSeason, battlePass}: BattlePassTimerTextProps) {
  const text = useEachSecond(now => seasonTimingText(battlePassSeason, battlePass, now))
  return text ? <ThemedText>{text}</ThemedText> : null
}
