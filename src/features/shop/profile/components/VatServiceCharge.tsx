/*
 * Shows up to three lines of text about the shop's bills, read from the settings of the current
 * restaurant. The VAT line is always there, the service charge needs its availability hook to
 * agree, and the rounding needs `posEnabled`.
 */
import {View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {roundingLabel} from '@/shared/finance/rounding';
import {useIsServiceChargeAvailable} from '@/shared/finance/useIsServiceChargeAvailable';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray} from '@/ui/tokens';

/**
 * Null, undefined and 0 are all falsy, so each gives the translated text for no charge instead of
 * "0 %".
 */
const formatRate = (percent?: number | null) =>
  percent ? `${formatNumber(percent, '0[.]00')} %` : t('my_restaurant.home.service_detail.vatService_no');

/** The VAT, service charge and rounding of the shop's bills. */
export function VatServiceCharge() {
  const business = useRestaurant();
  const isServiceChargeAvailable = useIsServiceChargeAvailable();
  // The empty object lets the destructuring work without a shop or its settings. Both rates are
  // then undefined.
  const {vat, serviceCharge, roundingType} = business?.restaurantSetting?.setting ?? {};
  return (
    <View>
      <AppText color={Gray[700]}>{t('my_restaurant.home.service_detail.vat', {value: formatRate(vat)})}</AppText>
      {isServiceChargeAvailable && (
        <AppText color={Gray[700]}>
          {t('my_restaurant.home.service_detail.service_fee', {value: formatRate(serviceCharge)})}
        </AppText>
      )}
      {business?.posEnabled && (
        <AppText color={Gray[700]}>
          {t('my_restaurant.home.service_detail.rounding', {value: roundingLabel(roundingType)})}
        </AppText>
      )}
    </View>
  );
}
