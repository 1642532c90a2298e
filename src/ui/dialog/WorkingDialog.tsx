import {Dialog} from '~/ui/dialog/Dialog'

/** Covers the app while something is under way that cannot be called off, also not by the back button. */
export const WorkingDialog = () => <Dialog isLoading staysOpenOnTouchBeside handleBack={() => {}} />
