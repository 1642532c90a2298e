/** Founds a clan or edits the own one. Nothing reaches the server before the last button. */
import {useState} from 'react'
import {View} from 'react-native'
import {config} from '~/base/config'
import {showAlert, showModal} from '~/base/modals'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import type {Operation} from '~/base/store'
import {strings} from '~/base/texts/strings'
import {ClanIcon} from '~/clans/components/ClanIcon'
import {ClanBanner} from '~/clans/details/ClanBanner'
import {SmallButton} from '~/clans/details/SmallButton'
import {MODAL_SELECT_CLAN_ICON, MODAL_SELECT_CLAN_LANGUAGE} from '~/clans/dialogIds'
import {cancelUpdateClan, createClan, setClanToEdit, updateClan} from '~/clans/operations/edit'
import {deleteClan} from '~/clans/operations/membership'
import {ClanJoinTypes, JOIN_TYPES, type Clan} from '~/clans/records/clan'
import {HIGHEST_MIN_LEVEL, MAX_LENGTH, MIN_NAME_LENGTH} from '~/clans/records/limits'
import {KEY_OWN_CLAN} from '~/clans/state/clan'
import {checkBalance} from '~/shop/purchase/operations'
import {MainButton} from '~/ui/buttons/MainButton'
import {ThemedCheckBox} from '~/ui/inputs/CheckBox'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'

/**
 * Shows a form whose fields hold no text of their own: each change copies the clan, dispatches the
 * copy with setClanToEdit, and the new value has to come back through the clan prop. The icon and
 * language dialogs write to the same draft, which is how their choice reaches this form. Only the
 * level under a moving slider and the last error message are local state. Whether the clan has an
 * id decides between editing and founding, both for the buttons and for what submitting does.
 */
const useStyles = themedStyles(({look}) => ({
  columns: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 28, rowGap: 14},
  column: {flexGrow: 1, flexShrink: 1, flexBasis: 340, minWidth: 0, gap: 12},
  row: {flexDirection: 'row', gap: 10},
  grow: {flex: 1, minWidth: 0},
  tag: {width: 96},
  slider: {marginHorizontal: 12},
  problem: {color: look.danger, textAlign: 'center'},
  danger: {color: look.danger},
}))

/** Asks twice, and the buttons change places, so that two quick taps do not delete a clan. */
const confirmDeletion = (): Operation => dispatch => {
  // Shared by both alerts; in the second the title is replaced, because a property after the
  // spread wins.
  const question = {title: strings.clan_delete, msg: strings.clan_delete_for_good}
  // This only builds the second alert. It appears when the first one dispatches it, so it must not
  // be dispatched here.
  const askAgain = showAlert({
    ...question,
    title: strings.common_warning,
    // Not the negative button: a touch beside an alert counts as that one.
    buttons: [{title: strings.common_delete, onPress: () => dispatch(deleteClan())}],
    positiveBtnText: strings.common_cancel,
  })
  dispatch(
    showAlert({
      ...question,
      negativeBtnText: strings.common_cancel,
      positiveBtnText: strings.common_delete,
      handlePositive: () => dispatch(askAgain),
    }),
  )
}

/**
 * The terms on which players may join. Both controls report a whole changed clan through onChange,
 * the check boxes at once and the slider when it is let go.
 */
function Terms({clan, onChange}: {clan: Clan; onChange: (clan: Clan) => void}) {
  const styles = useStyles()
  // Undefined means that no drag is going on. Keeping the moving value here spares the store an
  // update for every step of the slider.
  const [draggedLevel, setDraggedLevel] = useState<number>()
  // This needs ?? and not ||, because 0 is a real level. When a minLevel of 20 is dragged down to
  // 0, level becomes 0 and the caption says that any level will do; with || it would jump back to
  // 20.
  const level = draggedLevel ?? clan.minLevel
  return (
    <>
      <View role="radiogroup" accessibilityLabel={strings.clan_who_may_join}>
        <ThemedText variant="caption" secondary>
          {strings.clan_who_may_join}
        </ThemedText>
        {JOIN_TYPES.map(joinType => (
          <ThemedCheckBox
            key={joinType}
            radio
            title={ClanJoinTypes.typeToString(joinType)}
            checked={clan.joinType === joinType}
            onPress={() => onChange(clan.copy({joinType}))}
          />
        ))}
      </View>
      <View>
        <ThemedText variant="caption" secondary>
          {level ? strings.formatString(strings.clan_from_level, level) : strings.clan_any_level}
        </ThemedText>
        <ThemedSlider
          accessibilityLabel={strings.clan_lowest_level}
          value={level}
          maximumValue={HIGHEST_MIN_LEVEL}
          step={1}
          style={styles.slider}
          onValueChange={setDraggedLevel}
          onSlidingComplete={minLevel => {
            // Ends the drag, so that the slider follows clan.minLevel again. Without it the last
            // dragged value would hide every later change of the clan.
            setDraggedLevel(undefined)
            onChange(clan.copy({minLevel}))
          }}
        />
      </View>
    </>
  )
}

