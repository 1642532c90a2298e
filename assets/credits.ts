/** Where drawings, instruments and type come from: the app's credits name every row. */
interface Credit {
  name: string
  authors: string
  /**
   * Free text, not an identifier: one row says `Free for personal and commercial use`, so code
   * can't compare it with a fixed set of licence codes.
   */
  licence: string
  url: string
}

/**
 * Rows keep the order written here. `readonly` stops other modules from adding or sorting rows at
 * compile time; one that wants another order has to copy the list first.
 */
export const credits: readonly Credit[] = [
  {
    name: 'Game-icons.net',
    authors: 'Lorc, Delapouite and contributors',
    licence: 'CC BY 3.0',
    url: 'https://game-icons.net',
  },
  {name: 'Fluent Emoji', authors: 'Microsoft', licence: 'MIT', url: 'https://github.com/microsoft/fluentui-emoji'},
  {name: 'Font Awesome Free', authors: 'Fonticons', licence: 'CC BY 4.0', url: 'https://fontawesome.com'},
  {name: 'Flag Icons', authors: 'Panayiotis Lipiridis', licence: 'MIT', url: 'https://github.com/lipis/flag-icons'},
  {
    name: 'Avataaars',
    authors: 'Pablo Stanley, adapted by DiceBear',
    licence: 'Free for personal and commercial use',
    url: 'https://avataaars.com',
  },
  {
    name: 'Fluid R3 GM, the sound font',
    authors: 'Frank Wen and contributors',
    licence: 'MIT',
    url: 'https://musescore.org',
  },
  {
    name: 'Lottie for the web',
    authors: 'Hernan Torrisi and contributors',
    licence: 'MIT',
    url: 'https://github.com/airbnb/lottie-web',
  },
  {
    name: 'Nunito',
    authors: 'The Nunito Project Authors',
    licence: 'SIL Open Font License 1.1',
    url: 'https://github.com/googlefonts/nunito',
  },
]
