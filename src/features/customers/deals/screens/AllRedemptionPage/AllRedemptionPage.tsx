/*
 * Draws the redemption figures that it gets as a route parameter, without a request or a look at
 * the store. A summary row comes first, then a block for each deal with its revenue, its price and
 * what is deducted. The figures stay as they were when the page was opened.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {colors} from '@/base/constants/styles';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import type {DealStatisticFieldsFragment} from '@/services/graphql/types.generated';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {NoResults} from '../../components/NoResults';
import {deductionsOf, formatCouponCount} from '../../figures';

/**
 * The total and each single deal both have these two fields, so `formatSales` serves the summary
 * row as well as the deals.
 */
type Sales = Pick<DealStatisticFieldsFragment, 'numberOfCoupons' | 'revenue'>;
/**
 * The element type of the `coupons` list, which may itself be null. Despite the field's name, an
 * element holds the figures of a whole deal.
 */
type Deal = NonNullable<DealStatisticFieldsFragment['coupons']>[number];

const formatSales = ({numberOfCoupons, revenue}: Sales) =>
  `${formatCouponCount(numberOfCoupons)} | ฿${formatAmount(revenue)}`;

/** The sales of each deal from redeemed coupons, with the fees. */
const AllRedemptionPage: Screen<{redemption?: DealStatisticFieldsFragment | null} | undefined> = ({
  route: {params},
}) => {
  const redemption = params?.redemption;
  // Missing parameters, a null record, a null list and an empty list all end in `NoResults`. A
  // record with a total but no deals therefore shows no summary either.
  return (
    <CustomSafeAreaView style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        {redemption?.coupons?.length ? (
          <>
            <View style={styles.row}>
              <AppText fontSize="S16" fontWeight="Bold" role="heading">
                {t('deal.allRedemption.summary')}
              </AppText>
              <AppText color={colors.accent} fontSize="S16" fontWeight="Bold">
                {formatSales(redemption)}
              </AppText>
            </View>
            {redemption.coupons.map((deal, index) => (
              // Deals have no id here, and titles may repeat.
              <DealSales key={index} deal={deal} />
            ))}
          </>
        ) : (
          <NoResults />
        )}
      </ScrollView>
    </CustomSafeAreaView>
  );
};

/**
 * The minus sign is part of the text, before the currency sign, so `deductionsOf` has to give
 * positive amounts: 30 is shown as a deduction of 30. The label is the React key, so labels must
 * differ within a deal.
 */
const DealSales = ({deal}: {deal: Deal}) => (
  <>
    <View style={styles.rule} />
    <View style={styles.row}>
      <AppText fontWeight="Medium" numberOfLines={1} style={styles.title}>
        {deal.title}
      </AppText>
      <AppText style={styles.amount}>{formatSales(deal)}</AppText>
    </View>
    <Amount label={t('deal.allRedemption.totalSales')}>{`฿${formatAmount(deal.price)}`}</Amount>
    {deductionsOf(deal, 'deal.allRedemption').map(({label, amount}) => (
      <Amount key={label} label={label}>{`-฿${formatAmount(amount)}`}</Amount>
    ))}
  </>
);

/**
 * The label may shrink and has no line limit, so a long one wraps beside its amount instead of
 * being cut like a deal's title.
 */
const Amount = ({label, children}: {label: string; children: ReactNode}) => (
  <View style={styles.row}>
    <AppText color={Gray[550]} style={styles.title}>
      {label}
    </AppText>
    <AppText color={Gray[550]}>{children}</AppText>
  </View>
);

export default AllRedemptionPage;

/**
 * `DealSales` returns a fragment, so its rows are direct children of the page and get the `gap` of
 * `page` between them.
 */
const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S8, padding: Space.S16},
  row: {flexDirection: 'row', justifyContent: 'space-between', gap: Space.S12},
  title: {flexShrink: 1},
  amount: {flexShrink: 0},
  rule: {height: 1, marginVertical: Space.S4, backgroundColor: Gray[100]},
});
