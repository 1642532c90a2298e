import {Logger} from '~/base/logger'
import type {Operation} from '~/base/store'
import {CrazyGameModes} from '~/play/records/crazyGameModes'
import {ApiClient} from '~/settings/featureFlags/api'
import type {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'

export const featureFlagActionCreators = {
  /** Flags that could not be loaded leave the old ones in force. */
  getAndSetFeatureFlags: (): Operation<Promise<void>> => async dispatch => {
    try {
      dispatch(featureFlagActionCreators.setFeatureFlags(await ApiClient.getFeatureFlags()))
    } catch (error) {
      Logger.logFailure(error)
    }
  },
  /** Answers of the catalogue carry the flags too, or none. */
  setFeatureFlags:
    (featureFlags: FeatureFlags | undefined): Operation =>
    dispatch => {
      if (!featureFlags) return
      dispatch(featureFlagsSet({featureFlags}))
      CrazyGameModes.enable(featureFlags.customEnabledGameModesSettings)
    },
}
