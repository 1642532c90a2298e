/** Avatar items that are earned outside the game. The pictures of their dialogs are drawn from this too. */
const ids = (...list: string[]): ReadonlySet<string> => new Set(list)

/** A platform's set is eyes, shirt, front, back and badge. */
export const earnedItems = {
  youtubeItemIds: ids('myb3', 'nc6m', 'x6s2', 'tpwc', 'ye9w'),
  instagramItemIds: ids('vk5q', 'jixn', 'n135', 'wqax', 'm93s'),
  facebookItemIds: ids('bfaz', '68a4', 'jca3', 'epvz', 'gzfq'),
  redditItemIds: ids('kwv2', 'z3di', 't3ge', '2w1n', 'h0pd'),
  tiktokItemIds: ids('2qwp', 'duhg', 'ayzy', '8t1r', 'inc5'),
  blueskyItemIds: ids('m01b', 'e7mj', '5soz', 'p5hn', '88es'),
  instagramItem: 'yksj',
  mirefoldItemId: 'riui',
  hushmereItemId: 'ezqx',
  webItemIds: ids('zqmc'),
}
