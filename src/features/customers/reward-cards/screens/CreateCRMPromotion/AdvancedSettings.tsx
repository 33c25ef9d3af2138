/*
 * Shows the foldable section with the period, description, quota and active state of a reward. The
 * values live in the parent's form, and every edit goes up through `change`. Only the open state
 * is kept here. A picked date passes through `fillPeriod` together with the other end of the
 * period before it reaches the form.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {FoldHeader} from '@/ui/FoldHeader';
import {GrowingField} from '@/ui/GrowingField';
import {Space} from '@/ui/tokens';

import {DateView} from './DateView';
import {QuotaLimit} from './QuotaLimit';
import {type FieldName, fillPeriod, type RewardForm} from './rewardForm';

const texts = 'createCRMPromotion';

type Props = {
  form: RewardForm;
  /**
   * The fields that failed the last save. The parent removes a field from this list as soon as it
   * changes.
   */
  faults: FieldName[];
  change: (changes: Partial<RewardForm>) => void;
  /**
   * If false, the quota and its error message are not rendered.
   */
  hasQuota: boolean;
};

/** The optional fields of a reward. They also count while the section is closed. */
export function AdvancedSettings({form, faults, change, hasQuota}: Props) {
  const {startDate, endDate, description, isLimited, numberOfQuota, active} = form;
  // Closing the section unmounts its fields, but loses no input, since the form is held by the
  // parent.
  const [isOpen, setOpen] = useState(false);
  // While this fault remains, the section can't stay closed: a press on the header closes it, and
  // the next render opens it again. The check of `isOpen` below is needed because state is set
  // during rendering, which would otherwise repeat without end.
  const isQuotaWrong = faults.includes('numberOfQuota');
  // Opens the section to show the error. It stays open when the user corrects the number.
  if (isQuotaWrong && !isOpen) setOpen(true);
  return (
    <>
      <FoldHeader isOpen={isOpen} onPress={() => setOpen(!isOpen)} style={styles.head} testID="item_advanced">
        <AppText fontSize="S16" fontWeight="Bold">
          {t(`${texts}.advanceSettings`)}
        </AppText>
      </FoldHeader>
      {isOpen && (
        <>
          <DateView
            endDate={endDate}
            onEndDatePicked={date => change(fillPeriod({startDate, endDate: date}))}
            onStartDatePicked={date => change(fillPeriod({startDate: date, endDate}))}
            startDate={startDate}
          />
          <GrowingField
            $label={t(`${texts}.descriptionPlaceHolder`)}
            onChangeText={text => change({description: text})}
            testID="item_description"
            value={description}
          />
          {hasQuota && (
            <QuotaLimit
              data={{isLimited, numberOfQuota}}
              errorMessage={isQuotaWrong && t(`${texts}.errorNumberOfQuota`)}
              onChange={change}
            />
          )}
          <View style={styles.part}>
            <AppText fontSize="S16" fontWeight="Bold">
              {t(`${texts}.activePromotion`)}
            </AppText>
            <CheckBox
              active={active}
              onActive={() => change({active: !active})}
              testID="item_active"
              text={t(`${texts}.active`)}
            />
          </View>
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  head: {paddingHorizontal: 0},
  part: {gap: Space.S12},
});
