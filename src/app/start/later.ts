/**
 * Entry points of features that are still to come. The start-up calls them in their place and order;
 * each does nothing until its feature brings it.
 */
import type {Operation} from '~/base/store'

const comes = (): Operation<Promise<void>> => async () => {}
export const initMemberDetailSettings = comes
