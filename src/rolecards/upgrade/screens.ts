/*
 * Maps the ids of the two upgrade screens to loaders that import each screen's module when the
 * loader is called.
 */
import {SCREEN_ROLE_CARDS_ABILITY_UPGRADE, SCREEN_ROLE_CARDS_UPGRADE} from '~/base/screenIds'

export const cardUpgradeScreens = {
  [SCREEN_ROLE_CARDS_UPGRADE]: () =>
    import('~/rolecards/upgrade/UpgradeRoleCardScreen').then(file => file.UpgradeRoleCardScreen),
  [SCREEN_ROLE_CARDS_ABILITY_UPGRADE]: () =>
    import('~/rolecards/upgrade/UpgradeRoleCardAbilityScreen').then(file => file.UpgradeRoleCardAbilityScreen),
}
