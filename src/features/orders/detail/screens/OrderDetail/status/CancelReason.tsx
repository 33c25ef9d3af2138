/*
 * Draws a card with up to two parts: the payment for a claimed order and the reason for a
 * cancellation. useClaimedBannerConfig decides whether the card is visible and supplies its texts
 * and the price, while the order's `claimed` switches the payment part on. That part also holds a
 * link, which looks up the order's complaint in the store and opens its page. The link is drawn on
 * its own terms, so the card can appear without it.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {isAppealable, selectComplains} from '@/features/orders/order/complainSelectors';
import {useOrderRestaurant} from '@/features/orders/order/useOrderRestaurant';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {RightArrow} from '@/ui/RightArrow';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Radius, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';
import {useClaimedBannerConfig} from './claimedBanner';

/** Says why the order was cancelled, and how much the platform has paid for the order, even if it is finished. */
export function CancelReason() {
  const {claimed} = useOpenOrder();
  const {visible, rejectText, title, description, price} = useClaimedBannerConfig();
  // Stays below the hooks, which must run on each render even if the card is hidden.
  if (!visible) return null;
  // The two parts don't depend on each other: a claimed order without a reason shows the payment
  // alone, and an unclaimed one shows the reason alone. Below a payment the reason gets another
  // grey, Gray[550] instead of Gray[700].
  return (
    <View style={styles.band}>
      <View style={styles.card}>
        {claimed && (
          <>
            <View style={styles.row}>
              <AppText fontWeight="Bold" fontSize="S16" style={styles.title}>
                {title}
              </AppText>
              <AppealComplainAction />
            </View>
            <AppText fontSize="S16">
              {`${description} `}
              <AppText fontSize="S16" fontWeight="Medium" color={Green[600]}>{`฿${formatAmount(price)}`}</AppText>
            </AppText>
          </>
        )}
        {rejectText !== '' && (
          <AppText fontSize="S16" color={claimed ? Gray[550] : Gray[700]} testID="cancelReason_reasonText">
            {t('order.reason') + rejectText}
          </AppText>
        )}
      </View>
    </View>
  );
}

/** Opens the complaint about the order. Hidden if there is none, or if the shop's complaints aren't loaded yet. */
function AppealComplainAction() {
  const {orderId} = useOpenOrder();
  const shop = useOrderRestaurant();
  // Complaints are selected by the shop's public ID, which is undefined while the restaurant is
  // unknown, and then matched by the order's ID. Searching inside the selector hands the component
  // one complaint instead of the list, so it needn't redraw for changes to the others.
  const complaint = useAppSelector(state =>
    selectComplains(state, shop?.businessInformation.publicId).find(({roamlyOrderId}) => roamlyOrderId === orderId),
  );
  if (!complaint) return null;
  // Created after the check above, so the complaint is known to exist here. Two of the parameters
  // tell the next page which screen and which button it was opened from.
  const openComplaint = () =>
    navigate('appealDetail', {
      roamlyOrderId: complaint.roamlyOrderId,
      sourceScreen: 'orderDetail',
      clickSource: 'seeMoreClaimButton',
      shopId: shop?.id,
    });
  // The link opens the same page in both cases; only its label depends on whether the complaint
  // can still be appealed.
  return (
    <TouchableOpacity onPress={openComplaint} hitSlop={12} style={styles.link}>
      <AppText fontWeight="Medium" fontSize="S16">
        {t(
          isAppealable(complaint)
            ? 'order.finishClaimedBanner.actionAppeal'
            : 'order.finishClaimedBanner.actionViewDetail',
        )}
      </AppText>
      <RightArrow />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  band: {padding: Space.S16, paddingBottom: 0, backgroundColor: Gray[25]},
  card: {gap: Space.S4, padding: Space.S12, borderRadius: Radius.R8, backgroundColor: Gray.white},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: Space.S8},
  title: {flex: 1},
  link: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
});
