/*
 * Shows players their own bot with its id and API token, or offers one for gems if they have none.
 * The exported modal loads the bot into the store and then picks one of three dialogs: the bot,
 * the offer, or a plain one for loading, failure and nothing on offer. Resetting the token writes
 * the new bot to the same store key, so the open dialog shows the new token at once. A purchase
 * can open this modal again, which then finds the bot by loading.
 */
import {useState} from 'react'
import {View} from 'react-native'
import {succeeds} from '~/base/answers'
import {config} from '~/base/config'
import {showAlert, showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {labelled} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useLoad} from '~/base/useLoad'
import {MODAL_OWN_PLAYER_BOT} from '~/clans/bots/dialogIds'
import {getOwnPlayerBot, resetApiToken} from '~/clans/bots/operations'
import type {PlayerBot} from '~/clans/bots/records'
import {KEY_OWN_PLAYER_BOT} from '~/clans/bots/state'
import {getAndSetPlayer} from '~/core/operations/player'
import {device} from '~/platform/current'
import {buyWithGems} from '~/shop/purchase/gemOffers'
import {priceButton} from '~/shop/purchase/state'
import type {GemOffer} from '~/shop/records/offers'
import {gemOfferByType} from '~/shop/state/gemOffers'
import {useBusy} from '~/ui/buttons/busy'
import {MainButton} from '~/ui/buttons/MainButton'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {FormDialog} from '~/ui/dialog/FormDialog'
import {LoadState} from '~/ui/layout/LoadState'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Fills the game's name into the first placeholder of a text.
 */
const named = (text: string) => strings.formatString(text, 'Brindlemoor')

/**
 * The promo picture gets its height from its width: at 424 wide it is about 200 high.
 */
const useStyles = themedStyles(({look}) => ({
  body: {gap: 10},
  promo: {width: '100%', aspectRatio: 2.118},
  links: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center'},
  secret: {flexDirection: 'row', alignItems: 'center', paddingLeft: 12, borderRadius: 12, backgroundColor: look.well},
  value: {flex: 1, minWidth: 0, paddingVertical: 10},
  copy: {width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 12},
}))

const Link = ({title, address}: {title: string; address: string}) => (
  <MainButton noBorder medium title={title} icon={{name: 'external-link-alt'}} onPress={() => device.open(address)} />
)

/**
 * Shows a value that can be selected by hand or copied with the button, whose tick confirms the
 * copy.
 */
function Copyable({label, value}: {label: string; value: string}) {
  const styles = useStyles()
  // Keeps the copied value, not a flag, so the tick belongs to that value alone. If token "A" was
  // copied and a reset brings "B", the two differ and the copy icon returns.
  const [copied, setCopied] = useState<string>()
  // A copy that did not succeed stores undefined, which also takes away the tick of an earlier
  // one.
  const copy = async () => setCopied((await device.copy(value)) ? value : undefined)
  return (
    <>
      <ThemedText variant="caption" secondary>
        {label}
      </ThemedText>
      <View style={styles.secret}>
        <ThemedText variant="small" selectable style={styles.value}>
          {value}
        </ThemedText>
        <Touchable accessibilityLabel={labelled(strings.common_copy, label)} onPress={copy} style={styles.copy}>
          <ThemedIcon name={copied === value ? 'check' : 'copy'} size={20} accent />
        </Touchable>
      </View>
    </>
  )
}

/**
 * Gets the bot as a prop from the store, so it needs no state of its own for a token that changes.
 */
function OwnBot({bot}: {bot: PlayerBot}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  // The flag puts the whole dialog into its loading state, since the token on show is about to be
  // replaced.
  const [isResetting, reset] = useBusy(() => dispatch(resetApiToken()))
  const confirmReset = () =>
    dispatch(
      showAlert({
        title: strings.player_own_bot_reset_api_token,
        msg: strings.player_own_bot_reset_api_token_msg,
        positiveBtnText: strings.common_reset,
        handlePositive: reset,
        negativeBtnText: strings.common_cancel,
      }),
    )
  // Closing is left to the handlers, because the reset button must leave the dialog open for the
  // new token to be read and copied.
  return (
    <Dialog
      hintImage={pictureSource('clan_bots')}
      title={named(strings.player_own_bot_title)}
      isLoading={isResetting}
      doNotHideOnBtnTouch
      positiveBtnText={strings.common_ok}
      handlePositive={close}
      buttons={[{title: strings.player_own_bot_reset_api_token, onPress: confirmReset}]}
      handleNegative={close}
    >
      <View style={styles.body}>
        <Copyable label={strings.player_own_bot_id} value={bot.id} />
        <Copyable label={strings.player_own_bot_api_token} value={bot.apiToken} />
        <ThemedText variant="small" secondary>
          {strings.player_own_bot_keep_secret}
        </ThemedText>
        <Link title={strings.player_bot_docs} address={config.publicApiDocsUrl} />
      </View>
    </Dialog>
  )
}

/**
 * The price on the button and the one in the text both come from gemOffer.costInGems, so they
 * cannot differ.
 */
function BotOffer({gemOffer}: {gemOffer: GemOffer}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const title = named(strings.player_bot_info_title)
  // The modal is opened first and does not wait for the player to be fetched again. That fetch
  // runs on its own, and nothing here depends on its outcome.
  const handlePurchaseSuccess = (isStillHere: boolean) => {
    if (isStillHere) dispatch(showModal(MODAL_OWN_PLAYER_BOT))
    void succeeds(() => dispatch(getAndSetPlayer(true)))
  }
  return (
    <FormDialog
      header={<Picture name="public_api_promo" resizeMode="cover" style={styles.promo} />}
      title={title}
      {...priceButton({price: gemOffer.costInGems, currency: 'gems'})}
      handlePositive={() => dispatch(buyWithGems({gemOffer, title, handlePurchaseSuccess}, close))}
    >
      <View style={styles.body}>
        <ThemedText>{named(strings.player_bot_info_msg_1)}</ThemedText>
        <ThemedText>{named(strings.player_bot_info_msg_2)}</ThemedText>
        <ThemedText variant="small" secondary>
          {named(strings.player_bot_info_msg_3)}{' '}
          {strings.formatString(strings.player_bot_info_msg_4, gemOffer.costInGems)}
        </ThemedText>
        <View style={styles.links}>
          <Link title={strings.player_bot_docs} address={config.publicApiDocsUrl} />
          <Link title={strings.player_bot_terms} address={config.legalUrls.termsOfConditionsPublicApi} />
        </View>
      </View>
    </FormDialog>
  )
}

/**
 * Waits for the load even if the store already has an offer; otherwise someone who owns a bot
 * could briefly be asked to buy one.
 */
export function OwnPlayerBotModal() {
  const load = useLoad(getOwnPlayerBot())
  const bot = useQuery(KEY_OWN_PLAYER_BOT)
  const gemOffer = useQuery(gemOfferByType('PLAYER_BOT'))
  // Comes before the offer, so an owner sees the bot even while an offer is still in the store.
  if (load.hasLoaded && bot) return <OwnBot bot={bot} />
  if (load.hasLoaded && gemOffer) return <BotOffer gemOffer={gemOffer} />
  // Reached while loading, after a failed load, and when there is neither bot nor offer. There is
  // never any content to wrap, hence the constant isEmpty.
  return (
    <Dialog title={strings.settings_public_api} negativeBtnText={strings.common_cancel}>
      <LoadState load={load} isEmpty empty={strings.player_bot_not_offered} />
    </Dialog>
  )
}
