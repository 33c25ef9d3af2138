/*
 * Shows the terms of an order discount in a sheet, and below them what the shop may do with it.
 * `Actions` gives a note for a discount of the platform, nothing for one that the shop doesn't pay
 * in full, and otherwise two buttons. Both buttons close the sheet first, then check the
 * permission, then the limit on order discounts where it applies, and only then act.
 */
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {currentLocale, t} from '@/i18n/i18n';
import {PromotionStatus, SubsidySource} from '@/shared/promotions/kinds';
import {hasEnded} from '@/shared/promotions/minimumPurchase';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';

import {refuseAtOrderDiscountLimit} from '../create/limitAlert';
import {OrderDiscountSheet} from './OrderDiscountSheet';

type Props = {promotion: MinimumPurchasePromotion; onClose: () => void};

/** Shows the terms of an order discount, with buttons to edit it and to switch it on or off. */
export const MinimumPurchaseDetailSheet = ({promotion, onClose}: Props) => (
  <OrderDiscountSheet
    date={promotion.date}
    heading={t('minimumPurchasePromotion.promotionDetail')}
    isNoExpired={promotion.isNoExpired}
    isOn={promotion.status === PromotionStatus.Active}
    onClose={onClose}
    quota={promotion.quota}
    testID="promotion_orderDiscount"
    title={promotion.title?.[currentLocale()]}
  >
    <Actions promotion={promotion} onClose={onClose} />
  </OrderDiscountSheet>
);

function Actions({promotion, onClose}: Props) {
  const dispatch = useAppDispatch();
  const {Active, Inactive} = PromotionStatus;
  const isOn = promotion.status === Active;

  // A missing `isEditable` counts as the platform's, so the buttons stay away in doubt.
  const isFromPlatform = !promotion.isEditable;
  if (isFromPlatform) {
    return (
      <AppText color={Gray[500]} textAlign="center" style={styles.note}>
        {t('promotion.promo_roamly')}
      </AppText>
    );
  }
  // The shop can't change a discount if the platform pays a part of it.
  const isPaidByShop = promotion.subsidies?.some(
    ({source, amount}) => source === SubsidySource.RESTAURANT && amount === 100,
  );
  // Needs one entry in which the restaurant pays exactly 100. With a split of 60 and 40, or
  // without `subsidies`, there are no buttons.
  if (!isPaidByShop) return null;

  const edit = () => {
    // Closing comes first so that the sheet is gone on every path, also when the user is sent to
    // `noPermissionScreen` or refused.
    onClose();
    if (!checkPermission('PROMOTION_EDIT')) {
      navigate('noPermissionScreen');
      return;
    }
    // With a new end date, an ended discount becomes active again.
    const isRefused = hasEnded(promotion) && dispatch(refuseAtOrderDiscountLimit());
    // For a discount that hasn't ended, `&&` skips the dispatch, so `isRefused` is false and the
    // editor opens without a look at the limit.
    if (!isRefused) navigate('minimumPurchasePromotionEdit', {promotionDetail: promotion});
  };
  const toggleActive = () => {
    onClose();
    if (!checkPermission('PROMOTION_UPDATE_STATUS')) {
      navigate('noPermissionScreen');
      return;
    }
    // Only a switched-off discount that hasn't ended is held to the limit. Switching off must work
    // even at the limit, and an ended one doesn't run again just by its status.
    const isStarting = promotion.status === Inactive && !hasEnded(promotion);
    if (isStarting && dispatch(refuseAtOrderDiscountLimit())) return;
    // Nothing waits for the result here, as the sheet is already closed.
    void dispatch(actionsPromotion.updateMinimumPurchasePromotionStatus(promotion, isOn ? Inactive : Active));
  };
  return (
    <View style={styles.buttons}>
      <AppButton
        mode="flat"
        onPress={edit}
        style={styles.half}
        text={t('promotionInfo.edit')}
        testID="promotionDetail_editButton"
      />
      <AppButton
        mode="flat"
        onPress={toggleActive}
        style={styles.half}
        text={t(isOn ? 'promotion.set_inactive' : 'promotion.set_active')}
        testID="promotionDetail_inactiveButton"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  half: {flex: 1},
  note: {paddingTop: Space.S16, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Gray[100]},
  buttons: {flexDirection: 'row', gap: Space.S8, paddingTop: Space.S16},
});
