import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {useRemoteConfigValue} from '@/config/remoteConfig';
import {t} from '@/i18n/i18n';
import {FilterPromotionType, PromotionType} from '@/shared/promotions/kinds';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Space} from '@/ui/tokens';

import {openOrderDiscountHelp} from '../create/openOrderDiscountHelp';
import {PromotionBenefit} from '../create/PromotionBenefit';
import {RoundPicture} from './RoundPicture';

type ItemProps = {icon?: ReactNode; title: string; description: string; onLearnMore?: () => void; testID?: string};

export const EmptyItem = ({icon, title, description, onLearnMore, testID}: ItemProps) => (
  <View style={styles.column} testID={testID}>
    {icon}
    <AppText fontSize="S16" fontWeight="Bold" textAlign="center">
      {title}
    </AppText>
    <AppText color={Gray[550]} textAlign="center">
      {description}
      {onLearnMore && (
        <AppText role="link" color={Orange[600]} onPress={onLearnMore}>
          {` ${t('minimumPurchasePromotion.emptyList.learnMore')}`}
        </AppText>
      )}
    </AppText>
  </View>
);

/** What the selected kind of promotion is good for, while there is none. */
export function EmptyPromotionList() {
  const kind = useAppSelector(({promotion}) => promotion.ui.type);
  const hasNone = useAppSelector(({promotion}) => promotion.minimumPurchasePromotions.numberOfEntities === 0);
  const {enabled} = useRemoteConfigValue('minimumPurchasePromotionBenefit');

  if (FilterPromotionType.includes(kind)) {
    return (
      <EmptyItem
        icon={<RoundPicture name="DiscountTag" size={120} />}
        title={t('promotion.emptyList.title')}
        description={t('promotion.emptyList.description')}
      />
    );
  }
  if (kind !== PromotionType.MINIMUM_PURCHASE_PROMOTION) {
    return (
      <EmptyItem
        icon={<RoundPicture name="Coupon" size={120} color={Gray[400]} ground={Gray[50]} />}
        title={t('promotionList.noPromotion')}
        description={t('promotionList.noPromotionDescription')}
        testID="promotionList_noPromotion"
      />
    );
  }
  if (enabled && hasNone) return <PromotionBenefit onLearnMore={openOrderDiscountHelp} />;
  return (
    <EmptyItem
      icon={<RoundPicture name="Receipt" size={120} />}
      title={t('minimumPurchasePromotion.emptyList.title')}
      description={t('minimumPurchasePromotion.emptyList.description')}
      onLearnMore={openOrderDiscountHelp}
    />
  );
}

const styles = StyleSheet.create({column: {alignItems: 'center', gap: Space.S8, padding: Space.S16}});
