/*
 * Opens dialogs one by one from a page of buttons. A press dispatches a modal id to the store, for
 * some with data; `StackDialogs` then has `Shown` draw that id, with a component from `examples`
 * or else the plain `Dialog`. Alerts take their own path through `showAlert` and `AlertModal`. The
 * buttons need a store around them, which `WithDialogs` provides along with the places where
 * dialogs and alerts appear.
 */
import {useEffect, useState} from 'react'
import {createStore} from '~/base/createStore'
import {type Alert, type FrameData, modalId, showAlert, showModal} from '~/base/modals'
import {Provider, useDispatch} from '~/base/react'
import {initIntros, markVisited} from '~/intros/operations'
import {AlertModal} from '~/ui/dialog/AlertModal'
import {Confirmation} from '~/ui/dialog/Confirmation'
import {Dialog} from '~/ui/dialog/Dialog'
import {SelectionModal} from '~/ui/dialog/SelectionModal'
import {TextField} from '~/ui/inputs/Fields'
import {HintDot} from '~/ui/indicators/HintDot'
import {MainButton} from '~/ui/buttons/MainButton'
import {Group, Groups} from '~/ui/showroom/Group'
import {mechanismDialogs} from '~/ui/showroom/Mechanisms'
import {ThemedText} from '~/ui/Text'
import {View} from 'react-native'
import {pictureSource} from '~/base/pictures'
import {StackDialogs, useCloseDialog} from '~/ui/dialog/context'

/**
 * 63 characters thirty times over, 1890 in all, to give a dialog more text than a small window can
 * hold.
 */
const long = 'Long ago the villagers wrote down what they knew about wolves. '.repeat(30)
const seer = pictureSource('icon_seer_filled')
/**
 * Each value is the position in the list, so Brindlemoor is 0 and Thornwick 5.
 */
const villages = ['Brindlemoor', 'Foxhollow', 'Old Mill', 'Wolfsgate', 'Ravenford', 'Thornwick'].map((name, value) => ({
  name,
  value,
}))

/**
 * The keys are modal ids and also the titles of the buttons. An entry written here replaces one of
 * the same name from `mechanismDialogs`, because the spread comes first.
 */
const examples: Readonly<Record<string, React.ComponentType>> = {
  ...mechanismDialogs,
  message: () => (
    <Dialog title="The night falls" msg="Close your eyes. The wolves are awake." positiveBtnText="Good night" />
  ),
  // A component of its own, so the typed text lives as long as this dialog is mounted and starts
  // empty the next time.
  form: function Form() {
    const [text, setText] = useState('')
    return (
      <Dialog title="Name your clan" positiveBtnText="Found it" negativeBtnText="Cancel">
        <TextField label="Name" value={text} onChangeText={setText} />
      </Dialog>
    )
  },
  long: () => (
    <Dialog title="The chronicle" showDivider positiveBtnText="Close the book" maxWidth={800}>
      <ThemedText>{long}</ThemedText>
    </Dialog>
  ),
  // `run` never succeeds: its promise rejects after 900 ms, which shows how the confirmation
  // behaves while waiting and after a failure.
  confirm: () => (
    <Confirmation
      title="Leave the clan?"
      msg="Your quests stay behind."
      positiveBtnText="Leave"
      run={() =>
        new Promise((_, fail) => {
          setTimeout(() => fail(new Error('refused')), 900)
        })
      }
    />
  ),
  words: () => (
    <Dialog
      title="Benachrichtigungen"
      msg="Wie sollen wir dich wecken?"
      positiveBtnText="Benachrichtigungen einschalten"
      negativeBtnText="Später noch einmal daran erinnern"
    />
  ),
  bare: () => (
    <Dialog frameLess positiveBtnText="Wonderful">
      <View style={{height: 180, backgroundColor: '#6b4fa0'}} />
    </Dialog>
  ),
  selection: () => <SelectionModal selectables={villages} handleSelected={() => {}} positiveBtnText="Close" />,
  // Opens the `message` example by its id while this one is still open, so that key must stay in
  // `examples`. The hooks work here because the dialog is drawn inside the provider.
  over: function Over() {
    const close = useCloseDialog()
    const dispatch = useDispatch()
    return (
      <Dialog
        title="A dialog below"
        doNotHideOnBtnTouch
        positiveBtnText="Open another"
        handlePositive={() => dispatch(showModal(modalId('message')))}
        negativeBtnText="Close"
        handleNegative={close}
      />
    )
  },
}
/**
 * Dialogs described by data alone. Their ids must not occur in `examples`, or `Shown` would draw
 * that component in place of the plain `Dialog`.
 */
const dialogData: Readonly<Record<string, FrameData>> = {
  hint: {
    title: 'Seer',
    msg: 'Each night you may look at one player.',
    hintId: 'spectator-hint',
    hintImage: seer,
    positiveBtnText: 'OK',
  },
  gems: {
    title: 'Open the chest?',
    msg: 'It holds something to wear.',
    positiveBtnText: '120',
    currency: 'gems',
    negativeBtnText: 'Not now',
  },
  many: {
    title: 'Who gets the rose?',
    buttons: [{title: 'Tilda'}, {title: 'Osk'}, {title: 'Maren'}],
    negativeBtnText: 'Nobody',
  },
  loading: {isLoading: true, title: 'Waiting'},
}
const alerts: Readonly<Record<string, Alert>> = {
  alert: {title: 'No road to the village', msg: 'Check your connection, then knock again.'},
}

export function Dialogs() {
  const dispatch = useDispatch()
  // Runs once after the first drawing, as `dispatch` is its only dependency.
  useEffect(() => {
    void dispatch(initIntros())
  }, [dispatch])
  // Spreading both tables into one object gives one button for each id, the examples first. For an
  // example `dialogData[id]` is `undefined`, so it is opened without data.
  return (
    <Groups>
      <Group title="Dialogs" row>
        {Object.keys({...examples, ...dialogData}).map(id => (
          <MainButton
            key={id}
            medium
            title={id}
            onPress={() => void dispatch(showModal(modalId(id), dialogData[id]))}
          />
        ))}
        {Object.entries(alerts).map(([id, alert]) => (
          <MainButton key={id} medium title={id} onPress={() => void dispatch(showAlert(alert))} />
        ))}
      </Group>
      <Group title="New here" row>
        <View>
          <MainButton title="Not yet used" onPress={() => void dispatch(markVisited('showroom'))} />
          <HintDot introId="showroom" containerStyle={{top: -4, right: -4}} />
        </View>
      </Group>
    </Groups>
  )
}

/**
 * Made once when the module loads, so it outlives any unmounting of `WithDialogs`, and everything
 * drawn inside shares it.
 */
const store = createStore()
/** Around the showroom: the store, and the dialogs above its pages. */
export const WithDialogs = ({children}: {children: React.ReactNode}) => (
  <Provider store={store}>
    {children}
    <Shown />
    <AlertModal />
  </Provider>
)

const Shown = () => (
  <StackDialogs
    render={id => {
      // The components are looked up, not created here: a new function on each render would be a
      // new type to React, which would mount the dialog afresh and lose what was typed. `Dialog`
      // gets no props, so its content has to come from the dispatched data.
      const Example = examples[id] ?? Dialog
      return <Example />
    }}
  />
)
