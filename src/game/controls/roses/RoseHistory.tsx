/*
 * Lists the gifts of this game in a section that can be folded, single roses first and bouquets
 * below. The records come from the store, and the helpers in the roses state turn them into
 * finished sentences. The chosen tab filters the single roses only; the bouquets stay the same
 * under each tab.
 */
import {useState} from 'react'
import {StyleSheet, View} from 'react-native'
import {useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {equippedRoseSkin} from '~/inventory/state/inventory'
import {ownPlayerId} from '~/core/state/ownPlayer'
import {bouquetLines, singleRoseLines, type HistoryFilter} from '~/game/controls/roses/state'
import {playerAndSpecsAsObject} from '~/game/state/queries/people'
import {KEY_RECEIVED_ROSES_ALL, KEY_RECEIVED_ROSES_PLAYER_GAME} from '~/game/state/roses'
import type {ImageSource} from '~/platform/services'
import {Picture} from '~/ui/pictures/Picture'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {Tabs} from '~/ui/inputs/Tabs'
import {ThemedText} from '~/ui/Text'

/** Who has given roses to whom in this game, as far as the player may know. */
export function RoseHistory() {
  const [isOpen, setOpen] = useState(false)
  const [filter, setFilter] = useState<HistoryFilter>('summary')
  const single = useQuery(KEY_RECEIVED_ROSES_PLAYER_GAME)
  const all = useQuery(KEY_RECEIVED_ROSES_ALL)
  const players = useQuery(playerAndSpecsAsObject)
  const own = useQuery(ownPlayerId)
  const skin = useQuery(equippedRoseSkin)
  // Comes after all the hooks, so their order holds when the first rose arrives.
  if (!single.length && !all.length) return null
  // Can be empty although there are records, since gifts whose giver or receiver has no name are
  // dropped. The tabs then disappear, except under 'mine': there an empty list may only mean that
  // the player had no part in any gift, and without tabs there would be no way back.
  const lines = singleRoseLines(single, players, filter, own)
  return (
    <ShowDetails type="history" title={strings.common_history} show={isOpen} toggle={() => setOpen(!isOpen)}>
      <View style={styles.history}>
        {(lines.length > 0 || filter === 'mine') && (
          <Tabs
            value={filter}
            onChange={setFilter}
            accessibilityLabel={strings.common_history}
            tabs={[
              {key: 'summary', title: strings.common_summary},
              {key: 'all', title: strings.roles_modal_all},
              {key: 'mine', title: strings.common_only_me},
            ]}
          />
        )}
        <Lines picture={skin.imageSourceSingle} lines={lines} />
        <Lines picture={skin.imageSourceServer} lines={bouquetLines(all, players)} />
      </View>
    </ShowDetails>
  )
}
/**
 * The index serves as key because the texts can repeat: under 'all', two gifts between the same
 * players give the same line.
 */
const Lines = ({picture, lines}: {readonly picture: ImageSource; readonly lines: readonly string[]}) =>
  lines.length > 0 && (
    <View style={styles.group}>
      <Picture source={picture} size={32} />
      <View style={styles.lines}>
        {lines.map((line, i) => (
          <ThemedText key={i} variant="small">
            {line}
          </ThemedText>
        ))}
      </View>
    </View>
  )
const styles = StyleSheet.create({
  history: {gap: 12},
  group: {flexDirection: 'row', gap: 10},
  lines: {flex: 1, gap: 4, justifyContent: 'center'},
})
