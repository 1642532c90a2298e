import {config} from '~/base/config'

/** Our other apps. A look at one of them earns its avatar item. */
export const crossPromotionApps = [
  {
    avatarItemId: 'TPn',
    title: 'PanRidge',
    description: 'panridge_description',
    promoImageName: 'panridge',
    promoImagePrimaryColor: '#f56435',
    urls: config.panridgeUrls,
  },
  {
    avatarItemId: 's1L',
    title: 'FestaJar',
    description: 'festajar_description',
    promoImageName: 'festajar',
    promoImagePrimaryColor: '#7ea5b6',
    urls: config.festajarUrls,
  },
] as const
