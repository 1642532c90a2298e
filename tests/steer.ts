/** A request to the control interface of a world that listens: `steer(address, '/world/drop')`. */
export const steer = (address: string, path: string, body: object = {}) =>
  fetch(address + path, {method: 'POST', headers: {'Content-Type': 'application/json'}, body: JSON.stringify(body)})
