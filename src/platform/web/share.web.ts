import type {PlatformServices} from '~/platform/services'

/** Reads a `data:` address at once: after a pause the browser would no longer count the tap. */
function pictureFile(address: string) {
  const [, type = '', content = ''] = /^data:([^;,]+);base64,(.*)$/s.exec(address) ?? []
  const bytes = Uint8Array.from(atob(content), character => character.charCodeAt(0))
  return new File([bytes], `brindlemoor.${type.split('/')[1]}`, {type})
}

function save(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}

/** A picture that cannot be shared, as in most desktop browsers, is saved. */
async function sharePicture(file: File, data: ShareData) {
  if (navigator.canShare?.({files: [file]})) {
    try {
      await navigator.share({...data, files: [file]})
      return true
    } catch (error) {
      if ((error as Error).name === 'AbortError') return false
    }
  }
  save(file)
  return true
}

export const shareSheet: PlatformServices['shareSheet'] = {
  async open({title = '', message = '', url}) {
    if (url?.startsWith('data:')) return sharePicture(pictureFile(url), {title, text: message})
    if (!navigator.share) return false
    return navigator.share({title, text: message, ...(url && {url})}).then(
      () => true,
      () => false,
    )
  },
}
