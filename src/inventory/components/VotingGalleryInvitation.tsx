/*
 * Draws a centred invitation of a heading, a message and a button that opens the community's
 * invite address from the configuration through the device.
 */
import {StyleSheet, View} from 'react-native'
import {config} from '~/base/config'
import {strings} from '~/base/texts/strings'
import {device} from '~/platform/current'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedText} from '~/ui/Text'

/** The designs are shown and voted on in the community, where this leads. */
export function VotingGalleryInvitation({isFilled}: {isFilled?: boolean}) {
  // One flag decides both looks of the button: without isFilled it is medium and unfilled, with it
  // filled and not medium.
  return (
    <View style={styles.invitation}>
      <ThemedText variant="heading" style={styles.text}>
        {strings.voting_gallery_designer_title}
      </ThemedText>
      <ThemedText secondary style={styles.text}>
        {strings.voting_gallery_designer_msg}
      </ThemedText>
      <MainButton
        medium={!isFilled}
        isFilled={isFilled}
        title={strings.voting_gallery_join}
        onPress={() => device.open(config.discordInviteUrl)}
      />
    </View>
  )
}

/**
 * The width limit keeps the text in a narrow column, however wide the parent is.
 */
const styles = StyleSheet.create({
  invitation: {alignSelf: 'center', gap: 12, maxWidth: 320},
  text: {textAlign: 'center'},
})