/**
 * Draws the buttons at the end of the form and the error above them. Founding has one button that
 * names the price; editing has cancel, save and, set apart, delete.
 */
function Buttons({clan}: {clan: Clan}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  const [problem, setProblem] = useState<string>()
  // The same price stands on the button and goes into the balance check, so what is shown and what
  // is checked cannot differ.
  const price = config.clans.createClanGoldCosts
  /** An older clan may have a shorter name than is allowed today. */
  const currentName = useQuery(KEY_OWN_CLAN)?.clan.name
  // Checks the name, clears the old message, then saves or founds. Whatever the operation resolves
  // to becomes the new message, and an empty result shows none.
  const submit = async () => {
    // Spaces at the ends do not count: if the minimum were 3, "ab " would have a length of 2 and
    // be refused. A name equal to the stored one skips the test. While no own clan is known,
    // currentName is undefined and the name is always tested.
    if (clan.name !== currentName && clan.name.trim().length < MIN_NAME_LENGTH)
      return setProblem(strings.formatString(strings.clan_name_too_short, MIN_NAME_LENGTH))
    // Removed before the wait, so that an old error does not stand there while the new attempt is
    // running.
    setProblem(undefined)
    // Saving an existing clan costs nothing here, so only founding asks for the balance. If
    // checkBalance returns false, createClan is not dispatched and no message is set in this form.
    if (clan.id) setProblem(await dispatch(updateClan(clan)))
    else if (dispatch(checkBalance({price, currency: 'gold'}))) setProblem(await dispatch(createClan(clan)))
  }
  return (
    <>
      {!!problem && (
        <ThemedText role="alert" style={styles.problem}>
          {problem}
        </ThemedText>
      )}
      {clan.id ? (
        <>
          <View style={styles.row}>
            <MainButton
              title={strings.common_cancel}
              onPress={() => dispatch(cancelUpdateClan())}
              style={styles.grow}
            />
            <MainButton isFilled title={strings.common_save} onPress={submit} style={styles.grow} />
          </View>
          <MainButton
            noBorder
            medium
            title={strings.clan_delete}
            titleStyle={styles.danger}
            onPress={() => dispatch(confirmDeletion())}
          />
        </>
      ) : (
        <MainButton
          isFilled
          testID="found-clan"
          title={strings.formatString(strings.clan_found_for, price)}
          imageSource={pictureSource('silver_coin')}
          onPress={submit}
        />
      )}
    </>
  )
}

/**
 * Lays out the form in two columns that wrap on a narrow screen: the banner and texts in one, the
 * terms and buttons in the other.
 */
export function CreateOrEditClanComponent({clan}: {clan: Clan}) {
  const styles = useStyles()
  const dispatch = useDispatch()
  // Replaces the whole draft, so callers pass a copy of the current clan with one field changed; a
  // partial object would lose the rest.
  const change = (changed: Clan) => void dispatch(setClanToEdit(changed))
  // Sent without data, because the dialog reads the draft from the store. The badge and the button
  // below it share this.
  const chooseIcon = () => dispatch(showModal(MODAL_SELECT_CLAN_ICON))
  const chooseLanguage = () => dispatch(showModal(MODAL_SELECT_CLAN_LANGUAGE))
  return (
    <View style={styles.columns}>
      <View style={styles.column}>
        <ClanBanner clan={clan} badge={<ClanIcon clan={clan} size={84} onPress={chooseIcon} />}>
          <View style={styles.row}>
            <SmallButton title={strings.clan_badge} glyph="palette" onPress={chooseIcon} />
            <SmallButton title={strings.common_language} glyph="globe" onPress={chooseLanguage} />
          </View>
        </ClanBanner>
        <View style={styles.row}>
          <TextField
            label={strings.clan_name_label}
            value={clan.name}
            maxLength={MAX_LENGTH.name}
            onChangeText={name => change(clan.copy({name}))}
            containerStyle={styles.grow}
          />
          <TextField
            label={strings.clan_tag_label}
            value={clan.tag}
            maxLength={MAX_LENGTH.tag}
            autoCapitalize="characters"
            autoCorrect={false}
            onChangeText={tag => change(clan.copy({tag}))}
            containerStyle={styles.tag}
          />
        </View>
        <TextField
          multiline
          label={strings.clan_description_label}
          placeholder={strings.clan_description_placeholder}
          value={clan.description}
          maxLength={MAX_LENGTH.description}
          onChangeText={description => change(clan.copy({description}))}
        />
      </View>
      <View style={styles.column}>
        <Terms clan={clan} onChange={change} />
        <Buttons clan={clan} />
      </View>
    </View>
  )
}
