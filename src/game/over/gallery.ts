/*
 * Builds the gallery's rows, each made of a screen or dialog, a label and the steps that bring it
 * up. The steps are listed in the order a player meets them: state and game first, then server
 * events, button presses, and a text or a pause that shows the screen has arrived. Most rows start
 * from the same won game and differ in what comes before or after it. Events such as the award
 * stand ahead of the presses that lead to the rewards.
 */
import {SCREEN_GAME, SCREEN_GAME_OVER_HONOR, SCREEN_GAME_OVER_REWARDS, SCREEN_INVENTORY} from '~/base/screenIds'
import {showModal, showRewardPreviewModal} from '~/base/modals'
import {game, kill, tell} from '~/gallery/gameSteps'
import {player, press, row, run, see, wait, world} from '~/gallery/steps'
import {MODAL_GAME_OVER_STATS, MODAL_WIN_REQUIREMENT_REACHED} from '~/game/over/dialogIds'
import {showXpDetails} from '~/game/over/operations'
import {GameModeCategory} from '~/play/records/gameModes'

/**
 * Sixteen roles in all: four named ones and twelve villagers.
 */
const roles = ['seer', 'doctor', 'werewolf', 'werewolf', ...Array<string>(12).fill('villager')]
/**
 * The course of the game is the same whatever the role; only the player's side differs. So 'seer'
 * ends in victory, while the defeat row passes 'werewolf' and adds a kill of its own.
 */
const villageWins = (role: string) => [game({role, roles, phase: 'day-voting', day: 2, dead: [4, 7]}), kill('WEREWOLF')]
/**
 * Ends by looking for the victory title, so the steps that rows add after it begin on the finished
 * game.
 */
const victory = [villageWins('seer'), see('common_victory')]
/** The rewards, their lines and the chat come in one after the other. */
const revealed = wait(2500)
/**
 * Brings its own list of categories, so the dialog does not depend on what the won game has really
 * unlocked.
 */
const unlocked = showModal(MODAL_WIN_REQUIREMENT_REACHED, {
  gameModes: [GameModeCategory.RANKED],
})

export const rows = [
  row(SCREEN_GAME, 'victory', victory),
  row(SCREEN_GAME, 'defeat', villageWins('werewolf'), kill(1), see('common_defeat')),
  row(SCREEN_GAME_OVER_HONOR, 'choosing', victory, press('game_over_continue')),
  row(
    SCREEN_GAME_OVER_REWARDS,
    'victory',
    victory,
    press('game_over_continue', 'honor_skip'),
    see('common_home'),
    revealed,
  ),
  row(
    SCREEN_GAME_OVER_REWARDS,
    'new level',
    victory,
    tell('game-finished-award', id => ({
      playerAward: {
        playerId: id(1),
        awardedTotalXp: 85,
        awardedLevels: 1,
        awardedXp: [{reason: 'GAME_RESULT_WIN_VILLAGE', xp: 85}],
        awardedInventoryRewards: [{reason: 'LEVEL_UP', type: 'LOOT_BOX', amount: 1}],
      },
    })),
    press('game_over_continue', 'honor_skip'),
    see('loot_box_reason_level_up'),
    revealed,
  ),
  row(
    SCREEN_GAME_OVER_REWARDS,
    "the day's limits",
    player({xpToday: 4990}),
    victory,
    press('game_over_continue', 'honor_skip'),
    see('warning_max_xp_limit_reached'),
    revealed,
  ),
  row(
    SCREEN_GAME_OVER_REWARDS,
    'ranked',
    victory,
    tell('game-finished-award', id => ({
      playerAward: {
        playerId: id(1),
        awardedTotalXp: 85,
        awardedXp: [{reason: 'GAME_RESULT_WIN_VILLAGE', xp: 85}],
        skillChange: 22,
        newSkill: 1218,
        rankedGold: 90,
        maxRoleCardsResetTime: '2099-05-01T12:00:00Z',
      },
    })),
    press('game_over_continue', 'honor_skip'),
    see('warning_max_role_cards_limit_reached'),
    revealed,
  ),
  row(
    SCREEN_INVENTORY,
    'tried on after a game',
    victory,
    press('game_over_continue', 'honor_skip'),
    see('common_home'),
    run(showRewardPreviewModal({type: 'AVATAR_ITEM', avatarItemId: 'xgrc'})),
    press('reward_try_on'),
  ),
  row(MODAL_GAME_OVER_STATS, 'victory', victory, run(showXpDetails()), revealed),
  row(
    MODAL_GAME_OVER_STATS,
    "the clan's quest comes nearer",
    world('/cards', {role: 'seer', abilities: ['clan-quest-time-increase-by-play-time-02'], equipped: true}),
    world('/clan', {}),
    world('/clanQuest', {tier: 1}),
    victory,
    run(showXpDetails()),
    revealed,
  ),
  row(MODAL_WIN_REQUIREMENT_REACHED, 'ranked', victory, run(unlocked)),
]
