import {Dialog} from '~/ui/dialog/Dialog'

/** A purchase that is under way cannot be called off, also not by the back button. */
export const PayingDialog = () => <Dialog isLoading staysOpenOnTouchBeside handleBack={() => {}} />
