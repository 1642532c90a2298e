/** A mark or a role for a player's seat, and at the highest tier a text. A mark is saved at once, the text on closing. */
import {useState, type ReactNode} from 'react'
import {StyleSheet, View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {useDispatch, useQuery} from '~/base/react'
import {sameItems, type Query} from '~/base/store'
import {strings, type TextKey} from '~/base/texts/strings'
import {MODAL_NOTE} from '~/game/abilities/dialogIds'
import {AbilityDialog} from '~/game/abilities/dialogs/AbilityDialog'
import {setPlayerNotes, type NoteContent} from '~/game/abilities/operations'
import {cardAbilityIds} from '~/game/abilities/records'
import {abilityIsDisabled, playerNoteForPlayer, playerNoteTier} from '~/game/abilities/state'
import {possibleRoles, rolesInGame} from '~/game/controls/roles/state'
import {GameRoleIconImage} from '~/game/screen/GameRoleIconImage'
import {isWeb} from '~/platform/checks'
import type {Role} from '~/roles/records/role'
import {Touchable} from '~/ui/buttons/Touchable'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {TextField} from '~/ui/inputs/Fields'
import {Picture} from '~/ui/pictures/Picture'
import {breakableName} from '~/base/texts/breakableName'
import {useIsNarrowWindow} from '~/ui/layout/window'
import {ThemedText} from '~/ui/Text'
import {themedStyles} from '~/ui/theme'
import type {PictureName} from '~assets/out/pictures'

/**
 * The tiers build on each other: below 2 there are only the marks, from 2 on the roles follow in
 * the same grid, and from 3 on the text field is added.
 */
const ROLES_TIER = 2
const TEXT_TIER = 3
const TEXT_LENGTH = 128
/**
 * The picture is the list key, the image shown and, through its uri, the value stored in the note.
 * Two marks must therefore not share a picture, or both would show as chosen.
 */
const MARKS: readonly {readonly picture: PictureName; readonly label: TextKey}[] = [
  {picture: 'aura_seer_result_good', label: 'game_ability_player_note_trusted'},
  {picture: 'aura_seer_result_unknown', label: 'game_ability_player_note_unsure'},
  {picture: 'aura_seer_result_evil', label: 'game_ability_player_note_suspect'},
  {picture: 'vote_werewolves', label: 'game_ability_player_note_werewolf'},
]

/** The game's roles, a random one as all that it can become. */
const rolesToNote: Query<readonly Role[]> = state => {
  // A role for which possibleRoles gives an empty list stands for itself; otherwise the list takes
  // its place. A game with A and a random role that can become A or B gives A, A, B here.
  const roles = rolesInGame(state).flatMap(({role}) => {
    const possible = possibleRoles(role)(state)
    return possible.length ? possible : role
  })
  // The Set drops repeats and keeps the first place of each, so A, A, B becomes A, B. Without it
  // two options would have the same role.id as their key.
  return [...new Set(roles)]
}

export function NoteModal() {
  const dispatch = useDispatch()
  const close = useCloseDialog()
  const {playerId, playerUsername} = useDialogData(MODAL_NOTE)
  const isDisabled = useQuery(abilityIsDisabled(cardAbilityIds.PLAYER_NOTE))
  // A tier that is missing or 0 counts as the highest, so the dialog then offers everything.
  const tier = useQuery(playerNoteTier) || TEXT_TIER
  const roles = useQuery(rolesToNote, sameItems)
  const saved = useQuery(playerNoteForPlayer(playerId))
  const [draft, setDraft] = useState<string>()
  // The draft is undefined until the first change in the field. An emptied field is '', which ??
  // keeps, so a deleted text does not fall back to the saved one.
  const note = draft ?? saved?.note

  // setPlayerNotes replaces the whole note, so the current text goes along with each mark, even a
  // draft not yet saved. A tapped option carries either a picture or a role, so choosing one
  // removes the other; {} removes both and leaves the text.
  const saveMark = (mark: NoteContent) => dispatch(setPlayerNotes({playerId, note, ...mark}))
  function saveText() {
    // An untouched field writes nothing. Otherwise the saved picture and role are passed on, since
    // leaving them out would erase them.
    if (draft !== undefined) saveMark({imageSource: saved?.imageSource, roleId: saved?.roleId})
  }
  return (
    <AbilityDialog
      picture="ability_icon_player_note"
      title={strings.formatString(strings.game_ability_player_note_title, playerUsername)}
      msg={strings.game_ability_player_note_private}
      isDisabled={isDisabled}
      positiveBtnText={strings.common_ok}
      handlePositive={saveText}
      handleNegative={saveText}
    >
      <View style={styles.options}>
        {MARKS.map(({picture, label}) => {
          const imageSource = pictureSource(picture)
          // A note keeps only the uri of its picture, so that is what identifies the mark. A tap
          // on the chosen mark passes {} and thereby clears it.
          const isChosen = saved?.imageUri === imageSource.uri
          return (
            <Option
              key={picture}
              label={String(strings[label])}
              isChosen={isChosen}
              onPress={() => saveMark(isChosen ? {} : {imageSource})}
            >
              <Picture name={picture} style={styles.picture} />
            </Option>
          )
        })}
        {tier >= ROLES_TIER &&
          roles.map(role => {
            const isChosen = saved?.roleId === role.id
            return (
              <Option
                key={role.id}
                label={role.name}
                isChosen={isChosen}
                onPress={() => saveMark(isChosen ? {} : {roleId: role.id})}
              >
                <GameRoleIconImage role={role} style={styles.picture} />
              </Option>
            )
          })}
      </View>
      {tier >= TEXT_TIER && (
        <TextField
          multiline
          autoFocus={isWeb()}
          autoCorrect={false}
          spellCheck={false}
          submitBehavior="blurAndSubmit"
          maxLength={TEXT_LENGTH}
          placeholder={strings.game_ability_player_note_placeholder}
          value={note ?? ''}
          onChangeText={setDraft}
          onSubmitEditing={() => {
            saveText()
            close()
          }}
        />
      )}
    </AbilityDialog>
  )
}

interface OptionProps {
  readonly label: string
  readonly isChosen: boolean
  readonly onPress: () => void
  readonly children: ReactNode
}
function Option({label, isChosen, onPress, children}: OptionProps) {
  const themed = useStyles()
  const isNarrow = useIsNarrowWindow()
  return (
    <Touchable
      accessibilityLabel={label}
      aria-pressed={isChosen}
      onPress={onPress}
      style={[styles.option, isNarrow && styles.third, isChosen && themed.chosen]}
    >
      {children}
      <ThemedText variant="small" numberOfLines={2} style={styles.label}>
        {breakableName(label)}
      </ThemedText>
    </Touchable>
  )
}

/**
 * Four options fit in a row, or three in a narrow window. The transparent border is as wide as the
 * chosen one, so a choice changes colours without moving the layout.
 */
const styles = StyleSheet.create({
  options: {flexDirection: 'row', flexWrap: 'wrap', marginVertical: 12},
  option: {
    width: '25%',
    alignItems: 'center',
    padding: 3,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
  },
  third: {width: '33.3%'},
  picture: {width: 36, height: 36},
  label: {maxWidth: '100%', fontSize: 11, lineHeight: 14, textAlign: 'center'},
})
const useStyles = themedStyles(({look}) => ({
  chosen: {borderColor: look.accent, backgroundColor: look.well},
}))
