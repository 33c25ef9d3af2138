/*
 * Offers the choice between unlimited and limited redemption, with a number for the limit. It
 * keeps no state: the parent passes the values in and gets both back on each change. The number
 * can be edited only while the limit is on.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {PriceField} from '@/ui/PriceField';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';
import type {RewardForm} from './rewardForm';

const texts = 'createCRMPromotion';

/**
 * Each change carries both fields. With a limit of '20', a switch to unlimited sends `isLimited:
 * false` with '20', so the number is there again on return. As the parent clears the error of each
 * field named in a change, switching the radio also removes the error of the number.
 */
type Quota = Pick<RewardForm, 'isLimited' | 'numberOfQuota'>;

/**
 * `errorMessage` is false when there is nothing to report.
 */
type Props = {data: Quota; errorMessage: string | false; onChange: (data: Quota) => void};

/** How often the reward can be redeemed. The number stays when the user switches the limit off and on. */
export const QuotaLimit = ({data, errorMessage, onChange}: Props) => (
  <View style={styles.part}>
    <AppText fontSize="S16" fontWeight="Bold">
      {t(`${texts}.limitPromotion`)}
    </AppText>
    <AppText color={Gray[550]}>{t(`${texts}.limitPromotionDescription`)}</AppText>
    <ErrorText>{errorMessage}</ErrorText>
    <Radio
      active={!data.isLimited}
      onActive={() => onChange({...data, isLimited: false})}
      style={styles.radio}
      testID="quota_unlimited"
      text={t(`${texts}.unlimit`)}
    />
    <View style={styles.row}>
      <Radio
        active={data.isLimited}
        onActive={() => onChange({...data, isLimited: true})}
        style={[styles.radio, styles.half]}
        testID="quota_limited"
        text={t(`${texts}.limited`)}
      />
      <PriceField
        $endIcon={<AppText>{t(`${texts}.redeemable`)}</AppText>}
        $hideLabel
        accessibilityLabel={t(`${texts}.limited`)}
        editable={data.isLimited}
        isWhole
        onChangeText={numberOfQuota => onChange({...data, numberOfQuota})}
        placeholder="00"
        style={styles.half}
        testID="quota_number"
        value={data.numberOfQuota}
      />
    </View>
  </View>
);

const styles = StyleSheet.create({
  part: {gap: Space.S12},
  row: {flexDirection: 'row', gap: Space.S8},
  radio: {minHeight: 44},
  half: {flex: 1},
});
