/*
 * Lists the games kept in the history, each with its name, age and role medals. Choosing one
 * dispatches its settings to the editor and closes the dialog.
 */
import {useDispatch, useQuery} from '~/base/react'
import {timeAgo} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RoleMedals} from '~/customgames/components/pieces'
import {takeOver} from '~/customgames/editor/operations'
import {customGameHistory} from '~/customgames/editor/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/** A tap takes an earlier game's roles and rules into the editor. */
export function GameHistoryModal() {
  // The history is read inside the returned markup. That is allowed for a hook only because it
  // runs on every render, so no early return or condition may be put before it. An empty history
  // leaves just the title and the cancel button.
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  return (
    <Dialog title={strings.custom_games_history} negativeBtnText={strings.common_cancel}>
      {useQuery(customGameHistory).map((settings, index) => (
        <Touchable
          key={index}
          style={styles.entry}
          onPress={() => {
            // Runs at once, with no question in between.
            dispatch(takeOver(settings))
            close()
          }}
        >
          <ThemedText variant="heading">{settings.name}</ThemedText>
          <ThemedText variant="small" secondary>
            {timeAgo(settings.hostedDate)}
          </ThemedText>
          <RoleMedals roles={settings.roles} />
        </Touchable>
      ))}
    </Dialog>
  )
}

const useStyles = themedStyles(({look}) => ({
  entry: {gap: 4, marginBottom: 8, padding: 12, borderRadius: 14, backgroundColor: look.well},
}))
