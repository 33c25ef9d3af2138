/*
 * Loads the shop's complaints into the store and, if there are some, shows a button that leads to
 * them. The outer component loads and decides; the inner one is mounted only with a shop and at
 * least one complaint, so it can take both for granted. The number of appealable complaints then
 * drives the badge, the colours and the tracking.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {useLoad} from '@/base/useLoad';
import {selectAppealableComplaintCount, selectComplains} from '@/features/orders/order/complainSelectors';
import {t} from '@/i18n/i18n';
import type {Business} from '@/store/business';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';
import {useVisitKey} from '@/ui/useVisitKey';
import {trackAppealOrderHistoryImpress, trackAppealOrderHistoryPress} from '../../complainTracking';
import {actionsAppeals} from '../../operations/appeals';

function ButtonWithBadge({shop}: {shop: Business}) {
  const count = useAppSelector(state => selectAppealableComplaintCount(state, shop.businessInformation.publicId));
  // Tracks once on mount and again when the count changes, not on each render. React takes the
  // returned value as the cleanup, so the tracking function must return nothing or a function.
  useEffect(() => trackAppealOrderHistoryImpress(count), [count]);

  const open = () => {
    trackAppealOrderHistoryPress();
    navigate('appealComplains', {shopId: shop.id});
  };
  // With a count of 0 the button still shows, but gray and without a badge, since complaints can
  // exist that offer no appeal.
  const isUrgent = count > 0;
  return (
    <TouchableOpacity
      hitSlop={4}
      onPress={open}
      style={[styles.button, isUrgent && styles.urgent]}
      testID="orderHistory_complaints"
    >
      <AppText fontWeight={isUrgent ? 'Medium' : 'Regular'} color={isUrgent ? undefined : Gray[550]}>
        {t('order_history.complaint.text')}
      </AppText>
      {isUrgent && (
        <View style={styles.badge}>
          <AppText fontSize="S12" color={Gray.white}>
            {count}
          </AppText>
        </View>
      )}
    </TouchableOpacity>
  );
}

/** Opens the complaints about the shop's orders. A badge counts those against which the shop can still appeal. */
export function ComplaintButton() {
  const dispatch = useAppDispatch();
  const shop = useRestaurant();
  const publicId = shop?.businessInformation.publicId;
  // The visit key is a dependency so that a new visit loads the complaints again for the same
  // shop. Without a public ID, nothing is requested.
  useLoad(async () => {
    if (publicId) await dispatch(actionsAppeals.getComplains(publicId, false));
  }, [publicId, useVisitKey()]);
  // Selects a boolean rather than the list, so a changed list causes a new render here only if it
  // becomes empty or stops being so.
  const hasComplaints = useAppSelector(state => selectComplains(state, publicId).length > 0);
  return shop && hasComplaints ? <ButtonWithBadge shop={shop} /> : null;
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S4,
    minHeight: 36,
    paddingHorizontal: Space.S12,
    borderWidth: 1,
    borderColor: Gray[150],
    borderRadius: Radius.R16,
  },
  urgent: {borderColor: Orange[100], backgroundColor: Orange[100]},
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 20,
    height: 20,
    paddingHorizontal: Space.S4,
    borderRadius: 10,
    backgroundColor: Red[600],
  },
});
