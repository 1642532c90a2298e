export {device} from '~/platform/phone/device'
export {PlatformServices} from '~/platform/phone/services'
export {soundPlayback} from '~/platform/phone/sound'
