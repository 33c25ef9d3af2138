/*
 * Shows the kinds of sales report as cards. Both lead to the same `saleReport` screen and differ
 * only in the `url` they pass along. Nothing is loaded here: the addresses and the restaurant come
 * from the store, and the cards follow when these change.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {RightArrow} from '@/ui/RightArrow';
import {ScrollView} from '@/ui/ScrollView';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Column, Frame, Gray, Space} from '@/ui/tokens';

import {DeliveryReport, PosReport} from './pictures';

/** Lets staff choose a sales report: of the point-of-sale system, or of the orders through the platform. */
export default function SelectReportType() {
  // Must be exactly true. While no restaurant is loaded, the card of the point-of-sale system is
  // missing and appears later if it applies.
  const hasPos = useRestaurant()?.posEnabled === true;
  // May be missing before the config is loaded. The cards still work then, but pass an undefined
  // `url`.
  const config = useAppSelector(state => state.config.value?.omxConfig);
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <AppText fontSize="S16" textAlign="center">
          {t('selectReportType.selectReport')}
        </AppText>
        {hasPos && (
          <ReportType
            description={t('selectReportType.posTypeDescription')}
            image={<PosReport />}
            onPress={() => navigate('saleReport', {url: config?.posSaleReportUrl})}
            testID="selectReportType_pos"
            title={t('selectReportType.posTypeTitle')}
          />
        )}
        <ReportType
          description={t('selectReportType.omxTypeDescription')}
          image={<DeliveryReport />}
          onPress={() => navigate('saleReport', {url: config?.omxSaleReportUrl})}
          testID="selectReportType_omx"
          title={t('selectReportType.omxTypeTitle')}
        />
      </ScrollView>
    </CustomSafeAreaView>
  );
}

/**
 * The card knows nothing about reports or addresses. The caller gives it the finished texts and
 * the navigation.
 */
type Props = {
  title: string;
  description: string;
  image: ReactNode;
  onPress: () => void;
  testID: string;
};

/**
 * The whole card can be pressed, not just the arrow, so `testID` sits on the outer element.
 */
const ReportType = ({title, description, image, onPress, testID}: Props) => (
  <TouchableOpacity onPress={onPress} style={styles.card} testID={testID}>
    {image}
    <View style={styles.texts}>
      <View style={styles.title}>
        <AppText fontSize="S16" fontWeight="Bold" style={styles.name}>
          {title}
        </AppText>
        <RightArrow />
      </View>
      <AppText color={Gray[550]}>{description}</AppText>
    </View>
  </TouchableOpacity>
);

/**
 * `Column.Form` and `Frame` are spread first, so that the values after them win, such as the
 * padding. `name` may shrink, which lets a long title wrap instead of pushing the arrow out of the
 * card.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S16, padding: Space.S16},
  card: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S16,
    padding: Space.S16,
    backgroundColor: Gray.white,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.12)',
  },
  texts: {flex: 1, gap: Space.S4},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  name: {flexShrink: 1},
});
