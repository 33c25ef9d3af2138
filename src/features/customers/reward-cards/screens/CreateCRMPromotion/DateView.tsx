/*
 * Shows two day boxes for the start and end of a reward's period. It keeps no state: a picked day
 * goes to the parent and comes back as a prop. Each box also gets the other's day as its limit, so
 * with a start on 10 May, the end box has 10 May as `firstDay`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {Locale} from '@/i18n/locale';
import {DayBox} from '@/shared/promotions/DayBox';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';

type Props = {
  /**
   * While a date is undefined, its box shows the placeholder and the other box gets no limit.
   */
  startDate?: Date;
  endDate?: Date;
  onStartDatePicked: (date: Date) => void;
  onEndDatePicked: (date: Date) => void;
};

const texts = 'createPromotionStoreFront';

/** The first and last day on which the reward can be redeemed. Both are optional. */
export const DateView = ({startDate, endDate, onStartDatePicked, onEndDatePicked}: Props) => (
  <View style={styles.part}>
    <AppText fontSize="S16" fontWeight="Bold">
      {t(`${texts}.setDateRange`)}
    </AppText>
    <DayBox
      date={startDate}
      lastDay={endDate}
      locale={Locale.EN}
      onDone={onStartDatePicked}
      placeholder={t(`${texts}.startDate`)}
      testID="item_startDate"
    />
    <DayBox
      date={endDate}
      firstDay={startDate}
      locale={Locale.EN}
      onDone={onEndDatePicked}
      placeholder={t(`${texts}.endDate`)}
      testID="item_endDate"
    />
  </View>
);

const styles = StyleSheet.create({part: {gap: Space.S12}});
