/** Signed tokens, hashed passwords and one-time codes. */
import {createHmac, randomBytes, randomInt, scryptSync, timingSafeEqual} from 'node:crypto'

const same = (a: Buffer, b: Buffer) => a.length === b.length && timingSafeEqual(a, b)
export const random = (bytes = 24) => randomBytes(bytes).toString('base64url')

/** JSON Web Tokens with an expiry, in seconds as the form wants it. */
export class Signer {
  private readonly key = randomBytes(32)
  constructor(private readonly now: () => number) {}

  private signature(text: string) {
    return createHmac('sha256', this.key).update(text).digest()
  }

  sign(payload: object, lifetimeInSeconds: number) {
    const iat = this.now() / 1000
    const text = [
      {alg: 'HS256', typ: 'JWT'},
      {...payload, iat, exp: iat + lifetimeInSeconds},
    ]
      .map(part => Buffer.from(JSON.stringify(part)).toString('base64url'))
      .join('.')
    return `${text}.${this.signature(text).toString('base64url')}`
  }
  /** Nothing for a token that is not ours, was made for something else, or is too old. */
  read(token: unknown, use: string): {readonly [claim: string]: any} | undefined {
    const [head, payload, signature] = typeof token === 'string' ? token.split('.') : []
    if (
      !head ||
      !payload ||
      !signature ||
      !same(Buffer.from(signature, 'base64url'), this.signature(`${head}.${payload}`))
    )
      return undefined
    const claims = JSON.parse(Buffer.from(payload, 'base64url').toString())
    return claims.use === use && claims.exp > this.now() / 1000 ? claims : undefined
  }
}

const scrypt = (password: string, salt: string) => scryptSync(password.normalize(), salt, 32)
export function hashPassword(password: string) {
  const salt = random(12)
  return `${salt}.${scrypt(password, salt).toString('base64url')}`
}
export function isPassword(password: string, hash: string) {
  const [salt, expected] = hash.split('.') as [string, string]
  return same(scrypt(password, salt), Buffer.from(expected, 'base64url'))
}

const LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ234567'
/** 160 bits, in the alphabet that authenticator apps read. */
export const newCodeSecret = () => Array.from({length: 32}, () => LETTERS[randomInt(32)]).join('')
function bytesOf(secret: string) {
  const bits = Array.from(secret, letter => LETTERS.indexOf(letter).toString(2).padStart(5, '0')).join('')
  return Buffer.from(bits.match(/.{8}/g)!.map(byte => parseInt(byte, 2)))
}
/** The six digits that an authenticator app shows at that time. */
export function codeAt(secret: string, time: number) {
  const step = Buffer.alloc(8)
  step.writeBigUInt64BE(BigInt(Math.floor(time / 30_000)))
  const hash = createHmac('sha1', bytesOf(secret)).update(step).digest()
  return String((hash.readUInt32BE(hash.at(-1)! & 15) & 0x7fffffff) % 1_000_000).padStart(6, '0')
}
/** The neighbours count too: clocks differ and people type slowly. */
export const isCode = (secret: string, code: string, now: number) =>
  [-30_000, 0, 30_000].some(shift => codeAt(secret, now + shift) === code)
export const newBackupCodes = () => [...new Set(Array.from({length: 12}, () => randomInt(1_000_000)))].slice(0, 10)
