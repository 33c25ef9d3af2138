import {StyleSheet, View} from 'react-native';

import {BUSINESS_TYPE} from '@/base/constants/businesses';
import {useHighlightEntryPoint} from '@/config/flags';
import {useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {Space} from '@/ui/tokens';

import {AdsBanner} from './AdsBanner';
import {AdsIconBanner} from './AdsIconBanner';
import {CampaignBanner} from './CampaignBanner';
import {CampaignIconBanner} from './CampaignIconBanner';

/** The way to campaigns and advertisements, for restaurants. A flag chooses between two looks. */
export function HighlightedEntryPoint() {
  const isCloudKitchen = useAppSelector(state => state.businessType === BUSINESS_TYPE.CLOUD_KITCHEN);
  const isMart = useIsMart();
  const look = useHighlightEntryPoint();
  if (isCloudKitchen || isMart) return null;
  return (
    <View style={styles.row}>
      {look === 'ICON' ? <CampaignIconBanner /> : <CampaignBanner />}
      {look === 'ICON' ? <AdsIconBanner /> : <AdsBanner />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8},
});
