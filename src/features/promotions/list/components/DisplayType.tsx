import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {PromotionType} from '@/shared/promotions/kinds';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';

const names = new Map<string, () => string>([
  [PromotionType.Offline, () => t('promotionList.storeFront')],
  [PromotionType.SMP, () => t('promotionList.smp')],
  [PromotionType.ROAMLY, () => t('promotionList.roamlyDelivery')],
  [PromotionType.CRM, () => t('promotionList.crm')],
]);

/** What kind of promotion it is. */
export const DisplayType = ({promotionType}: {promotionType?: string | null}) => (
  <View style={styles.row}>
    <Icon name="DiscountTag" width={14} height={14} color={Gray[400]} />
    <AppText fontSize="S12" color={Gray[550]} style={styles.text}>
      {names.get(promotionType ?? '')?.() ?? promotionType}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  text: {flexShrink: 1},
});
