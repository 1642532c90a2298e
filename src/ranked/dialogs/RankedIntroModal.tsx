/*
 * Introduces ranked games with a banner as the header, drawn flush and matched by the header's
 * banner style, above a title and a message joined from two texts.
 */
import {paragraphs} from '~/base/texts/formats'
import {strings} from '~/base/texts/strings'
import {RankedBanner} from '~/ranked/components/season'
import {useBannerStyle} from '~/ui/dialog/banner'
import {Dialog} from '~/ui/dialog/Dialog'

/** Its button comes with its data. */
export function RankedIntroModal() {
  const bannerStyle = useBannerStyle()
  return (
    <Dialog
      header={<RankedBanner isFlush />}
      headerStyle={bannerStyle}
      title={strings.ranked_games_title}
      msg={paragraphs(strings.ranked_games_info_info1, strings.ranked_games_player_info)}
      maxWidth={560}
    />
  )
}
