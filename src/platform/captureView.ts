import {captureRef} from 'react-native-view-shot'

/** A picture of a view that is shown, as the address of a file. */
export async function captureView(view: unknown): Promise<string> {
  const path = await captureRef(view as number, {format: 'png'})
  // iOS gives a bare path.
  return path.startsWith('/') ? `file://${path}` : path
}
