import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {dateLib, formatDate} from '@/i18n/dates';
import {currentLocale, t} from '@/i18n/i18n';
import {PromotionStatus, SubsidySource} from '@/shared/promotions/kinds';
import {hasEnded} from '@/shared/promotions/minimumPurchase';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {checkPermission} from '@/store/currentReaders';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';

import {getDayOfWeekInNumber} from '../../forms/orderDiscount/request';
import {refuseAtOrderDiscountLimit} from '../create/limitAlert';

type RowProps = {label: string; children: ReactNode; hasNotice?: boolean; testID?: string};

const Row = ({label, children, hasNotice, testID}: RowProps) => (
  <View style={styles.row}>
    <AppText color={Gray[550]} style={styles.half}>
      {label}
    </AppText>
    <View style={[styles.half, styles.value]}>
      {hasNotice && <Icon name="WarningCircleFilled" width={16} height={16} color={Red[600]} />}
      <AppText fontWeight="Medium" textAlign="right" style={styles.text} testID={testID}>
        {children}
      </AppText>
    </View>
  </View>
);

const weekdays = (names: string[]) =>
  getDayOfWeekInNumber(names)
    .map(day => dateLib().day(day).format('dd'))
    .join(', ');

/** The server may add seconds. */
const hours = (time: string) => time.slice(0, 5);

type Props = {promotion: MinimumPurchasePromotion; onClose: () => void};

/** The terms of an order discount, and what the shop can do with it. */
export function MinimumPurchaseDetailSheet({promotion, onClose}: Props) {
  const {date, quota, isNoExpired} = promotion;
  const isOver = hasEnded(promotion);
  const isRunning = promotion.status === PromotionStatus.Active && !isOver;
  const [firstPeriod] = date.timePeriods;
  const day = (time?: number | null) => formatDate(time, 'DD/MM/YY');
  const {maxQuota, usedQuota, maxDailyQuota, maxUserQuota} = quota ?? {};
  return (
    <ModalBottomSheet visible onDismiss={onClose} testID="promotion_orderDiscount">
      <TouchableOpacity onPress={onClose} style={styles.header} testID="promotion_closeButton">
        <AppText fontSize="S18" fontWeight="Bold" role="heading">
          {t('minimumPurchasePromotion.promotionDetail')}
        </AppText>
        <Icon name="Close" color={Gray[700]} />
      </TouchableOpacity>
      <ScrollView bounces={false}>
        <View style={[styles.title, !isRunning && styles.grey]}>
          <Icon name="Percentage" color={isRunning ? Orange[600] : Gray[500]} />
          <AppText
            fontWeight="Bold"
            color={isRunning ? Orange[600] : Gray[500]}
            style={styles.text}
            testID="promotionInfo_title"
          >
            {promotion.title?.[currentLocale()]}
          </AppText>
        </View>
        <Row label={t('minimumPurchasePromotion.confirmModal.duration')} hasNotice={isOver}>
          {day(date.startDate)} -{' '}
          {isNoExpired ? t('minimumPurchasePromotion.confirmModal.noExpired') : day(date.endDate)}
        </Row>
        {date.daysOfWeek.length > 0 && (
          <Row label={t('minimumPurchasePromotion.confirmModal.daysOfWeek')}>{weekdays(date.daysOfWeek)}</Row>
        )}
        {firstPeriod && (
          <Row label={t('minimumPurchasePromotion.confirmModal.timePeriods')}>
            {hours(firstPeriod.begin)} - {hours(firstPeriod.end)}
          </Row>
        )}
        {!isNoExpired && (
          <Row
            label={t(`minimumPurchasePromotion.confirmModal.${maxQuota ? 'limitQuota' : 'unlimitQuota'}`)}
            hasNotice={Boolean(maxQuota) && usedQuota === maxQuota}
            testID="promotionInfo_limitQuota"
          >
            {maxQuota ? `${usedQuota ?? 0}/${maxQuota}` : t('promotion.unlimit')}
          </Row>
        )}
        <Row label={t('minimumPurchasePromotion.confirmModal.limitDaily')} testID="promotionInfo_dailyQuota">
          {maxDailyQuota ? t('promotion.userQuotaLimit.dailyQuota', {value: maxDailyQuota}) : t('promotion.unlimit')}
        </Row>
        <Row label={t('minimumPurchasePromotion.confirmModal.limitUser')} testID="promotionInfo_limitUser">
          {maxUserQuota ? t('promotion.userQuotaLimit.userQuota', {value: maxUserQuota}) : t('promotion.unlimit')}
        </Row>
      </ScrollView>
      <Foot promotion={promotion} onClose={onClose} />
    </ModalBottomSheet>
  );
}

function Foot({promotion, onClose}: Props) {
  const dispatch = useAppDispatch();
  const {Active, Inactive} = PromotionStatus;
  const isOn = promotion.status === Active;

  if (!promotion.isEditable) {
    return (
      <AppText color={Gray[500]} textAlign="center" style={styles.note}>
        {t('promotion.promo_roamly')}
      </AppText>
    );
  }
  // What the platform shares the cost of stays as agreed.
  if (!promotion.subsidies?.some(({source, amount}) => source === SubsidySource.RESTAURANT && amount === 100))
    return null;

  const edit = () => {
    onClose();
    if (!checkPermission('PROMOTION_EDIT')) navigate('noPermissionScreen');
    else if (!hasEnded(promotion) || !dispatch(refuseAtOrderDiscountLimit())) {
      navigate('minimumPurchasePromotionEdit', {promotionDetail: promotion});
    }
  };
  const switchOver = () => {
    onClose();
    if (!checkPermission('PROMOTION_UPDATE_STATUS')) {
      navigate('noPermissionScreen');
      return;
    }
    const joinsOthers = promotion.status === Inactive && !hasEnded(promotion);
    if (joinsOthers && dispatch(refuseAtOrderDiscountLimit())) return;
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
        onPress={switchOver}
        style={styles.half}
        text={t(isOn ? 'promotion.set_inactive' : 'promotion.set_active')}
        testID="promotionDetail_inactiveButton"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', justifyContent: 'space-between', paddingVertical: Space.S16},
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Orange[10],
  },
  grey: {backgroundColor: Gray[50]},
  row: {flexDirection: 'row', gap: Space.S8, paddingVertical: Space.S8},
  half: {flex: 1},
  value: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: Space.S4},
  text: {flexShrink: 1},
  note: {paddingTop: Space.S16, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: Gray[100]},
  buttons: {flexDirection: 'row', gap: Space.S8, paddingTop: Space.S16},
});
