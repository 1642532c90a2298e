export {device} from '~/platform/phone/device'
export {PlatformServices} from '~/platform/phone/services'
