/** The set of avatar items for each social-media platform, and what earns its pieces. */
import {View} from 'react-native'
import {config} from '~/base/config'
import type {Buttons} from '~/base/modals'
import {strings, type TextKey} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {Dialog} from '~/ui/dialog/Dialog'
import {BackgroundTile} from '~/ui/pictures/BackgroundTile'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

interface SocialSet {
  readonly platform: 'youtube' | 'facebook' | 'instagram' | 'reddit' | 'tiktok' | 'bluesky'
  readonly title: TextKey
  readonly badge: PictureName
  /** What each of the four lines asks for. */
  readonly goals: readonly [number, number, number, number]
  /** The player shows the post to the team, on the community's server. */
  readonly sendsLink?: boolean
}

const LINES = [1, 2, 3, 4] as const

const useStyles = themedStyles(({look}) => ({
  pictures: {height: 200, justifyContent: 'space-evenly'},
  row: {flexDirection: 'row', justifyContent: 'space-evenly'},
  lines: {gap: 6, marginTop: 12},
  line: {paddingHorizontal: 12, paddingVertical: 8, borderRadius: 12, backgroundColor: look.well},
}))

function SocialItemsDialog({platform, title, badge, goals, sendsLink}: SocialSet) {
  const styles = useStyles()
  const pictureRow = (...names: readonly PictureName[]) => (
    <View style={styles.row}>
      {names.map(name => (
        <Picture key={name} name={name} size={80} />
      ))}
    </View>
  )
  const buttons: Buttons = sendsLink
    ? {
        positiveBtnText: strings.youtube_item_send_link,
        handlePositive: () => device.open(config.discordInviteUrl),
        negativeBtnText: strings.common_cancel,
      }
    : {positiveBtnText: strings.common_ok}
  return (
    <Dialog
      header={
        <View style={styles.pictures}>
          <BackgroundTile darkStyle />
          {pictureRow(
            `socialmedia_eyes_${platform}_store`,
            `socialmedia_shirt_${platform}_store`,
            `socialmedia_front_${platform}_store`,
          )}
          {pictureRow(`socialmedia_back_${platform}_store`, badge)}
        </View>
      }
      title={strings[title]}
      msg={strings.formatString(strings[`${platform}_item_msg`], 'Brindlemoor')}
      {...buttons}
      handleNegativeOnBackgroundTouch
    >
      <View style={styles.lines}>
        {LINES.map((line, index) => (
          <ThemedText key={line} style={styles.line}>
            {strings.formatString(strings[`${platform}_item_item_${line}`], goals[index]!)}
          </ThemedText>
        ))}
      </View>
    </Dialog>
  )
}

const dialogFor = (set: SocialSet) => () => <SocialItemsDialog {...set} />

export const YouTubeItemsModal = dialogFor({
  platform: 'youtube',
  title: 'youtube_item_title',
  badge: 'youtubers_badge_store',
  goals: [50, 500, 5000, 10_000],
  sendsLink: true,
})
export const FacebookItemsModal = dialogFor({
  platform: 'facebook',
  title: 'facebook_item_title',
  badge: 'facebook_badge_store',
  goals: [50, 250, 500, 1000],
  sendsLink: true,
})
export const InstagramItemsModal = dialogFor({
  platform: 'instagram',
  title: 'instagram_item_title_share',
  badge: 'instagram_badge_store',
  goals: [50, 250, 500, 1000],
  sendsLink: true,
})
export const RedditItemsModal = dialogFor({
  platform: 'reddit',
  title: 'reddit_item_title',
  badge: 'socialmedia_badge_reddit_store',
  goals: [3, 7, 10, 14],
  sendsLink: true,
})
export const TiktokItemsModal = dialogFor({
  platform: 'tiktok',
  title: 'tiktok_item_title',
  badge: 'socialmedia_badge_tiktok_store',
  goals: [50, 500, 5000, 10_000],
})
export const BlueskyItemsModal = dialogFor({
  platform: 'bluesky',
  title: 'bluesky_item_title',
  badge: 'socialmedia_badge_bluesky_store',
  goals: [50, 150, 250, 500],
})
