/*
 * Shows a challenge's icon, from the pictures shipped with the app if it is among them and
 * otherwise from the CDN, where the file name also carries a resolution suffix.
 */
import {config} from '~/base/config'
import {ImageResolution} from '~/base/imageResolution'
import {offlineChallengeIcons, offlineKey} from '~/inventory/records/offlineImages'
import {Picture} from '~/ui/pictures/Picture'

export function ChallengeIcon({iconName, small}: {iconName: string; small?: boolean}) {
  const size = small ? 38 : 48
  const shipped = offlineChallengeIcons.get(offlineKey(`${iconName}.png`))
  if (shipped) return <Picture name={shipped} size={size} />
  const uri = `${config.api.cosmeticsCdnUrl}/challenges/icons/${iconName}${ImageResolution.getSuffix()}.png`
  return <Picture source={{uri}} size={size} />
}
