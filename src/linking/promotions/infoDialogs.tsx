/** How single avatar items are earned outside the game. */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import type {Buttons} from '~/base/modals'
import {paragraphs} from '~/base/texts/formats'
import {strings, type TextKey} from '~/base/texts/strings'
import {isWeb} from '~/platform/checks'
import {device} from '~/platform/current'
import {Dialog} from '~/ui/dialog/Dialog'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {PromotionImage} from '~/ui/pictures/PromotionImage'
import type {PictureName} from '~assets/out/pictures'

const WEB_EDITION = 'Brindlemoor Web'
/**
 * Gives back a handler instead of opening anything, so it can be called while rendering; the
 * address is opened only when the button is pressed.
 */
const opens = (address: string) => () => device.open(address)

interface OtherAppProps {
  readonly name: string
  readonly picture: PictureName
  /**
   * Every text is formatted with the app's name as its first argument, and the order here is the
   * order in the message.
   */
  readonly texts: readonly TextKey[]
  /**
   * Whatever is passed needs the shape of `config.storeUrls`, with both `playStore` and
   * `appStore`, as the web variant offers the two side by side.
   */
  readonly stores: typeof config.storeUrls
}

function OtherAppInfo({name, picture, texts, stores}: OtherAppProps) {
  // In a browser the Play Store is the main button and the App Store an extra one. In the app a
  // single button is enough: 'ios' leads to the App Store, and every other `device.os` value to
  // the Play Store.
  const buttons: Buttons = isWeb()
    ? {
        positiveBtnText: 'Android',
        handlePositive: opens(stores.playStore),
        buttons: [{title: 'iOS', onPress: opens(stores.appStore)}],
      }
    : {
        positiveBtnText: strings.common_open,
        handlePositive: opens(device.os === 'ios' ? stores.appStore : stores.playStore),
      }
  return (
    <Dialog
      header={
        <View style={styles.header}>
          <Picture name={picture} resizeMode="cover" style={styles.picture} />
        </View>
      }
      title={name}
      msg={paragraphs(...texts.map(key => strings.formatString(strings[key], name)))}
      {...buttons}
      negativeBtnText={strings.common_cancel}
    />
  )
}

export const MirefoldProInfoModal = () => (
  <OtherAppInfo
    name={strings.mirefold}
    picture="zaq_pro_item_promotion"
    texts={['mirefold_item_info_1', 'mirefold_item_info_2']}
    stores={config.mirefoldStoreUrls}
  />
)

export const HushmereInfoModal = () => (
  <OtherAppInfo
    name="Hushmere"
    picture="hushmere_item_promotion"
    texts={['hushmere_item_info_1', 'hushmere_item_info_2']}
    stores={config.hushmereStoreUrls}
  />
)

export const InstagramInfoModal = () => (
  <Dialog
    title={strings.instagram_item_title}
    msg={paragraphs(
      strings.formatString(strings.instagram_item_msg1, 'Brindlemoor'),
      strings.formatString(strings.instagram_item_msg2, '#social-media-ideas'),
    )}
    positiveBtnText="Instagram"
    handlePositive={opens(config.instagramUrl)}
    buttons={[{title: 'Discord', onPress: opens(config.discordInviteUrl)}]}
    negativeBtnText={strings.common_cancel}
  />
)

/**
 * There is nothing to open from here: the address is only written out in the second text, where it
 * is the first argument and the edition's name the second. Swapping them would put the name where
 * the address belongs.
 */
export const BrindlemoorWebInfoModal = () => (
  <Dialog
    header={<PromotionImage imageName="webqel" imagePrimaryColor={colors.primaryDark} />}
    title={WEB_EDITION}
    msg={paragraphs(
      strings.formatString(strings.brindlemoor_web_item_info_1, WEB_EDITION),
      strings.formatString(strings.brindlemoor_web_item_info_2, config.brindlemoorWebUrl, WEB_EDITION),
    )}
    positiveBtnText={strings.common_ok}
  />
)

/**
 * The ratio reserves the height before the picture is there: a header 349 wide is 219 high.
 */
const styles = StyleSheet.create({
  header: {width: '100%', aspectRatio: 349 / 219},
  picture: {width: '100%', height: '100%'},
})
