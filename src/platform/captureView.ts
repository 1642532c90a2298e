/** A picture of a view that is shown, as an address. React Native has no such service of its own, and this build brings none. */
export async function captureView(_view: unknown): Promise<string> {
  throw new Error('Views cannot be captured on this device')
}
