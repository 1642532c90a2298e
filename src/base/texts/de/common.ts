/*
 * Supplies the German for general buttons, errors and notices, which `de.ts` merges with the other
 * features.
 */
import type {Table} from '~/base/texts/strings'

/**
 * `{0}` is the same place as in the English text: a translation may move it within the sentence
 * but not renumber it.
 */
export const common: Table = {
  common_cancel: 'Abbrechen',
  common_error: 'Da ist etwas schiefgegangen',
  common_loading: 'Das Dorf erwacht …',
  common_ok: 'OK',
  common_today: 'Heute',
  common_try_again: 'Noch einmal',
  dialog_not_loaded: 'Diese Seite ist nicht angekommen. Lade neu und versuch es noch einmal.',
  error_disk_space_full: '{0} konnte nicht speichern: Auf diesem Gerät ist kein Platz mehr. Schaff etwas Platz und versuch es noch einmal.',
  error_too_many_requests_msg: 'Nicht so schnell! Warte einen Moment und versuch es noch einmal.',
  no_connection_headline: 'Kein Weg ins Dorf',
  reload_now: 'Neu laden',
  share_avatar_copied: 'Kopiert',
}
