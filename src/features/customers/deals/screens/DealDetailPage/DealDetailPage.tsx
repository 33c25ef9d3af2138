/*
 * Lists the deals behind the purchased, canceled and expired counts, which arrive as a route
 * parameter. Groups without deals are dropped first, and the page then draws a heading with the
 * group's count and a row for each deal. `NoResults` appears when no group is left.
 */
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';

import {NoResults} from '../../components/NoResults';
import {formatCouponCount} from '../../figures';
import type {DealStatistic} from '../../state/deal';

/**
 * The order here is the order on the page. A missing group or list gives undefined and an empty
 * list gives 0, and both drop the section: with two deals in `paid`, an empty list in `cancel` and
 * null in `expire`, just the purchased section stays. The filter doesn't narrow the type, so the
 * page still needs `?.` on `group`.
 */
const getSections = ({paid, cancel, expire}: DealStatistic) =>
  [
    {text: t('deal.dealDetail.section.purchased'), group: paid},
    {text: t('deal.dealDetail.section.canceled'), group: cancel},
    {text: t('deal.dealDetail.section.expired'), group: expire},
  ].filter(({group}) => group?.coupons?.length);

/** For all deals: how many of their coupons are purchased, canceled and expired. */
const DealDetailPage: Screen<{dealStatistic?: DealStatistic} | undefined> = ({route: {params}}) => {
  // Without parameters, the empty object makes all three groups undefined, so no section passes
  // the filter.
  const visibleSections = getSections(params?.dealStatistic ?? {});
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        {visibleSections.length === 0 && <NoResults />}
        {visibleSections.map(({text, group}) => (
          <View key={text} style={styles.section}>
            <View style={styles.row}>
              <AppText fontSize="S16" fontWeight="Bold" role="heading">
                {text}
              </AppText>
              <AppText fontSize="S16" fontWeight="Bold">
                {formatCouponCount(group?.numberOfCoupons)}
              </AppText>
            </View>
            {group?.coupons?.map(({title, numberOfCoupons}, index) => (
              // Deals have no id here, and titles may repeat.
              <View key={index} style={styles.row}>
                <AppText color={Gray[550]} numberOfLines={1} style={styles.title}>
                  {title}
                </AppText>
                <AppText color={Gray[550]}>{formatCouponCount(numberOfCoupons)}</AppText>
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
    </CustomSafeAreaView>
  );
};

export default DealDetailPage;

/**
 * The thick bottom border of `section` is the band that separates the groups.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: Column.Form,
  section: {gap: Space.S8, padding: Space.S16, borderBottomWidth: 8, borderBottomColor: Gray[25]},
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: Space.S12},
  title: {flexShrink: 1},
});
