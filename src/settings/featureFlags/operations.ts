import {Logger} from '~/base/logger'
import type {Operation} from '~/base/store'
import {CrazyGameModes} from '~/play/records/crazyGameModes'
import {featureFlagApi} from '~/settings/featureFlags/api'
import type {FeatureFlags} from '~/settings/featureFlags/records'
import {featureFlagsSet} from '~/settings/featureFlags/state'

/** Flags that could not be loaded leave the old ones in force. */
export const loadFeatureFlags = (): Operation<Promise<void>> => async dispatch => {
  try {
    dispatch(setFeatureFlags(await featureFlagApi.getFeatureFlags()))
  } catch (error) {
    Logger.logFailure(error)
  }
}
/** Answers of the catalogue carry the flags too, or none. */
export const setFeatureFlags =
  (featureFlags: FeatureFlags | undefined): Operation =>
  dispatch => {
    if (!featureFlags) return
    dispatch(featureFlagsSet({featureFlags}))
    CrazyGameModes.enable(featureFlags.customEnabledGameModesSettings)
  }
