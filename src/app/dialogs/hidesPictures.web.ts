/** Firefox, when it protects against fingerprinting, gives noise in place of what was drawn. */
export function hidesPictures() {
  if (!navigator.userAgent.includes('Firefox/')) return false
  const canvas = document.createElement('canvas')
  const context = canvas.getContext('2d')
  if (!context) return false
  canvas.width = canvas.height = 4
  context.fillStyle = '#336699'
  context.fillRect(0, 0, 4, 4)
  return context.getImageData(0, 0, 4, 4).data.some((value, at) => value !== [0x33, 0x66, 0x99, 0xff][at % 4])
}
