import {Resvg} from '@resvg/resvg-js'
import {renderSVG} from 'uqr'

/** What authenticator apps scan, as a picture inside its own address: the secret passes through no server's log. */
export function qrCode({secret, accountName}: {readonly secret: string; readonly accountName: string}) {
  const address = `otpauth://totp/Brindlemoor:${encodeURIComponent(accountName)}?secret=${secret}&issuer=Brindlemoor`
  const picture = new Resvg(renderSVG(address, {border: 2}), {fitTo: {mode: 'width', value: 400}}).render().asPng()
  return `data:image/png;base64,${picture.toString('base64')}`
}
