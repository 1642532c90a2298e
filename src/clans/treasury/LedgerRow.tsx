/*
 * Draws one ledger entry: who caused it, its type and age, an optional comment, the signed amount
 * and a picture for each currency involved. The age text is a function of its own that takes the
 * current time as a parameter, so it can be checked without a clock.
 */
import {View} from 'react-native'
import {HOUR} from '~/base/durations'
import {useQuery} from '~/base/react'
import {changeText, dateText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {ClanGoldTransactionTypes, type ClanGoldTransaction} from '~/clans/records/ledger'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {featureFlag} from '~/settings/featureFlags/state'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Hours are cut off, not rounded: 119 minutes are 1 hour and read as just now, 120 minutes read as
 * 2 hours. Yesterday covers 25 hours up to 48 hours and 59 minutes, and after that the date is
 * shown. A time in the future gives a negative number and reads as just now.
 */
export function entryAgeText(creationTime: string, now = Date.now()) {
  const hours = Math.trunc((now - Date.parse(creationTime)) / HOUR)
  if (hours <= 1) return strings.time_just_now
  if (hours <= 24) return strings.formatString(strings.time_hours_ago, hours)
  return hours <= 48 ? strings.common_yesterday : dateText(creationTime)
}

export function LedgerRow({entry}: {readonly entry: ClanGoldTransaction}) {
  const styles = useStyles()
  // The player's own entries get the accent colour on the name.
  const isSelf = useQuery(ownPlayerId) === entry.playerId
  const showsComment = useQuery(featureFlag('season31ClanChangesEnabled'))
  const {amount, gold, gems, comment, creationTime} = entry
  // An entry whose amount is zero or absent takes no row. The check follows the hooks, which must
  // run on every render.
  if (!amount) return null
  const type = ClanGoldTransactionTypes.getStringForType(entry.type)
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <ThemedText variant="heading" accent={isSelf} numberOfLines={1}>
          {entry.playerUsername || entry.playerBotOwnerUsername || strings.common_leader}
        </ThemedText>
        <ThemedText variant="small" secondary>
          {creationTime ? `${type} · ${entryAgeText(creationTime)}` : type}
        </ThemedText>
        {showsComment && !!comment && (
          <ThemedText variant="small" style={styles.comment}>
            {comment}
          </ThemedText>
        )}
      </View>
      <ThemedText variant="heading" style={amount > 0 ? styles.incoming : styles.outgoing}>
        {changeText(amount)}
      </ThemedText>
      {!!gold && <Picture name="silver_coin" size={22} alt={strings.reward_gold} />}
      {!!gems && <Picture name="gem" size={22} alt={strings.reward_gems} />}
    </View>
  )
}

const useStyles = themedStyles(({look}) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 8,
    paddingHorizontal: 4,
    borderBottomWidth: 1,
    borderColor: look.line,
  },
  words: {flex: 1, minWidth: 0},
  comment: {marginTop: 2, fontStyle: 'italic'},
  incoming: {color: look.success},
  outgoing: {color: look.danger},
}))
