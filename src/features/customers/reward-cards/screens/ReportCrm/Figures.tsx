/*
 * Draws the head of the reward report: two boxes side by side, one for the redeemed points and one
 * for their value in baht. The last heading belongs to the list of rewards, which the page renders
 * right below this component.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {GetCrmReportFieldsFragment} from '@/services/graphql/types.generated';
import {AppText} from '@/ui/AppText';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

const texts = 'report.crm';

/** The redeemed points and their value in baht. */
export function Figures({report}: {report: GetCrmReportFieldsFragment}) {
  // `|| 0` also catches the NaN of an unreadable value, so `Figure` gets a real number and shows
  // the no-data text for it.
  const points = Number(report.redeemedPoint) || 0;
  // `remainingPoint` is an amount in baht, in spite of its name.
  const baht = Number(report.remainingPoint) || 0;
  return (
    <View style={styles.figures}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t(`${texts}.reward`)}
      </AppText>
      <View style={styles.row}>
        <Figure
          amount={points}
          title={t(`${texts}.total_redeem_point`)}
          unit={t(points > 1 ? `${texts}.points` : `${texts}.point`)}
        />
        <Figure amount={baht} title={t(`${texts}.total_redeem_value`)} unit={t(`${texts}.baht`)} />
      </View>
      <AppText fontSize="S16" fontWeight="Bold" role="heading">
        {t(`${texts}.most_redeem`)}
      </AppText>
    </View>
  );
}

/**
 * The two limits differ on purpose of display: 0 gives the grey no-data text, 0.5 a grey number
 * with its unit, and 1 or more an orange number. The unit is therefore never seen with an amount
 * of 0.
 */
const Figure = ({title, amount, unit}: {title: string; amount: number; unit: string}) => (
  <View style={styles.figure}>
    <AppText color={Gray[550]} textAlign="center">
      {title}
    </AppText>
    <AppText color={amount < 1 ? Gray[400] : Orange[600]} fontSize="S18" fontWeight="Bold" textAlign="center">
      {amount > 0 ? `${formatNumber(amount, '0,0')} ${unit}` : t(`${texts}.no_data`)}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  figures: {gap: Space.S12, padding: Space.S16},
  row: {flexDirection: 'row', gap: Space.S12},
  figure: {
    flex: 1,
    justifyContent: 'space-between',
    gap: Space.S8,
    padding: Space.S12,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R12,
  },
});
