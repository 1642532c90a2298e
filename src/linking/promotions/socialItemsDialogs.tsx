/** The set of avatar items for each social-media platform, and what earns its pieces. */
import {View} from 'react-native'
import {config} from '~/base/config'
import type {Buttons} from '~/base/modals'
import {strings, type TextKey} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {useBannerStyle} from '~/ui/dialog/banner'
import {Dialog} from '~/ui/dialog/Dialog'
import {colors} from '~/ui/palette'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

interface SocialSet {
  /**
   * Spliced into picture names and text keys: 'reddit' leads to `socialmedia_eyes_reddit_store`,
   * `socialmedia_reddit_promotion` and `reddit_item_msg`. A new platform needs all of these to
   * exist.
   */
  readonly platform: 'youtube' | 'facebook' | 'instagram' | 'reddit' | 'tiktok' | 'bluesky'
  readonly title: TextKey
  /**
   * Chooses the wording of the goals: 'views' on the second line reads the text
   * `town_crier_views_2`.
   */
  readonly counts: 'views' | 'likes' | 'posts'
  readonly badge: PictureName
  /** What each of the four lines asks for. */
  readonly goals: readonly [number, number, number, number]
  /** The player shows the post to the team, on the community's server. */
  readonly sendsLink?: boolean
}

const LINES = [1, 2, 3, 4] as const

const useStyles = themedStyles(({look}) => ({
  banner: {width: '100%', aspectRatio: 349 / 140},
  lines: {gap: 6, marginTop: 12},
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 4,
    paddingEnd: 10,
    borderRadius: 14,
    backgroundColor: look.well,
  },
  prize: {padding: 2, borderRadius: 11, backgroundColor: colors.night},
  goal: {flex: 1, marginStart: 2},
}))

/**
 * Builds everything from the set: the names of pictures and texts from `platform` and `counts`,
 * and the four lines by pairing prizes with goals at the same index.
 */
function SocialItemsDialog({platform, title, counts, badge, goals, sendsLink}: SocialSet) {
  const styles = useStyles()
  const bannerStyle = useBannerStyle()
  // In the order of the goals. The last line holds two pictures, the back piece and the badge. For
  // YouTube that means eyes at 50, shirt at 500, front at 5000, and back plus badge at 10,000.
  const prizes: readonly (readonly PictureName[])[] = [
    [`socialmedia_eyes_${platform}_store`],
    [`socialmedia_shirt_${platform}_store`],
    [`socialmedia_front_${platform}_store`],
    [`socialmedia_back_${platform}_store`, badge],
  ]
  // With `sendsLink` the main button leads to the Discord invitation and a cancel button joins it.
  // Left out, it is undefined and the dialog has just an OK button.
  const buttons: Buttons = sendsLink
    ? {
        positiveBtnText: strings.youtube_item_send_link,
        handlePositive: () => device.open(config.discordInviteUrl),
        negativeBtnText: strings.common_cancel,
      }
    : {positiveBtnText: strings.common_ok}
  return (
    <Dialog
      header={<Picture name={`socialmedia_${platform}_promotion`} resizeMode="cover" style={styles.banner} />}
      headerStyle={bannerStyle}
      title={strings[title]}
      msg={strings.formatString(strings[`${platform}_item_msg`], 'Brindlemoor')}
      {...buttons}
    >
      <View style={styles.lines}>
        {LINES.map((line, index) => (
          <View key={line} style={styles.line}>
            {prizes[index]!.map(name => (
              <View key={name} style={styles.prize}>
                <Picture name={name} size={46} />
              </View>
            ))}
            <ThemedText style={styles.goal}>
              {strings.formatString(strings[`town_crier_${counts}_${line}`], goals[index]!)}
            </ThemedText>
          </View>
        ))}
      </View>
    </Dialog>
  )
}

/**
 * Binds a set to a component without props. It is called once per platform while the module loads,
 * so each dialog keeps the same component identity from render to render.
 */
const dialogFor = (set: SocialSet) => () => <SocialItemsDialog {...set} />

export const YouTubeItemsModal = dialogFor({
  platform: 'youtube',
  title: 'youtube_item_title',
  counts: 'views',
  badge: 'youtubers_badge_store',
  goals: [50, 500, 5000, 10_000],
  sendsLink: true,
})
export const FacebookItemsModal = dialogFor({
  platform: 'facebook',
  title: 'facebook_item_title',
  counts: 'likes',
  badge: 'facebook_badge_store',
  goals: [50, 250, 500, 1000],
  sendsLink: true,
})
/**
 * The title key differs from `instagram_item_title`, which belongs to the dialog for the single
 * Instagram item.
 */
export const InstagramItemsModal = dialogFor({
  platform: 'instagram',
  title: 'instagram_item_title_share',
  counts: 'likes',
  badge: 'instagram_badge_store',
  goals: [50, 250, 500, 1000],
  sendsLink: true,
})
/**
 * Here the goals are numbers of posts, hence far smaller: the first line formats
 * `town_crier_posts_1` with 3.
 */
export const RedditItemsModal = dialogFor({
  platform: 'reddit',
  title: 'reddit_item_title',
  counts: 'posts',
  badge: 'socialmedia_badge_reddit_store',
  goals: [3, 7, 10, 14],
  sendsLink: true,
})
/**
 * No `sendsLink`, so this dialog only informs and closes with OK.
 */
export const TiktokItemsModal = dialogFor({
  platform: 'tiktok',
  title: 'tiktok_item_title',
  counts: 'views',
  badge: 'socialmedia_badge_tiktok_store',
  goals: [50, 500, 5000, 10_000],
})
export const BlueskyItemsModal = dialogFor({
  platform: 'bluesky',
  title: 'bluesky_item_title',
  counts: 'likes',
  badge: 'socialmedia_badge_bluesky_store',
  goals: [50, 150, 250, 500],
})
