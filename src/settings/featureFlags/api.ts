import {core} from '~/base/http/requests'
import {FeatureFlags} from '~/settings/featureFlags/records'

export const ApiClient = {getFeatureFlags: core.get('/featureFlags/flags', {}, FeatureFlags)}
