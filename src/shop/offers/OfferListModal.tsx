/*
 * Lists the offers of one group as cards, and finds that group by the id of the dialog it was
 * opened as. If all the offers end at about the same time, one countdown below replaces the timers
 * on the cards. The list follows the store, and the dialog closes itself once no offers are left.
 */
import {useEffect, useEffectEvent} from 'react'
import {StyleSheet, View} from 'react-native'
import {MINUTE} from '~/base/durations'
import {useDispatch, useQuery} from '~/base/react'
import {strings} from '~/base/texts/strings'
import {offerGroups} from '~/shop/offers/groups'
import type {Offer} from '~/shop/offers/kind'
import {kindOf, offerKey} from '~/shop/offers/listing'
import {OfferCard} from '~/shop/offers/OfferCard'
import {PreviewEye} from '~/shop/offers/pictureMarks'
import {Countdown} from '~/shop/purchase/OfferDialog'
import {Shelf} from '~/shop/screen/cells'
import {useCloseDialog, useDialogData} from '~/ui/dialog/context'
import {Dialog} from '~/ui/dialog/Dialog'
import {useHasTwoColumns} from '~/ui/layout/window'

/** The first offer's end, where all others end within a minute of it. */
function sharedEnd(offers: readonly Offer[]) {
  // An offer without an end becomes NaN, and no comparison with NaN is true, so among several
  // offers it rules out a shared end. Ends 40 seconds apart are shared, ends exactly a minute
  // apart are not. A single offer shares its end with itself.
  const [first = NaN, ...others] = offers.map(({expireDate}) => Date.parse(expireDate ?? ''))
  return others.every(end => Math.abs(end - first) < MINUTE) ? offers[0]?.expireDate : undefined
}

/** The offers behind a button that stands for several. */
export function OfferListModal() {
  const dispatch = useDispatch()
  const {modalId} = useDialogData()
  // The id must be the listDialog of one of the groups; with any other, reading the group's offers
  // on the next line throws.
  const group = Object.values(offerGroups).find(({listDialog}) => listDialog === modalId)!
  const offers = useQuery(group.offers)
  const columns = useHasTwoColumns() ? 2 : 1
  const close = useCloseDialog()
  // Lets the effect call the current `close` without depending on it, so the effect runs again
  // only when the offers change.
  const onEmptied = useEffectEvent(() => close())
  useEffect(() => {
    if (!offers.length) onEmptied()
  }, [offers])

  const end = sharedEnd(offers)
  return (
    <Dialog title={strings[group.title]} maxWidth={760} positiveBtnText={strings.common_ok}>
      <Shelf columns={columns}>
        {offers.map(offer => {
          const preview = kindOf(offer).preview?.(offer)
          return (
            <View key={offerKey(offer)} style={styles.place}>
              <OfferCard offer={offer} hidesTimer={!!end} />
              <View style={styles.abovePicture}>{preview && <PreviewEye onPress={() => dispatch(preview)} />}</View>
            </View>
          )
        })}
      </Shelf>
      {end && <Countdown endDate={end} />}
    </Dialog>
  )
}

/**
 * `box-none` passes touches on to the card beneath, except where the preview eye lies.
 */
const styles = StyleSheet.create({
  place: {flexGrow: 1},
  abovePicture: {position: 'absolute', top: 0, left: 0, right: 0, aspectRatio: 724 / 350, pointerEvents: 'box-none'},
})
