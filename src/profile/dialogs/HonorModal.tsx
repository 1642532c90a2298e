/*
 * Shows the rewards of the honor season together with the player's standing in it. Season, player
 * and feature flag come from the store, and together they decide which reward cells count as
 * achieved and which is next. The flag also decides whether the progress bar is drawn. Without
 * season rewards only the explanation remains.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {KEY_PLAYER} from '~/core/state/ownPlayer'
import {HonorCell} from '~/profile/components/HonorCell'
import {HonorDialog} from '~/profile/components/HonorDialog'
import {MODAL_HONOR} from '~/profile/dialogIds'
import {honorInSeason, honorProgress} from '~/profile/records/honor'
import {featureFlag} from '~/settings/featureFlags/state'
import {KEY_HONOR_SEASON} from '~/profile/state/honor'
import {useDialogData} from '~/ui/dialog/context'
import {XPBarSimple} from '~/ui/indicators/Progress'
import {TimerView} from '~/ui/indicators/TimerView'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ProfileIconImage} from '~/ui/pictures/ProfileIcon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

export function HonorModal() {
  const styles = useStyles()
  // When the opener sets this, the explanation stays visible and the icon that toggles it is left
  // out.
  const {showHelp: alwaysShowsHelp} = useDialogData(MODAL_HONOR)
  const season = useQuery(KEY_HONOR_SEASON)
  const player = useQuery(KEY_PLAYER)
  const reworkActive = useQuery(featureFlag('reworkedHonorActive'))
  const [showsHelp, setShowsHelp] = useState(false)
  // This covers a season that is missing as well as one with an empty reward list. It has to
  // follow the hooks, which must run in the same order on each render.
  if (!season?.rewards.length)
    return <HonorDialog msg={strings.honor_season_explained} positiveBtnText={strings.common_ok} />

  const progress = honorProgress(honorInSeason(player, season), season)
  // This is an index into the rewards: with 2, the cells 0 and 1 are achieved and cell 2 is next.
  // Once it equals the number of rewards, all are achieved and none is next. The rework replaces
  // only this index; `progress` then serves nothing else, since its bar is hidden.
  const nextTier = reworkActive ? (player?.honorStage ?? 0) : progress.tier
  // Without an end date the whole timer line is dropped, including the season number in it. That
  // number is displayed one higher than stored, so 4 reads as 5 and a missing one as 1.
  const endDate = season.getEndDate()
  return (
    <HonorDialog
      positiveBtnText={strings.common_ok}
      cells={season.rewards.map((reward, tier) => (
        <HonorCell key={tier} reward={reward} idx={tier} achieved={tier < nextTier} isNext={tier === nextTier} />
      ))}
    >
      <View style={styles.season}>
        <View style={styles.line}>
          <ProfileIconImage profileIconInfo={player?.profileIconInfo} size={48} />
          <View style={styles.facts}>
            {!!endDate && (
              <TimerView
                endDate={endDate}
                formatString={time =>
                  strings.formatString(strings.honor_season_info_dates, (season.number ?? 0) + 1, time)
                }
              />
            )}
            {!reworkActive && (
              <XPBarSimple
                currentXP={progress.current}
                endXP={progress.needed}
                completed={progress.current === progress.needed}
                showXPText
                xpText={` ${strings.honor_common}`}
              />
            )}
          </View>
          {!alwaysShowsHelp && <ThemedIcon name="question-circle" size={22} onPress={() => setShowsHelp(!showsHelp)} />}
        </View>
        {(showsHelp || alwaysShowsHelp) && <ThemedText secondary>{strings.honor_season_explained}</ThemedText>}
      </View>
    </HonorDialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  season: {gap: 10, padding: 12, borderRadius: 14, backgroundColor: look.well},
  line: {flexDirection: 'row', alignItems: 'center', gap: 12},
  facts: {flex: 1, gap: 6},
}))
