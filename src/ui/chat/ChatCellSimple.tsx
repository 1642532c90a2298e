/** One line of a game's chat, or of its lobby's. Lines with buttons are drawn by `ChatCellWithButtons`. */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {showAlert} from '~/base/modals'
import {useDispatch} from '~/base/react'
import {strings} from '~/base/texts/strings'
import type {Player} from '~/core/records/player'
import type {ChatMessage} from '~/game/records/chatMessage'
import {authorLabel, type Naming} from '~/ui/chat/authors'
import {readersTitle} from '~/ui/chat/readers'
import {UnsentMark} from '~/ui/chat/lineParts'
import {SystemMessage} from '~/ui/chat/SystemMessage'
import {getLocalizedMessage} from '~/ui/chat/systemTexts'
import {ThemedIcon} from '~/ui/pictures/Icon'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import {webStyle} from '~/ui/webStyle'

/** The same for all lines of a chat. */
export interface ChatLook extends Naming {
  readonly players: readonly Player[]
  /**
   * Lines by these authors keep the author's name, but a fixed notice stands in for their words.
   */
  readonly blockedPlayerIdsAsSet: ReadonlySet<string>
  readonly highlightOnPing: boolean
  /**
   * When absent, -1 goes to `getMessageStyle` in its place.
   */
  readonly ownGridIdx?: number
  readonly ownId?: string | undefined
  /**
   * Tints lines with an odd `messageIndex`, unless a highlight or a border colour already frames
   * them.
   */
  readonly banded?: boolean
  readonly isCompact?: boolean
  /** A tap on a name: the chat leads to the seat. */
  readonly onPressAuthor?: ((player: Player) => void) | undefined
  readonly onSendAgain?: ((line: ChatMessage) => unknown) | undefined
}
interface ChatCellSimpleProps extends ChatLook {
  readonly chatMessage: ChatMessage
  readonly messageIndex?: number
}

/**
 * Sends system and info lines to `SystemMessage` and draws the others as a framed box around
 * `Said`. `onSendAgain` is taken out of the look here, because only the mark of a lost line needs
 * it.
 */
export function ChatCellSimple({chatMessage: line, messageIndex = 0, onSendAgain, ...look}: ChatCellSimpleProps) {
  const themed = useStyles()
  if (line.isSystemMessage || line.isInfoMessage) {
    // The raw `msg` is the fallback when there is no localized message. With neither, the line
    // draws nothing at all.
    const message = getLocalizedMessage(line) ?? (line.msg ? {text: line.msg} : undefined)
    return message ? <SystemMessage message={message} isCompact={look.isCompact} /> : null
  }
  const {backgroundColor, borderColor} = line.getMessageStyle(look.highlightOnPing, look.ownGridIdx ?? -1)
  // The first match wins: highlight, then the message's own border colour, then the band. With
  // `banded` set, a plain line at index 3 gets the band (3 % 2 is 1) and one at index 2 stays
  // bare.
  const frame = line.highlight
    ? [styles.frame, themed.highlight]
    : borderColor
      ? [styles.frame, {backgroundColor, borderColor}]
      : look.banded && messageIndex % 2
        ? themed.band
        : undefined
  const title = readersTitle(line)
  return (
    <View style={[styles.line, look.isCompact && styles.compactLine, frame]}>
      {title && <ThemedText variant="caption">{title}</ThemedText>}
      <Said {...look} line={line} />
      {line.highlight && <HighlightHelp />}
      {line.wasLost && <UnsentMark delivery="failed" onResend={onSendAgain && (() => onSendAgain(line))} />}
    </View>
  )
}

/**
 * Puts the author and the words into one outer text, so that they wrap together as a paragraph. A
 * line that is still on its way is drawn at 0.6 opacity; once it is lost it returns to full
 * strength, and the cell adds the unsent mark.
 */
