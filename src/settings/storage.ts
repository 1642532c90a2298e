/** The settings and the game languages as the device keeps them. */
import {isPlain, type PlainObject} from '~/base/record'
import {stored} from '~/base/storage'
import {Settings, withoutRegion} from '~/settings/records/settings'

const record = stored<PlainObject>('settings', value => (isPlain(value) ? value : undefined))
const language = (key: string) => stored<string>(key, value => (typeof value === 'string' ? value : undefined))

/** By kind of game: where its language lies, and the older place inside the settings. */
const languages = {
  /** Not the language of the app, whatever the key says. */
  gameLanguage: {place: language('settings-app-language'), older: 'gameLanguage'},
  advancedLanguage: {place: language('settings-advanced-language'), older: 'advancedGamesLanguage'},
  crazyLanguage: {place: language('settings-crazy-language'), older: 'crazyFunGamesLanguage'},
  customLanguage: {place: language('settings-custom-language'), older: 'customGamesLanguage'},
  rankedLanguage: {place: language('settings-ranked-language'), older: 'rankedGameLanguage'},
} as const
export type GameLanguage = keyof typeof languages
export type GameLanguages = {readonly [Kind in GameLanguage]?: string | undefined}
const kinds = Object.keys(languages) as GameLanguage[]

interface Loaded extends GameLanguages {
  readonly settings: Settings
  /** False when the device did not let us read: these settings are defaults for now, and are not stored. */
  readonly readable: boolean
}

/** The settings as they were before the first change that is not stored yet. */
let unsaved: Settings | undefined
const merged = (old: PlainObject, before: PlainObject, after: PlainObject) =>
  new Settings({
    ...old,
    ...Object.fromEntries(
      Object.keys(Settings.fields)
        .filter(name => after[name] !== before[name])
        .map(name => [name, after[name]]),
    ),
  }).toObject()

/** On a new device the game languages stay open: they follow the language of the app. */
export async function loadStoredSettings(): Promise<Loaded> {
  const found = await record.read()
  if (found.state !== 'found') return {settings: Settings.createDefault(), readable: found.state === 'nothing'}
  const settings = Settings.fromObject(found.value)
  const chosen = await Promise.all(
    kinds.map(async kind => {
      const {place, older} = languages[kind]
      return [kind, (await place.get()) || settings[older] || withoutRegion(settings.appLanguage)] as const
    }),
  )
  return {settings, readable: true, ...Object.fromEntries(chosen)}
}

/**
 * Stores what differs from `before`, so that defaults shown after a failed read, or an older tab of the browser,
 * change nothing but what the player has changed. What could not be stored is stored with the next change.
 */
export async function storeSettings(settings: Settings, before?: Settings) {
  const from = before && (unsaved ??= before)
  const saved = await record.update(old =>
    old && from ? merged(old, from.toObject(), settings.toObject()) : settings.toObject(),
  )
  if (!saved) unsaved ??= from
  else if (unsaved === from) unsaved = undefined
  return saved
}
export const storeGameLanguage = (kind: GameLanguage, code: string) => languages[kind].place.set(code)
/** Keeps what is there: a language that could not be read is only guessed at. */
export async function keepGameLanguages(chosen: GameLanguages) {
  await Promise.all(kinds.map(kind => chosen[kind] && languages[kind].place.update(old => old || chosen[kind]!)))
}
