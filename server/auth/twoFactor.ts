/** Two-step sign-in: codes from an authenticator app, and backup codes for the day without a phone. */
import {isCode, newBackupCodes, newCodeSecret} from './secrets.ts'

const BACKUP_CODE_LASTS_MS = 120_000

export class TwoFactor {
  readonly secret = newCodeSecret()
  /** Off until a first code has proved that the app knows the secret. */
  on = false
  /** Each with the time when it was used. */
  private backupCodes = new Map<number, number | undefined>()

  start(code: string, now: number) {
    if (!isCode(this.secret, code, now)) return undefined
    this.on = true
    return this.replaceBackupCodes()
  }
  replaceBackupCodes() {
    this.backupCodes = new Map(newBackupCodes().map(code => [code, undefined]))
    return [...this.backupCodes.keys()]
  }
  /** One change may need its code for several requests in a row, so a backup code stays good for a moment. */
  accepts(code: string, now: number) {
    if (isCode(this.secret, code, now)) return true
    const backup = Number(code)
    const usedAt = this.backupCodes.get(backup)
    if (
      !/^\d{6}$/.test(code) ||
      !this.backupCodes.has(backup) ||
      (usedAt !== undefined && now - usedAt > BACKUP_CODE_LASTS_MS)
    )
      return false
    this.backupCodes.set(backup, usedAt ?? now)
    return true
  }
}
