/*
 * Paints a clan's heading in layers: its own colour, a dark veil, a faint tile pattern, and then
 * the badge beside the tag, name, language and terms of joining. A dark theme wraps the whole, so
 * themed text and anything passed as children are styled for the dimmed ground. The badge comes
 * from the caller, which lets the same banner carry a plain icon or one that can be tapped.
 */
import type {ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {strings} from '~/base/texts/strings'
import {ClanJoinTypes, type Clan} from '~/clans/records/clan'
import {colors} from '~/ui/palette'
import {Flag} from '~/ui/pictures/Flag'
import {Tiles} from '~/ui/pictures/Tiles'
import {ThemedText} from '~/ui/Text'
import {ThemeProvider} from '~/ui/theme'

interface ClanBannerProps {
  clan: Clan
  badge: ReactNode
  /** Below the name, on the banner's ground. */
  children?: ReactNode
}

/** A clan's name and terms on its own colour, dimmed so that any colour can be read on. */
export function ClanBanner({clan, badge, children}: ClanBannerProps) {
  // The way of joining is always named and comes first. The line below joins the parts with a dot,
  // so a single term stands without a separator.
  const terms = [ClanJoinTypes.typeToString(clan.joinType)]
  // A minimum of 0 means no limit worth telling and adds nothing; a minimum of 5 adds a second
  // term with the 5 filled in.
  if (clan.minLevel > 0) terms.push(strings.formatString(strings.clan_from_level, clan.minLevel))
  return (
    <ThemeProvider isDark>
      <View style={[styles.banner, {backgroundColor: clan.iconColor}]}>
        <View style={styles.dim} />
        <Tiles source={pictureSource('background_tile_standard')} opacity={0.06} />
        <View style={styles.head}>
          {badge}
          <View style={styles.words}>
            {!!clan.tag && (
              <ThemedText variant="caption" style={styles.tag}>
                {clan.tag}
              </ThemedText>
            )}
            <ThemedText variant="title" role="heading" numberOfLines={2}>
              {clan.name || strings.clan_unnamed}
            </ThemedText>
            <View style={styles.terms}>
              <Flag language={clan.language.toLowerCase()} size={22} />
              <ThemedText variant="small" style={styles.shrink}>
                {terms.join(' · ')}
              </ThemedText>
            </View>
          </View>
        </View>
        {children}
      </View>
    </ThemeProvider>
  )
}

/**
 * The hidden overflow clips the veil and the tiles to the rounded corners. In the words column,
 * the zero minimum width lets a long name wrap or be cut instead of widening the row past the
 * banner.
 */
const styles = StyleSheet.create({
  banner: {borderRadius: 16, padding: 14, gap: 12, overflow: 'hidden'},
  dim: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: colors.deepNight,
    opacity: 0.64,
  },
  head: {flexDirection: 'row', alignItems: 'center', gap: 12},
  words: {flex: 1, minWidth: 0, gap: 2},
  tag: {letterSpacing: 2},
  terms: {flexDirection: 'row', alignItems: 'center', gap: 7, marginTop: 2},
  shrink: {flexShrink: 1},
})
