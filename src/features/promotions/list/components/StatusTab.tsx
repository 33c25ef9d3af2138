import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {PromotionStatus} from '@/shared/promotions/kinds';

import {Tab} from './Tab';

type Props = {
  status: PromotionStatus;
  hasUpcoming?: boolean;
  /** Also called for the tab that is selected already. */
  update: (status: PromotionStatus) => void;
};

const {Active, ComingSoon, Inactive} = PromotionStatus;

/** Chooses between promotions that run, that are to come and that are off. */
export function StatusTab({status, hasUpcoming = true, update}: Props) {
  const tab = (value: PromotionStatus, text: string) => (
    <Tab text={text} active={status === value} onPress={() => update(value)} testID={`promotionList_tab${value}`} />
  );
  return (
    <View style={styles.row}>
      {tab(Active, t('promotion.active'))}
      {hasUpcoming && tab(ComingSoon, t('promotion.comingSoon'))}
      {tab(Inactive, t('promotion.inactive'))}
    </View>
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row'}});
