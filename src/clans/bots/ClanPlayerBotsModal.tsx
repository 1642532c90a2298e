/*
 * Lists the bots connected to a clan and lets them be added by id or removed. The dialog loads the
 * list into the store and draws what the store holds, so the lists that adding and removing store
 * there appear without a reload here. Both actions go through a confirming alert first. The id
 * being typed is the dialog's own state and leaves the field only after the bot has turned up in
 * the list.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {showAlert, showError, showOnFailure} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {addClanBot, getClanBots, removeClanBot} from '~/clans/bots/operations'
import type {PlayerBotForClan} from '~/clans/bots/records'
import {KEY_CLAN_PLAYER_BOTS} from '~/clans/bots/state'
import {useBusy} from '~/ui/buttons/busy'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {TextField} from '~/ui/inputs/Fields'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Cuts off typing at 36 characters; a shorter id is not refused here.
 */
const ID_LENGTH = 36

/**
 * The words need minWidth 0 as well as flex 1: without it a long id could keep its full width and
 * push the bin out of the row.
 */
const useStyles = themedStyles(({look}) => ({
  body: {gap: 10, marginTop: 12},
  bot: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 12,
    paddingVertical: 6,
    borderRadius: 12,
    backgroundColor: look.well,
  },
  words: {flex: 1, minWidth: 0},
  remove: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 12},
}))

/**
 * One row of the list. The owner's name is what players recognise, while removal goes by the bot's
 * id.
 */
function Bot({bot: {playerBotId, playerBotOwnerUsername}}: {bot: PlayerBotForClan}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // The bin stays disabled while the removal runs, so a second tap cannot start another. The row
  // itself goes once the stored list no longer holds the bot.
  const [isRemoving, remove] = useBusy(() => dispatch(removeClanBot(playerBotId)))
  const confirmRemoval = () =>
    dispatch(
      showAlert({
        msg: strings.clan_bot_remove_confirmation,
        positiveBtnText: strings.friends_remove,
        handlePositive: remove,
        negativeBtnText: strings.common_cancel,
      }),
    )
  // The bin's label includes the owner's name, as a screen reader would otherwise read the same
  // words for every row.
  return (
    <View style={styles.bot}>
      <ThemedIcon name="robot" size={22} accent />
      <View style={styles.words}>
        <ThemedText variant="heading">{playerBotOwnerUsername}</ThemedText>
        <ThemedText variant="small" secondary numberOfLines={1}>
          {playerBotId}
        </ThemedText>
      </View>
      <Touchable
        accessibilityLabel={labelled(strings.friends_remove, playerBotOwnerUsername)}
        disabled={isRemoving}
        onPress={confirmRemoval}
        style={styles.remove}
      >
        <ThemedIcon name="trash" size={18} disabled />
      </Touchable>
    </View>
  )
}

export function ClanPlayerBotsModal() {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const load = useLoad(getClanBots())
  // Starts as an empty list, so length and map work before anything has loaded.
  const bots = useQuery(KEY_CLAN_PLAYER_BOTS)
  const [botId, setBotId] = useState('')

  // The id is sent trimmed but compared as typed: for " abc" the request carries "abc", and the
  // field is emptied only if it still holds " abc".
  const add = () => {
    // The next one may have been entered meanwhile.
    const clear = () => setBotId(current => (current === botId ? '' : current))
    // addClanBot resolves to false also when the request went through but the list lacks the bot,
    // so that case counts as a failure too.
    return dispatch(showOnFailure(addClanBot(botId.trim(), clear), showError(strings.clan_bot_add_bot_error)))
  }
  const confirmAdding = () =>
    dispatch(
      showAlert({
        title: strings.clan_bots_title,
        msg: strings.clan_bots_danger,
        positiveBtnText: strings.clan_bot_add_bot,
        handlePositive: add,
        negativeBtnText: strings.common_cancel,
      }),
    )
  // Buttons do not close this dialog by themselves, which keeps it open after an addition; OK
  // therefore has to call close. With an empty field there is no add button.
  return (
    <Dialog
      hintImage={pictureSource('clan_bots')}
      title={strings.clan_bots_title}
      msg={strings.clan_bots_info_1}
      doNotHideOnBtnTouch
      positiveBtnText={botId ? strings.clan_bot_add_bot : undefined}
      handlePositive={confirmAdding}
      negativeBtnText={strings.common_ok}
      handleNegative={close}
    >
      <LoadState load={load}>
        <View style={styles.body}>
          <ThemedText variant="small" secondary>
            {strings.clan_bots_info_2}
          </ThemedText>
          <TextField
            accessibilityLabel={strings.player_own_bot_id}
            placeholder={strings.player_own_bot_id}
            autoCapitalize="none"
            autoCorrect={false}
            spellCheck={false}
            maxLength={ID_LENGTH}
            value={botId}
            onChangeText={setBotId}
          />
          {bots.length > 0 && (
            <ThemedText variant="caption" role="heading" secondary>
              {strings.clan_connected_bots}
            </ThemedText>
          )}
          {bots.map(bot => (
            <Bot key={bot.playerBotId} bot={bot} />
          ))}
        </View>
      </LoadState>
    </Dialog>
  )
}
