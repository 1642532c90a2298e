/** One line of a clan's chat: a notice, an emoji, or a player's words with mentions. */
import {View} from 'react-native'
import {useQuery} from '~/base/react'
import {chatTimeText} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import type {Emoji} from '~/core/records/emoji'
import {featureFlag} from '~/settings/featureFlags/state'
import {Touchable} from '~/ui/buttons/Touchable'
import {ChatEmoji, LineMenuButton, LinkedText} from '~/ui/chat/lineParts'
import {splitMentions, type Pingable} from '~/ui/chat/mentions'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ProfileIconImage, type ProfileIconImageProps} from '~/ui/pictures/ProfileIcon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

interface ChatCellWithDetailsProps {
  /** Author and text are in words already. */
  readonly line: {
    readonly author: string
    /**
     * Not shown when there is an emoji, though a mention in it still marks the line.
     */
    readonly text: string
    /**
     * Shown in a notice or beside the author's name, so a line that continues a run has no time of
     * its own.
     */
    readonly date: string
    /**
     * Without it neither the line nor the icon opens a profile.
     */
    readonly playerId?: string | undefined
    readonly emoji?: Emoji | undefined
    readonly isSystem?: boolean | undefined
    readonly isPinned?: boolean | undefined
  }
  /** Absent when the author has left the clan. */
  readonly member?: Pick<ProfileIconImageProps, 'profileIconInfo'> | undefined
  /**
   * Compared exactly with the author and with each mentioned username: the first match accents the
   * name, the second marks the whole line.
   */
  readonly selfUsername: string
  readonly pingablePlayers?: readonly Pingable[]
  /** The line continues a run of the same author. */
  readonly hideMember?: boolean
  /** Opens a profile. */
  readonly onPress: (playerId: string) => void
  /** Opens the line's menu, if it has one. */
  readonly onLongPress: (() => void) | undefined
  /**
   * Called only for an author who is still a member, and only while the feature flag is on.
   */
  readonly onPressOnAuthor: (author: string) => void
}

/**
 * Takes one of two ways: a system line returns early as a centred notice, and any other line
 * becomes a row of icon, body, pin and menu button. Within the body, an emoji takes the place of
 * the words.
 */
export function ChatCellWithDetails({
  line,
  member,
  selfUsername,
  pingablePlayers = [],
  hideMember,
  onPress,
  onLongPress,
  onPressOnAuthor,
}: ChatCellWithDetailsProps) {
  const styles = useStyles()
  // Governs two things at once: whether mentions are looked for in the text, and whether a tap on
  // the author's name does anything.
  const showsMentions = useQuery(featureFlag('season31ClanChangesEnabled'))
  const {author, text, playerId, emoji} = line
  // Left undefined without an id rather than made an empty function, because `Touchable` takes a
  // missing `onPress` as a sign to give no button role and no sound.
  const showProfile = playerId ? () => onPress(playerId) : undefined
  const time = (
    <ThemedText variant="small" secondary>
      {chatTimeText(line.date)}
    </ThemedText>
  )
  // A notice leaves before the mentions are split. It ignores the emoji, the pin and
  // `onLongPress`, so it never offers a menu.
  if (line.isSystem) {
    return (
      <Touchable hitSlop={2} onPress={showProfile} style={[styles.line, styles.notice]}>
        <ThemedText variant="caption" secondary>
          {text}
        </ThemedText>
        {time}
      </Touchable>
    )
  }
  // Each piece is either a plain string or a mention with a username and a player id. With the
  // flag off the list of names is empty.
  const pieces = splitMentions(text, showsMentions ? pingablePlayers : [])
  const mentionsSelf = pieces.some(piece => typeof piece !== 'string' && piece.username === selfUsername)
  // The role and tab index given here replace the defaults that `Touchable` would derive from its
  // handlers. A tap on an emoji line, or on one whose author has left, opens no profile, but a
  // long press still works on both.
  return (
    <Touchable
      // The icon and the menu button do the same for keyboards and screen readers.
      role="none"
      accessible={false}
      tabIndex={-1}
      onPress={member && !emoji ? showProfile : undefined}
      onLongPress={onLongPress}
      style={[styles.line, !hideMember && styles.first, mentionsSelf && styles.mentionsSelf]}
    >
      <View style={styles.icon}>
        {member && !hideMember && (
          <ProfileIconImage
            profileIconInfo={member.profileIconInfo}
            size={34}
            onPress={showProfile}
            accessibilityLabel={strings.formatString(strings.friends_profile_of, author)}
          />
        )}
      </View>
      <View style={styles.body}>
        {!hideMember && (
          <View style={styles.header}>
            <Touchable
              onPress={member && showsMentions ? () => onPressOnAuthor(author) : undefined}
              hitSlop={5}
              style={styles.shrinks}
            >
              <ThemedText variant="heading" numberOfLines={1} secondary={!member} accent={author === selfUsername}>
                {author}
              </ThemedText>
            </Touchable>
            {time}
          </View>
        )}
        <View style={styles.words}>
          {emoji ? (
            <ChatEmoji emoji={emoji} onLongPress={onLongPress} />
          ) : (
            <ThemedText style={[styles.shrinks, styles.text]}>
              {pieces.map((piece, index) =>
                typeof piece === 'string' ? (
                  <LinkedText key={index}>{piece}</LinkedText>
                ) : (
                  <ThemedText
                    key={index}
                    variant="span"
                    role="button"
                    onPress={() => onPress(piece.playerId)}
                    style={styles.mention}
                  >
                    @{piece.username}
                  </ThemedText>
                ),
              )}
            </ThemedText>
          )}
        </View>
      </View>
      {line.isPinned && (
        <View role="img" aria-label={strings.chat_pinned} style={styles.pin}>
          <ThemedIcon name="thumbtack" size={14} accent />
        </View>
      )}
      {onLongPress && <LineMenuButton onPress={onLongPress} />}
    </Touchable>
  )
}

/**
 * Every line carries a transparent border of 2, so marking a mention only changes colours and
 * moves nothing. The icon's column keeps its width of 44 even when empty, which lines up the later
 * lines of a run with the first; a 34 wide icon leaves 10 as the gap. The body's `minWidth` of 0
 * lets it become narrower than its content, so a long name is cut instead of pushing the pin and
 * the menu button out.
 */
const useStyles = themedStyles(({look}) => ({
  line: {
    flexDirection: 'row',
    paddingVertical: 1,
    paddingHorizontal: 6,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: 'transparent',
  },
  notice: {
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 8,
    marginTop: 8,
    paddingVertical: 4,
  },
  mentionsSelf: {backgroundColor: look.well, borderColor: look.accent},
  first: {marginTop: 8},
  icon: {width: 44},
  shrinks: {flexShrink: 1},
  text: {lineHeight: 21},
  pin: {width: 26, height: 24, alignItems: 'center', justifyContent: 'center'},
  body: {flex: 1, minWidth: 0},
  header: {flexDirection: 'row', alignItems: 'center', gap: 8},
  words: {flexDirection: 'row'},
  mention: {backgroundColor: look.hover, borderRadius: 5, paddingHorizontal: 2, fontWeight: '800'},
}))
