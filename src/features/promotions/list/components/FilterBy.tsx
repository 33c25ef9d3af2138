import {ScrollView, StyleSheet} from 'react-native';

import {useReportRevampEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale, t} from '@/i18n/i18n';
import {FilterPromotionType, PromotionType} from '@/shared/promotions/kinds';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

type Props = {currentType: PromotionType; onSelect: (type: PromotionType) => void};

/** Leads from the discounts on menu items to the promotions on the delivery service, where there are some. */
export function FilterBy({currentType, onSelect}: Props) {
  const isSmall = useReportRevampEnabled();
  const hasDeliveryPromotions = useAppSelector(({promotion}) => promotion.ui.promotionFilterVisible);
  const suffix = useRemoteConfigValue('promotionTabName')[currentLocale()] ?? '';
  const ownName = t('promotionType.roamlyPromotionType.smp') + suffix;
  if (!FilterPromotionType.includes(currentType)) return null;
  if (!hasDeliveryPromotions) {
    return currentType === PromotionType.SMP ? (
      <AppText fontSize="S16" fontWeight="Bold" style={styles.title}>
        {ownName}
      </AppText>
    ) : null;
  }
  return (
    <ScrollView role="tablist" horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
      {FilterPromotionType.map(type => {
        const isSelected = type === currentType;
        return (
          <TouchableOpacity
            key={type}
            accessibilityRole="tab"
            aria-selected={isSelected}
            hitSlop={{top: 10, bottom: 10}}
            onPress={() => onSelect(type)}
            style={[styles.chip, isSmall && styles.small, isSelected && styles.selected]}
            testID={`promotionList_filter_${type}`}
          >
            <AppText fontSize={isSmall ? 'S12' : 'S14'} color={isSelected ? Orange[600] : Gray[550]}>
              {type === PromotionType.SMP ? ownName : t('promotionType.roamlyPromotionType.roamlyPromotion')}
            </AppText>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  title: {flex: 1},
  chips: {gap: Space.S8},
  chip: {
    paddingHorizontal: Space.S16,
    paddingVertical: Space.S8,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R16,
  },
  small: {paddingHorizontal: Space.S8, paddingVertical: Space.S4},
  selected: {borderColor: Orange[600], backgroundColor: Orange[10]},
});
