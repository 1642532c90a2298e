/*
 * Draws the text pieces: the type scale, input fields, Markdown, folding sections and names over
 * gradients. A small wrapper gives each field its own text, so the page need not hold what is
 * typed. The page itself keeps only whether the first section is open; the second stays closed, as
 * its toggle does nothing.
 */
import {useState} from 'react'
import {GradientView} from '~/ui/pictures/gradients'
import {calculateTextColor} from '~/ui/pictures/gradientColors'
import {View} from 'react-native'
import {ThemedDivider} from '~/ui/layout/Divider'
import {TextField} from '~/ui/inputs/Fields'
import {ThemedHyperlink} from '~/ui/buttons/Hyperlink'
import {ThemedMarkdown} from '~/ui/Markdown'
import {ShowDetails} from '~/ui/buttons/ShowDetails'
import {Group, Groups} from '~/ui/showroom/Group'
import {ThemedText} from '~/ui/Text'

/**
 * Covers a heading, bold, italics, a link, a nested list, a numbered list, a quote and code. The
 * lines start at the margin because indentation has a meaning in Markdown: the two spaces before
 * the last bullet nest it. The backticks are escaped, or they would end the template.
 */
const story = `## The rules
Sixteen live here. **Some are wolves.** Talk by day, *sleep* by night, and [read more](https://help.example.com).

- The village votes
- The wolves bite
  - but only at night

1. Look
2. Think

> Nobody saw anything.

Type \`vote 3\` to vote.`

/**
 * `start` is taken out of the rest because it is only the first value, not a prop to hand on. The
 * rest is spread last, but its type has neither value nor onChangeText, so the state keeps control
 * of the text.
 */
function Field({
  label,
  error,
  start = '',
  ...rest
}: {
  label: string
  error?: string
  /**
   * Used on mounting only; changing it later does not replace what has been typed.
   */
  start?: string
  secureTextEntry?: boolean
  multiline?: boolean
  editable?: boolean
  placeholder?: string
  hint?: string
  icon?: 'search' | 'envelope'
}) {
  const [text, setText] = useState(start)
  return <TextField label={label} error={error} value={text} onChangeText={setText} {...rest} />
}
export function Texts() {
  // Starts open, so that the section's content is seen at once.
  const [open, setOpen] = useState(true)
  // The colour of each name over a gradient is worked out from the first colour alone, so a second
  // colour of very different brightness does not count. The style's colour is given explicitly
  // because the theme's would change with day and night. The first colour is also the key, so it
  // must differ from row to row.
  return (
    <Groups>
      <Group title="Type">
        <ThemedText variant="display">The night falls</ThemedText>
        <ThemedText variant="title">Seer</ThemedText>
        <ThemedText variant="heading">Find a werewolf as seer</ThemedText>
        <ThemedText>
          Tap a player to learn their role. Tilda, you found out, is a{' '}
          <ThemedText variant="span" accent style={{fontWeight: '800'}}>
            werewolf
          </ThemedText>
          .
        </ThemedText>
        <ThemedText variant="small" secondary>
          380 XP to level 13
        </ThemedText>
        <ThemedText disabled>Nobody can do this now</ThemedText>
        <ThemedDivider />
        <ThemedHyperlink linkDefault>Come to www.example.com, or https://example.com/rules!</ThemedHyperlink>
      </Group>
      <Group title="Fields">
        <Field label="E-mail" icon="envelope" placeholder="you@village.example" />
        <Field label="Password" secureTextEntry start="moonlight" />
        <Field label="Name in the village" start="Wo" error="Three letters at least" />
        <Field label="About you" multiline placeholder="Say something…" hint="Everybody can read this." />
        <Field label="Closed" editable={false} start="Cannot be changed" />
      </Group>
      <Group title="Markdown">
        <ThemedMarkdown>{story}</ThemedMarkdown>
      </Group>
      <Group title="Sections and gradients">
        <ShowDetails type="stats" title="Statistics" show={open} toggle={() => setOpen(!open)}>
          <ThemedText>Won 12 of 30 games</ThemedText>
        </ShowDetails>
        <ShowDetails type="more" title="Achievements" show={false} toggle={() => {}} />
        {(
          [
            ['#1976d2', '#764ba2', 'HORIZONTAL'],
            ['#ffe08a', '#f2a65a', 'DIAGONAL'],
            ['#2f7d5b', '#a9dba3', 'RADIAL'],
          ] as const
        ).map(([primary, accent, direction]) => (
          <View
            key={primary}
            style={{height: 52, borderRadius: 12, overflow: 'hidden', justifyContent: 'center', padding: 12}}
          >
            <GradientView colors={[primary, accent]} direction={direction} size="100%" isRect />
            <ThemedText variant="heading" style={{color: calculateTextColor(primary)}}>
              Maren
            </ThemedText>
          </View>
        ))}
      </Group>
    </Groups>
  )
}
