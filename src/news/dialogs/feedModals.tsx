/** The three lists of news. Opening one marks it as seen. */
import {useEffect, useState} from 'react'
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {dateAndTimeText, dateText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {useIsInFront} from '~/base/useIsInFront'
import {useLoad} from '~/base/useLoad'
import {loadAnnouncements, markAllAsViewed} from '~/news/operations'
import type {Announcement, AnnouncementAttachment, Feed} from '~/news/records'
import {newsOf} from '~/news/state'
import {device} from '~/platform/current'
import {MainButton} from '~/ui/buttons/MainButton'
import {Dialog} from '~/ui/dialog/Dialog'
import {LoadState, PagesFooter} from '~/ui/layout/LoadState'
import {ThemedMarkdown} from '~/ui/Markdown'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

const useStyles = themedStyles(({look}) => ({
  entries: {gap: 12, marginVertical: 12},
  entry: {gap: 4, padding: 14, borderRadius: 16, borderWidth: 2, borderColor: look.line, backgroundColor: look.raised},
  byline: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12},
  author: {fontWeight: '800'},
  picture: {width: '100%', borderRadius: 12, overflow: 'hidden'},
}))

/**
 * Looks at the end of the name, in upper or lower case: 'clip.MP4' is a film, 'mp4.png' is not.
 */
const FILM = /\.(mp4|m4v|mov|webm|mkv|avi)$/i
/** A picture if its size is known and it can be shown, else a link: films have a size too. */
function Attachment({attachment: {filename, url, proxyUrl, width, height}}: {attachment: AnnouncementAttachment}) {
  const styles = useStyles()
  // Set once the picture reports an error. The next render then takes the branch with the link, so
  // the attachment stays reachable.
  const [hasFailed, setHasFailed] = useState(false)
  // The proxy's address is preferred for both the picture and the link. Without either address
  // there is nothing to show or open.
  const uri = proxyUrl ?? url
  if (!uri) return null
  // A missing or zero size would leave no usable aspect ratio for the picture below. The file name
  // decides whether it is a film, and the address stands in when there is no name.
  if (!width || !height || hasFailed || FILM.test(filename ?? uri))
    return (
      <MainButton
        medium
        noBorder
        isAccent
        icon={{name: 'external-link-alt'}}
        title={filename ?? uri}
        onPress={() => device.open(uri)}
      />
    )
  // The width fills the entry and the height follows from the ratio: 1600 by 900 gives about 1.78,
  // so the space is reserved before the picture has loaded.
  return (
    <Picture
      lazy
      source={{uri}}
      resizeMode="cover"
      onError={() => setHasFailed(true)}
      style={[styles.picture, {aspectRatio: width / height}]}
    />
  )
}

/** The community's codes for times, emojis and those who are addressed. Players of the game see none of them. */
export const withoutCodes = (content: string) =>
  content
    .replace(/<t:(\d+)(?::\w)?>/g, (_, seconds) => dateAndTimeText(new Date(Number(seconds) * 1000)))
    .replace(/<a?:\w+:\d+> ?|<[@#][&!]?\d+> ?/g, '')

/**
 * The content passes through withoutCodes before Markdown sees it. An entry without a timestamp
 * shows no date, and one without an author leaves that text empty.
 */
function Entry({entry: {author, timestamp, content, attachments}}: {entry: Announcement}) {
  const styles = useStyles()
  return (
    <View style={styles.entry}>
      <View style={styles.byline}>
        <ThemedText variant="small" secondary style={styles.author}>
          {author?.username}
        </ThemedText>
        {!!timestamp && (
          <ThemedText variant="small" secondary>
            {dateText(timestamp)}
          </ThemedText>
        )}
      </View>
      <ThemedMarkdown>{withoutCodes(content)}</ThemedMarkdown>
      {attachments.map((attachment, index) => (
        <Attachment key={index} attachment={attachment} />
      ))}
    </View>
  )
}

/**
 * The body shared by the three dialogs. The load writes to the store and newsOf reads from it, so
 * entries already known from home are on screen while the full lists are still on their way.
 */
function FeedModal({feed, title, picture}: {feed: Feed; title: string; picture: PictureName}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const entries = useQuery(newsOf(feed))
  // Home has loaded only the newest entry.
  const load = useLoad(loadAnnouncements(false))
  // A list that is open but covered, or in an app that is not in front, must not count as read.
  const isSeen = useIsInFront()
  // Runs again when the entries change: the full load may bring a newer first entry than home
  // knew, and that one has to be marked too. With no entries yet, markAllAsViewed finds no time
  // and does nothing.
  useEffect(() => {
    if (isSeen) dispatch(markAllAsViewed(feed))
  }, [dispatch, feed, entries, isSeen])
  // LoadState covers the case without entries. Once there are some, the footer below them reports
  // on the load until it is done.
  return (
    <Dialog
      title={title}
      hintImage={pictureSource(picture)}
      positiveBtnText={strings.common_ok}
      maxWidth={640}
      showDivider
    >
      <LoadState
        load={load}
        hasData={!!entries?.length}
        failedTitle={strings.news_load_failed}
        isEmpty={!entries?.length}
        empty={strings.news_none}
      >
        <View style={styles.entries}>
          {entries?.map((entry, index) => (
            <Entry key={index} entry={entry} />
          ))}
        </View>
        {load.status !== 'loaded' && <PagesFooter pages={{...load, isComplete: false}} />}
      </LoadState>
    </Dialog>
  )
}

/**
 * These wrappers take no props, so the table of dialogs can open them by id alone; the feed's name
 * picks the list and its viewed time.
 */
export const AnnouncementsModal = () => (
  <FeedModal feed="announcements" title={strings.common_announcements} picture="announcements_icon_dashboard" />
)
export const ChangelogsModal = () => (
  <FeedModal feed="changelogs" title={strings.settings_changelogs} picture="change_logs_icon_dashboard" />
)
export const DiscordEventsModal = () => (
  <FeedModal feed="discordEvents" title={strings.news_community_events} picture="discord_icon_dashboard" />
)
