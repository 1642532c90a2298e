import {checkRoles} from '../../../../../tests/simulation/roles/check'
import {voteChangers} from '~/game/roles/groups/voteChangers/states'

const separateStorms = 'only offered while the combined storm is switched off'

checkRoles(voteChangers, {
  assassin: {settings: {assassinsConvention: true}},
  stormWolf: {
    unreachable: {
      'storm-wolf-shuffle-players': separateStorms,
      'storm-wolf-hide-votes': separateStorms,
      'storm-wolf-clear-chat': separateStorms,
    },
  },
})
