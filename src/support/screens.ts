/*
 * Maps the id of each support screen to a function that loads its module and resolves to the
 * component. Nothing is imported until such a function is called, and a later call finds the
 * module already loaded. The component is picked by its export name, so both must change together.
 */
import {
  SCREEN_GUARDIAN_TICKET_FORM,
  SCREEN_GUARDIAN_TICKETS_ALL_TICKETS,
  SCREEN_GUARDIAN_TICKETS_MAIN_MENU,
  SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET,
  SCREEN_SUPPORT,
} from '~/base/screenIds'

export const supportScreens = {
  [SCREEN_GUARDIAN_TICKETS_MAIN_MENU]: () =>
    import('~/support/tickets/screens/GuardianTicketsMainMenuScreen').then(file => file.GuardianTicketsMainMenuScreen),
  [SCREEN_GUARDIAN_TICKETS_ALL_TICKETS]: () =>
    import('~/support/tickets/screens/GuardianTicketsAllTicketsScreen').then(
      file => file.GuardianTicketsAllTicketsScreen,
    ),
  [SCREEN_GUARDIAN_TICKETS_SINGLE_TICKET]: () =>
    import('~/support/tickets/screens/GuardianTicketsSingleTicketScreen').then(
      file => file.GuardianTicketsSingleTicketScreen,
    ),
  [SCREEN_GUARDIAN_TICKET_FORM]: () =>
    import('~/support/tickets/screens/GuardianTicketFormScreen').then(file => file.GuardianTicketFormScreen),
  [SCREEN_SUPPORT]: () => import('~/support/mentor/SupportScreen').then(file => file.SupportScreen),
}
