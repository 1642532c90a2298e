/** What `device.open` accepts, whoever wrote the address: other schemes could run a script or start a program. */
export const isOpenable = (address: string) => /^(https?|mailto):/i.test(address)
