/** The least that React can do to show votes as the game's board does: villagers with their names, a sign on who votes, and a hand with the count on who is voted for. */
import {useSyncExternalStore} from 'react'
import {createRoot} from 'react-dom/client'

type Votes = Readonly<Record<string, readonly string[]>>
/** The villagers' drawings, taken from the game's own board. */
declare const villagers: readonly string[]
const players = villagers.map((_, seat) => `player-${seat}`)
let votes: Votes = {}
const listeners = new Set<() => void>()
const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}
Object.assign(globalThis, {
  players,
  vote(next: Votes) {
    votes = next
    listeners.forEach(listener => listener())
  },
})

function Grid() {
  const shown = useSyncExternalStore(subscribe, () => votes)
  return players.map((name, seat) => {
    const target = shown[name]?.[0]
    const count = Object.values(shown).filter(([voted]) => voted === name).length
    return (
      <div key={name} className="seat" data-testid={`seat-${seat}`}>
        <img className="villager" src={villagers[seat]} alt="" />
        <span>{name}</span>
        {target && <div className="finger">{players.indexOf(target) + 1}</div>}
        {count > 0 && (
          <div className="votes">
            <img src="/pictures/vote_day.svg" alt="" />
            {count}
          </div>
        )}
      </div>
    )
  })
}
createRoot(document.getElementById('root')!).render(<Grid />)
