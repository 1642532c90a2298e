/*
 * Puts inputs for choosing on one page, the enabled ones driven by state that lives in this
 * component. An input is given its current value and reports a change through its callback, which
 * sets the state and draws the page again. Two of the states feed more than one input, so using
 * one of these moves its partner too.
 */
import {useState} from 'react'
import {ThemedCheckBox, ThemedSwitch} from '~/ui/inputs/CheckBox'
import {ChoiceTile, ChoiceTiles} from '~/ui/inputs/ChoiceTile'
import {Dropdown} from '~/ui/inputs/Dropdown'
import {ThemedPicker} from '~/ui/inputs/Picker'
import {QuantitySelector} from '~/ui/inputs/QuantitySelector'
import {Group, Groups} from '~/ui/showroom/Group'
import {ThemedSlider} from '~/ui/inputs/Slider'
import {Tabs} from '~/ui/inputs/Tabs'
import {ThemedText} from '~/ui/Text'

/**
 * The keys are what the state holds and the callback reports, the values are what the player
 * reads.
 */
const sizes = {small: 'Small table', medium: 'Medium table', large: 'The whole village'}

export function Choices() {
  // Shared by the first check box and the sound switch. The box flips the value itself, while the
  // switch passes the new one to the setter.
  const [checked, setChecked] = useState(true)
  // Index of the chosen one of two: 0 by day, 1 by night. A single number keeps them exclusive,
  // and the radio boxes and the tiles both read it, so choosing the moon tile also checks the
  // second box.
  const [one, setOne] = useState(0)
  // Whole steps from 0 to 5, as the slider's limits below say; the text above the slider shows the
  // same number.
  const [volume, setVolume] = useState(3)
  // Has to be a key of `sizes`, not one of its labels.
  const [size, setSize] = useState('medium')
  const [amount, setAmount] = useState(3)
  // Apart from `amount`, so that the two selectors do not move each other; 12 would also lie
  // beyond the first one's maximum of 10.
  const [typed, setTyped] = useState(12)
  // The type is spelled out because `'all'` alone would be inferred as `string`, and the setter
  // would then accept keys that no tab has.
  const [tab, setTab] = useState<'all' | 'online' | 'requests'>('all')
  // Has to equal the `value` of one of the picker's items.
  const [language, setLanguage] = useState('en')
  return (
    <Groups>
      <Group title="Check boxes and switches">
        <ThemedCheckBox title="I have read the rules" checked={checked} onPress={() => setChecked(!checked)} />
        <ThemedCheckBox title="Disabled" disabled />
        {['By day', 'By night'].map((title, index) => (
          <ThemedCheckBox key={title} radio title={title} checked={one === index} onPress={() => setOne(index)} />
        ))}
        <ChoiceTiles>
          <ChoiceTile radio icon="sun" title="By day" checked={one === 0} onPress={() => setOne(0)} />
          <ChoiceTile radio icon="moon" title="By night" checked={one === 1} onPress={() => setOne(1)} />
        </ChoiceTiles>
        <ThemedSwitch
          title="Sound effects"
          description="Taps, votes and howls"
          value={checked}
          onValueChange={setChecked}
        />
        <ThemedSwitch title="Not on this device" value={false} onValueChange={() => {}} disabled />
      </Group>
      <Group title="Sliders">
        <ThemedText>Volume {volume}</ThemedText>
        <ThemedSlider
          accessibilityLabel="Volume"
          value={volume}
          minimumValue={0}
          maximumValue={5}
          step={1}
          onValueChange={setVolume}
        />
      </Group>
      <Group title="One of many">
        <Dropdown value={size} options={sizes} width={210} handleChangeOption={setSize} accessibilityLabel="Size" />
        <ThemedPicker
          accessibilityLabel="Language"
          items={[
            {value: 'en', label: 'English'},
            {value: 'de', label: 'Deutsch'},
            {value: 'fr', label: 'Français'},
          ]}
          selectedValue={language}
          onValueChange={setLanguage}
        />
        <Tabs
          value={tab}
          onChange={setTab}
          accessibilityLabel="Friends"
          tabs={[
            {key: 'all', title: 'All', icon: 'users'},
            {key: 'online', title: 'Online'},
            {key: 'requests', title: 'Requests', badge: 2},
          ]}
        />
      </Group>
      <Group title="How many">
        <QuantitySelector value={amount} valueMin={1} valueMax={10} onValueChanged={setAmount} />
        <QuantitySelector
          value={typed}
          valueMin={1}
          valueMax={99}
          onValueChanged={setTyped}
          allowCustomAmount
          showButtonMin
          showButtonMax
        />
      </Group>
    </Groups>
  )
}
