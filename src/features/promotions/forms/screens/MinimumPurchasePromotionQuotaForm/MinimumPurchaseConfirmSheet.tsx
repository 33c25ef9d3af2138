import {ScrollView, StyleSheet, View} from 'react-native';

import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {chosenDays, chosenHours, getPromotionTitle} from '../../orderDiscount/request';

const texts = 'minimumPurchasePromotion.confirmModal';

const Row = ({label, value}: {label: string; value: string}) => (
  <View style={styles.row}>
    <AppText color={Gray[550]} style={styles.half}>
      {label}
    </AppText>
    <AppText fontWeight="Medium" style={styles.half} textAlign="right">
      {value}
    </AppText>
  </View>
);

type Props = {visible: boolean; onClose: () => void; callback: () => void};

/** All that the new discount will do, before it is made. */
export function MinimumPurchaseConfirmSheet({visible, onClose, callback}: Props) {
  const page = useAppSelector(({ui}) => ui.minimumPurchasePromotionPage);
  const quotas = useAppSelector(({ui}) => ui.enablePromotionManagePage);
  const staysActive = page.noExpired.value;
  const day = (time?: number) => formatDate(time, 'DD/MM/YY');
  const days = chosenDays(page).map(weekday => dateLib().day(weekday).format('dd'));
  const [hours] = chosenHours(page);
  const unlimited = t('promotion.unlimit');
  return (
    <ModalBottomSheet onDismiss={onClose} testID="orderDiscount_summary" visible={visible}>
      <TouchableOpacity onPress={onClose} style={styles.header} testID="orderDiscount_closeSummary">
        <AppText fontSize="S18" fontWeight="Bold" role="heading" style={styles.text}>
          {t(`${texts}.title`)}
        </AppText>
        <Icon name="Close" color={Gray[700]} />
      </TouchableOpacity>
      <ScrollView bounces={false}>
        <View style={styles.title}>
          <Icon name="Percentage" color={Orange[600]} />
          <AppText color={Orange[600]} fontWeight="Bold" style={styles.text}>
            {getPromotionTitle(page)}
          </AppText>
        </View>
        <Row
          label={t(`${texts}.duration`)}
          value={`${day(page.startDate.value)} - ${staysActive ? t(`${texts}.noExpired`) : day(page.endDate.value)}`}
        />
        {days.length > 0 && <Row label={t(`${texts}.daysOfWeek`)} value={days.join(', ')} />}
        {hours && (
          <Row label={t(`${texts}.timePeriods`)} value={`${hours.begin.slice(0, 5)} - ${hours.end.slice(0, 5)}`} />
        )}
        {!staysActive && (
          <Row
            label={t(quotas.limitPromotion ? `${texts}.limitQuota` : `${texts}.unlimitQuota`)}
            value={quotas.limitPromotion ? `0/${Number(quotas.amountPromotion)}` : unlimited}
          />
        )}
        <Row
          label={t(`${texts}.limitDaily`)}
          value={
            quotas.limitPerDay
              ? t('promotion.userQuotaLimit.dailyQuota', {value: Number(quotas.amountPerDay)})
              : unlimited
          }
        />
        <Row
          label={t(`${texts}.limitUser`)}
          value={
            quotas.limitPerUser
              ? t('promotion.userQuotaLimit.userQuota', {value: Number(quotas.amountPerUser)})
              : unlimited
          }
        />
      </ScrollView>
      <AppButton
        onPress={() => {
          onClose();
          callback();
        }}
        testID="orderDiscount_confirm"
        text={t('minimumPurchasePromotion.confirmAndSave')}
      />
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', justifyContent: 'space-between', gap: Space.S8, paddingVertical: Space.S16},
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Orange[10],
  },
  row: {flexDirection: 'row', gap: Space.S8, paddingVertical: Space.S8},
  half: {flex: 1},
  text: {flexShrink: 1},
});
