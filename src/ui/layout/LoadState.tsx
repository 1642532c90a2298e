/** What stands in place of content that is loading, has failed or is empty: on a screen, in a list, as a dialog's body. */
import type {ReactNode} from 'react'
import {View, type StyleProp, type ViewStyle} from 'react-native'
import {strings} from '~/base/texts/strings'
import {useWhenBack} from '~/base/useIsInFront'
import type {Load} from '~/base/useLoad'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedActivityIndicator} from '~/ui/indicators/Spinner'
import {Picture} from '~/ui/pictures/Picture'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

const useStyles = themedStyles(({look}) => ({
  centre: {flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 120, padding: 20},
  medal: {
    width: 88,
    height: 88,
    borderRadius: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 6,
    backgroundColor: look.well,
    boxShadow: `0px 3px 0px ${look.wellEdge}`,
  },
  text: {textAlign: 'center', maxWidth: 340, lineHeight: 21},
  action: {marginTop: 8},
  bar: {flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12},
  barText: {flex: 1},
  footer: {alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 48, padding: 10},
}))

interface EmptyStateProps {
  picture?: PictureName
  title?: string
  /** Why there is nothing, and what to do about it. */
  text: string
  action?: {readonly title: string; readonly onPress: () => unknown}
  role?: 'alert' | 'status'
  style?: StyleProp<ViewStyle>
}

export function EmptyState({picture = 'state_empty', title, text, action, role, style}: EmptyStateProps) {
  const styles = useStyles()
  return (
    <View role={role} style={[styles.centre, style]}>
      <View style={styles.medal}>
        <Picture name={picture} size={58} />
      </View>
      {!!title && (
        <ThemedText variant="heading" style={styles.text}>
          {title}
        </ThemedText>
      )}
      <ThemedText secondary style={styles.text}>
        {text}
      </ThemedText>
      {action && <MainButton isFilled title={action.title} onPress={action.onPress} style={styles.action} />}
    </View>
  )
}

interface LoadFailedProps {
  title: string
  onRetry: () => unknown
  style?: StyleProp<ViewStyle>
}
/** In place of what could not be loaded. It is tried again when the player comes back to the screen. */
export function LoadFailed({title, onRetry, style}: LoadFailedProps) {
  useWhenBack(onRetry)
  return (
    <EmptyState
      role="alert"
      picture="state_failed"
      title={title}
      text={strings.load_failed_advice}
      action={{title: strings.common_try_again, onPress: onRetry}}
      style={style}
    />
  )
}

interface LoadStateProps<T> {
  load: Load<T>
  /** The store has something to show already: it is shown at once, and a failed refresh does not hide it. */
  hasData?: boolean
  /** Says what failed: "Your clan could not be loaded". */
  failedTitle?: string
  isEmpty?: boolean
  /** A text, or an `<EmptyState>` with a picture and a button of its own. */
  empty?: ReactNode
  /** Of the placeholder; the content is not wrapped. */
  style?: StyleProp<ViewStyle>
  children?: ReactNode | ((value: T) => ReactNode)
}

/** `<LoadState load={load} isEmpty={!members?.length} empty={strings.…}>…</LoadState>` */
export function LoadState<T>({load, hasData, failedTitle, isEmpty, empty, style, children}: LoadStateProps<T>) {
  const styles = useStyles()
  if (hasData || load.hasLoaded) {
    if (!isEmpty) return typeof children === 'function' ? children(load.value as T) : children
    const placeholder = empty ?? strings.common_no_data
    return typeof placeholder === 'string' ? <EmptyState text={placeholder} style={style} /> : placeholder
  }
  if (load.status === 'failed') {
    return <LoadFailed title={failedTitle ?? strings.load_failed} onRetry={load.reload} style={style} />
  }
  return (
    <View style={[styles.centre, style]}>
      <ThemedActivityIndicator accent size="large" />
    </View>
  )
}

/** Above content that is still shown although its load has failed. */
export function LoadFailedBar({load, text}: {load: Load<unknown>; text: string}) {
  const styles = useStyles()
  if (load.status !== 'failed') return null
  return (
    <View role="alert" style={styles.bar}>
      <ThemedText variant="small" style={styles.barText}>
        {text}
      </ThemedText>
      <MainButton medium title={strings.common_try_again} onPress={load.reload} />
    </View>
  )
}

/** The `footer` of a paged list, or its `header` where older items go on top. */
export function PagesFooter({
  pages,
  endText,
}: {
  pages: Pick<Load<unknown>, 'status' | 'reload'> & {readonly isComplete: boolean}
  endText?: string
}) {
  const styles = useStyles()
  return (
    <View style={styles.footer}>
      {pages.status === 'loading' && <ThemedActivityIndicator accent />}
      {pages.status === 'failed' && (
        <>
          <ThemedText role="alert" variant="small" secondary>
            {strings.load_more_failed}
          </ThemedText>
          <MainButton medium title={strings.common_try_again} onPress={pages.reload} />
        </>
      )}
      {pages.status === 'loaded' && pages.isComplete && (
        <ThemedText variant="small" secondary>
          {endText ?? strings.load_more_end}
        </ThemedText>
      )}
    </View>
  )
}
