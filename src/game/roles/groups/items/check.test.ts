import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {items} from '~/game/roles/groups/items/states'

// Random play seldom gets as far as a sword, so its games must not change with every new role.
checkRoles(items, {
  forger: {companions: ['doctor', 'seer']},
  // Time that is turned back unplays a card.
  fortuneTeller: {companions: ['time-traveler', 'wolf-time-traveler', 'medium']},
})
