import {readdirSync} from 'node:fs'
import {onTestFinished} from 'vitest'
import {openWorldForPhone, Phone, type PhoneOptions} from './phone.ts'

/** A phone with the app of the last `npm run bundle:phones`, and a world of its own, both for this test. */
export async function startPhone(
  os: 'android' | 'ios',
  {locale, display, fast = true}: Pick<PhoneOptions, 'locale' | 'display'> & {readonly fast?: boolean} = {},
) {
  const {world, address, close} = await openWorldForPhone({seed: 7, fast})
  const folder = `.cache/phones/_expo/static/js/${os}`
  const createPhone = () => {
    const phone = new Phone({
      bundle: `${folder}/${readdirSync(folder)[0]}`,
      os,
      locale,
      display,
      worldAddress: () => address,
    })
    onTestFinished(() => phone.stop())
    return phone
  }
  onTestFinished(async () => void (await close()))
  const phone = createPhone()
  phone.launch()
  return {phone, world, createPhone}
}
