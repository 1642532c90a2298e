/*
 * Asks the core server for the feature flags as a FeatureFlags record.
 */
import {core} from '~/base/http/requests'
import {FeatureFlags} from '~/settings/featureFlags/records'

export const featureFlagApi = {getFeatureFlags: core.get('/featureFlags/flags', {}, FeatureFlags)}
