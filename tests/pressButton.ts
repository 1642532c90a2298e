import type {Buttons} from '~/base/modals'
import {buttonsOf} from '~/ui/dialog/DialogButtons'

/** Runs what a dialog's or an alert's button does, where no dialog is rendered. */
export const pressButton = (dialog: Buttons, title: string) =>
  buttonsOf(dialog).find(button => button.title === title)!.onPress!()