function Said({line, ...look}: ChatLook & {readonly line: ChatMessage}) {
  const themed = useStyles()
  const {authorId = '', authorAlive, msg} = line
  // A line without an author is never the reader's own, even when `ownId` is missing too.
  const isOwn = authorId !== '' && authorId === look.ownId
  const isBlocked = look.blockedPlayerIdsAsSet.has(authorId)
  const words: ReactNode = isBlocked ? strings.chat_blocked_line : msg
  // These styles add up and later ones win: a dead author's censored line has the opacity 0.7, not
  // 0.8. An unknown `authorAlive` does not count as dead, and a line counts as censored only when
  // its two texts differ.
  const quiet = [
    authorAlive === false && styles.dead,
    (line.isWhisperMessage || line.isPrivateMessage) && styles.italic,
    line.uncensoredMsg !== undefined && line.uncensoredMsg !== line.msg && styles.censored,
    isBlocked && themed.blocked,
  ]
  return (
    <ThemedText
      style={[
        styles.text,
        look.isCompact && styles.compactText,
        line.highlight && styles.large,
        line.preliminary && !line.wasLost && styles.waiting,
      ]}
    >
      <Author {...look} line={line} isOwn={isOwn} />
      <ThemedText variant="span" style={quiet}>
        {words}
      </ThemedText>
    </ThemedText>
  )
}

function Author({
  line,
  isOwn,
  onPressAuthor,
  players,
  ...naming
}: ChatLook & {readonly line: ChatMessage; readonly isOwn: boolean}) {
  const themed = useStyles()
  const label = authorLabel(line, players, naming)
  if (label === undefined) return null
  // Looked up only when a tap has somewhere to lead. A player without a `gridIdx` counts as -1 and
  // is passed over, while seat 0 is valid. If nobody is found, `press` is undefined and the name
  // stays plain text.
  const player = onPressAuthor && players.find(({id, gridIdx = -1}) => id === line.authorId && gridIdx >= 0)
  const press = player && {
    role: 'button' as const,
    // Seats are reached from the board; here a stop at every line would be in the way.
    tabIndex: -1 as const,
    onPress: () => onPressAuthor(player),
  }
  // The names' colours lack contrast on a tinted ground.
  const isOnTint = !!line.getMessageStyle(naming.highlightOnPing, naming.ownGridIdx ?? -1).backgroundColor
  // The gap stands outside the name's span, so it takes neither the tap nor the bold type.
  return (
    <>
      <ThemedText variant="span" {...press} style={[styles.author, !isOnTint && (isOwn ? themed.own : themed.author)]}>
        {label}
      </ThemedText>
      {'\u2002'}
    </>
  )
}

function HighlightHelp() {
  const dispatch = useDispatch()
  const explain = () =>
    dispatch(
      showAlert({
        title: strings.role_ability_highlight_chat_msg_name,
        msg: strings.game_ability_highlight_chat_msg_help,
      }),
    )
  return (
    <ThemedIcon
      name="question-circle"
      size={18}
      accent
      onPress={explain}
      containerStyle={styles.help}
      accessibilityLabel={strings.chat_highlight_help}
    />
  )
}

/**
 * The help sign lies over the frame's corner, so `large` keeps room for it: the sign covers 10 to
 * 28 from the right, and the words end at 40, from 10 of frame padding and 30 of their own. Change
 * these numbers together.
 */
const styles = StyleSheet.create({
  line: {marginVertical: 2, paddingVertical: 2},
  frame: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    marginVertical: 4,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderWidth: 2,
    borderRadius: 12,
  },
  text: {lineHeight: 22, ...webStyle({transitionProperty: 'opacity', transitionDuration: '200ms', userSelect: 'text'})},
  compactLine: {marginVertical: 0, paddingVertical: 1},
  compactText: {fontSize: 13.5, lineHeight: 18},
  large: {fontSize: 16, fontWeight: '800', paddingRight: 30},
  waiting: {opacity: 0.6},
  author: {fontWeight: '800'},
  dead: {fontStyle: 'italic', opacity: 0.8},
  italic: {fontStyle: 'italic'},
  censored: {fontStyle: 'italic', opacity: 0.7},
  help: {position: 'absolute', right: 10, top: 8},
})
/**
 * The band's margin of -8 and padding of 8 cancel out: its ground reaches further to both sides
 * while the words stay in line with their neighbours.
 */
const useStyles = themedStyles(({look}) => ({
  author: {color: look.muted},
  own: {color: look.accent},
  blocked: {color: look.muted, fontStyle: 'italic'},
  highlight: {backgroundColor: look.raised, borderColor: look.accent},
  band: {backgroundColor: look.well, borderRadius: 8, marginHorizontal: -8, paddingHorizontal: 8},
}))
