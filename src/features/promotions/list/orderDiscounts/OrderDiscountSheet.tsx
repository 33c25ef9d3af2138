/*
 * Renders the terms of one order discount as rows of a label and a value inside a bottom sheet,
 * with the caller's buttons below the scrolling part. The sheet keeps no state: each render works
 * out from the props whether the discount is over and whether it is running, and this picks the
 * colours and the warning icon. The small formatters above the component turn stored dates,
 * weekday names and times into short texts. The header row and a dismissal of the sheet both end
 * in `onClose`, so the caller has to change `visible` or stop rendering the sheet.
 */
import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {dateLib, formatDate} from '@/i18n/dates';
import {t} from '@/i18n/i18n';
import {hasEnded} from '@/shared/promotions/minimumPurchase';
import type {MinimumPurchasePromotion} from '@/shared/promotions/state/promotion';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Radius, Red, Space} from '@/ui/tokens';

import {getDayOfWeekInNumber} from '../../forms/orderDiscount/request';

/**
 * Prefix of the translation keys for the row labels and for the text that replaces a missing end
 * date.
 */
const textKey = 'minimumPurchasePromotion.confirmModal';

/**
 * `hasWarning` puts a red icon in front of the value. `testID` goes to the value's text, not to
 * the whole row, so tests can read the value from it.
 */
type RowProps = {label: string; value: string; hasWarning?: boolean; testID?: string};

/**
 * Both halves have `flex: 1`, so labels and values line up in two equal columns across all rows.
 */
const Row = ({label, value, hasWarning, testID}: RowProps) => (
  <View style={styles.row}>
    <AppText color={Gray[550]} style={styles.half}>
      {label}
    </AppText>
    <View style={[styles.half, styles.value]}>
      {hasWarning && <Icon name="WarningCircleFilled" width={16} height={16} color={Red[600]} />}
      <AppText fontWeight="Medium" textAlign="right" style={styles.text} testID={testID}>
        {value}
      </AppText>
    </View>
  </View>
);

/**
 * Day, month and two-digit year, so 5 March 2024 becomes "05/03/24".
 */
const formatDay = (time?: number | null) => formatDate(time, 'DD/MM/YY');

/**
 * The names are first turned into weekday numbers, because `day()` needs a number, with 0 for
 * Sunday. It moves today's date to that weekday, and only the short weekday name of the result is
 * used, so the date itself doesn't matter. The order is the one that `getDayOfWeekInNumber`
 * returns.
 */
const formatWeekdays = (names: string[]) =>
  getDayOfWeekInNumber(names)
    .map(weekday => dateLib().day(weekday).format('dd'))
    .join(', ');

/**
 * Keeps the first five characters, so "09:30:00" becomes "09:30". This relies on hours with two
 * digits: "9:30:00" would become "9:30:".
 */
const withoutSeconds = (time: string) => time.slice(0, 5);

/**
 * The terms come straight from the promotion's own type, so a change of `date`, `quota` or
 * `isNoExpired` there reaches this sheet at compile time.
 */
type Props = Pick<MinimumPurchasePromotion, 'date' | 'quota' | 'isNoExpired'> & {
  heading: string;
  title?: string | null;
  isOn?: boolean;
  visible?: boolean;
  onClose: () => void;
  testID: string;
  /** The buttons at the bottom. */
  children: ReactNode;
};

/** Shows all terms of an order discount. */
export function OrderDiscountSheet({
  heading,
  title,
  date,
  quota,
  isNoExpired,
  isOn = true,
  visible = true,
  onClose,
  testID,
  children,
}: Props) {
  // `isNoExpired` is passed along with the dates, as the end date alone doesn't tell whether the
  // discount has an end.
  const isOver = hasEnded({date, isNoExpired});
  // `isOn` is true by default, so a caller that leaves it out gets the running colours until the
  // discount is over.
  const isRunning = isOn && !isOver;
  const color = isRunning ? Orange[600] : Gray[500];
  // Only the first period is shown. With an empty list `firstPeriod` is undefined and the row is
  // left out.
  const [firstPeriod] = date.timePeriods;
  // Without a quota all four values are undefined, and the limits below read as unlimited. A limit
  // of 0 reads the same way, because the rows test for truthiness. With a `maxQuota` of 50 and no
  // `usedQuota` the total shows "0/50", and the warning appears once the used number equals 50.
  const {maxQuota, usedQuota, maxDailyQuota, maxUserQuota} = quota ?? {};
  const unlimited = t('promotion.unlimit');
  return (
    <ModalBottomSheet scrollsInside onDismiss={onClose} testID={testID} visible={visible}>
      <TouchableOpacity onPress={onClose} style={styles.header} testID="promotion_closeButton">
        <AppText fontSize="S18" fontWeight="Bold" role="heading" style={styles.text}>
          {heading}
        </AppText>
        <Icon name="Close" color={Gray[700]} />
      </TouchableOpacity>
      <ScrollView bounces={false}>
        <View style={[styles.title, !isRunning && styles.grey]}>
          <Icon name="Percentage" color={color} />
          <AppText color={color} fontWeight="Bold" style={styles.text} testID="promotionInfo_title">
            {title}
          </AppText>
        </View>
        <Row
          hasWarning={isOver}
          label={t(`${textKey}.duration`)}
          value={`${formatDay(date.startDate)} - ${isNoExpired ? t(`${textKey}.noExpired`) : formatDay(date.endDate)}`}
        />
        {date.daysOfWeek.length > 0 && (
          <Row label={t(`${textKey}.daysOfWeek`)} value={formatWeekdays(date.daysOfWeek)} />
        )}
        {firstPeriod && (
          <Row
            label={t(`${textKey}.timePeriods`)}
            value={`${withoutSeconds(firstPeriod.begin)} - ${withoutSeconds(firstPeriod.end)}`}
          />
        )}
        {/* A discount without an end has no total limit. */}
        {!isNoExpired && (
          <Row
            hasWarning={Boolean(maxQuota) && usedQuota === maxQuota}
            label={t(maxQuota ? `${textKey}.limitQuota` : `${textKey}.unlimitQuota`)}
            testID="promotionInfo_limitQuota"
            value={maxQuota ? `${usedQuota ?? 0}/${maxQuota}` : unlimited}
          />
        )}
        <Row
          label={t(`${textKey}.limitDaily`)}
          testID="promotionInfo_dailyQuota"
          value={maxDailyQuota ? t('promotion.userQuotaLimit.dailyQuota', {value: maxDailyQuota}) : unlimited}
        />
        <Row
          label={t(`${textKey}.limitUser`)}
          testID="promotionInfo_limitUser"
          value={maxUserQuota ? t('promotion.userQuotaLimit.userQuota', {value: maxUserQuota}) : unlimited}
        />
      </ScrollView>
      {children}
    </ModalBottomSheet>
  );
}

/**
 * `grey` comes after `title` in the style array, so its background replaces the orange one. `text`
 * may shrink, which lets a long text wrap instead of pushing the icon beside it out of the row.
 */
const styles = StyleSheet.create({
  header: {flexDirection: 'row', justifyContent: 'space-between', gap: Space.S8, paddingVertical: Space.S16},
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    padding: Space.S12,
    borderRadius: Radius.R8,
    backgroundColor: Orange[10],
  },
  grey: {backgroundColor: Gray[50]},
  row: {flexDirection: 'row', gap: Space.S8, paddingVertical: Space.S8},
  half: {flex: 1},
  value: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: Space.S4},
  text: {flexShrink: 1},
});
