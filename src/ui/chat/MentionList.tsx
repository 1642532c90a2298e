/*
 * Draws the names that can complete what is being typed, as a card above the writing bar. The
 * caller owns the players, the selected index and the heading; nothing is kept here but a handle
 * to the list. A change of selection may scroll the list, and a tap hands the username back
 * through onChoose.
 */
import {useEffect, useRef} from 'react'
import {StyleSheet, View} from 'react-native'
import type {Pingable} from '~/ui/chat/mentions'
import {Card} from '~/ui/layout/Card'
import {List} from '~/ui/layout/List'
import {Touchable} from '~/ui/buttons/Touchable'
import type {ListHandle} from '~/ui/sharedProps'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Sets both the row's style and the height of the list box, so the two stay in step: 3 players
 * give 120, while 8 give 5 * 40 = 200 and the rest scrolls.
 */
const ROW = 40
const MOST_ROWS = 5

interface MentionListProps {
  readonly players: readonly Pingable[]
  readonly selected: number
  readonly heading?: string | undefined
  readonly onChoose: (username: string) => void
}
/** Stands above the bar while a name is being written. */
export function MentionList({players, selected, heading, onChoose}: MentionListProps) {
  const themed = useStyles()
  const list = useRef<ListHandle>(null)
  // The arrow keys must not lead the selection out of view.
  const firstInView = Math.max(0, selected - MOST_ROWS + 1)
  // With selected at 6, firstInView is 6 - 5 + 1 = 2, so rows 2 to 6 show; up to index 4 it stays
  // 0 and the effect does not run again.
  useEffect(() => {
    list.current?.scrollToIndex(firstInView, false)
  }, [firstInView])
  return (
    <Card flush style={styles.list} testID="mentions">
      {heading && (
        <ThemedText variant="caption" secondary style={styles.heading}>
          {heading}
        </ThemedText>
      )}
      <View role={'listbox' as 'list'} aria-label={heading} style={{height: ROW * Math.min(players.length, MOST_ROWS)}}>
        <List
          ref={list}
          items={players}
          keyOf={({playerId}) => playerId}
          draw={({playerId, username}, index) => (
            <Touchable
              key={playerId}
              role="option"
              aria-selected={index === selected}
              tabIndex={-1}
              onPress={() => onChoose(username)}
              style={[styles.row, index === selected && themed.selected]}
            >
              <ThemedText variant="small" numberOfLines={1}>
                {username}
              </ThemedText>
            </Touchable>
          )}
        />
      </View>
    </Card>
  )
}
const styles = StyleSheet.create({
  list: {position: 'absolute', left: 0, right: 0, bottom: '100%', zIndex: 1, marginBottom: 8},
  heading: {paddingTop: 10, paddingBottom: 6, paddingHorizontal: 16},
  row: {height: ROW, justifyContent: 'center', paddingHorizontal: 16},
})
const useStyles = themedStyles(({look}) => ({selected: {backgroundColor: look.well}}))
