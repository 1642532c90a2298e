/*
 * Shows that something is loading, either as an inline indicator in a theme tint or as a white one
 * centred over the whole parent.
 */
import {ActivityIndicator, StyleSheet, View, type ActivityIndicatorProps} from 'react-native'
import {strings} from '~/base/texts/strings'
import {tintOf, useTheme, type Tint} from '~/ui/theme'

/**
 * The order of props matters: a caller's `accessibilityLabel` replaces the default one, while the
 * tint comes after `rest` and can't be overridden.
 */
export const ThemedActivityIndicator = ({
  accent,
  ...rest
}: Omit<ActivityIndicatorProps, 'color'> & Pick<Tint, 'accent'>) => (
  <ActivityIndicator accessibilityLabel={strings.common_is_loading} {...rest} color={tintOf(useTheme(), {accent})} />
)

const styles = StyleSheet.create({
  over: {position: 'absolute', inset: 0, zIndex: 10_000, alignItems: 'center', justifyContent: 'center'},
})
/** Lies over its parent and keeps taps off what is below. */
export const CentredLoadingSpinner = ({loading, doNotBlockTouches}: {loading?: boolean; doNotBlockTouches?: boolean}) =>
  loading ? (
    <View style={[styles.over, doNotBlockTouches && {pointerEvents: 'none'}]}>
      <ActivityIndicator size="large" color="white" accessibilityLabel={strings.common_is_loading} />
    </View>
  ) : null
