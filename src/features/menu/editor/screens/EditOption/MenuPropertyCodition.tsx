/*
 * Shows two checkboxes and, if several choices are allowed, buttons that raise or lower the
 * limits. The form in the store is the only state: each press writes the changed fields there, and
 * the new values come back through the selector. Numbers are stored as texts, while
 * `getChoiceLimits` gives the numbers to show, which can differ from the stored ones.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {Icon} from '@/ui/Icon';
import {Gray, Space} from '@/ui/tokens';
import {type EditOptionPage, eventEditOptionPage} from '../../state/editOptionPage';
import {getChoiceLimits} from './optionForm';

/**
 * The upper end for the maximum. The minimum needs no limit of its own, as it can't be raised
 * above the maximum.
 */
const MOST_CHOICES = 20;

/** Sets how many choices of the option customers must take, and how many they may take. */
export function MenuPropertyCodition() {
  const dispatch = useAppDispatch();
  const form = useAppSelector(({ui}) => ui.editOptionPage);
  const isRequired = form.needToChoose.value;
  const allowsSeveral = form.mostToChoose.value;
  // The buttons count from these shown limits, not from the stored texts, so a step changes the
  // number that staff see by one.
  const {min, max} = getChoiceLimits(form);
  const changeForm = (change: Partial<EditOptionPage>) => {
    dispatch(eventEditOptionPage.setEditOptionPage(change));
  };
  // If the form has a minimum of 5 and a maximum of 3, both are shown as 3. So store the shown minimum, too: otherwise,
  // it would rise with the maximum.
  const changeMax = (value: number) =>
    changeForm({max: {value: String(value)}, ...(isRequired && {min: {value: String(min)}})});
  // The checkboxes change only their own field. The stored limits stay, so unticking a box and
  // ticking it again brings the earlier numbers back. The minimum is shown only if both boxes are
  // ticked.
  return (
    <View style={styles.section}>
      <CheckBox
        active={isRequired}
        onActive={() => changeForm({needToChoose: {value: !isRequired}})}
        text={t('menu_option.option_need_choose')}
        testID="editOption_needToChoose"
      />
      <CheckBox
        active={allowsSeveral}
        onActive={() => changeForm({mostToChoose: {value: !allowsSeveral}})}
        text={t('menu_option.option_most_choose')}
        testID="editOption_mostToChoose"
      />
      {allowsSeveral && (
        <>
          {isRequired && (
            <NumberButton
              title={t('menu_option.option_min')}
              value={min}
              least={1}
              most={max}
              onChange={value => changeForm({min: {value: String(value)}})}
              testID="editOption_min"
            />
          )}
          <NumberButton
            title={t('menu_option.option_max')}
            value={max}
            least={Math.max(min, 1)}
            most={MOST_CHOICES}
            onChange={changeMax}
            testID="editOption_max"
          />
        </>
      )}
    </View>
  );
}

/**
 * Both `least` and `most` are allowed values: with 1 and 3, the minus button is disabled at 1 and
 * the plus button at 3.
 */
type NumberProps = {
  title: string;
  value: number;
  least: number;
  most: number;
  onChange: (value: number) => void;
  testID: string;
};

/**
 * Keeps no number itself, but passes the next one to `onChange`. The range is enforced only by
 * disabling the buttons. A value that is already above `most` isn't corrected, but can still be
 * lowered step by step.
 */
const NumberButton = ({title, value, least, most, onChange, testID}: NumberProps) => (
  <View style={styles.number}>
    <AppText style={styles.title}>{title}</AppText>
    <AppButton
      mode="flat"
      size="medium"
      accessibilityLabel={`${title} -`}
      disabled={value <= least}
      icon={<Icon name="Minus" width={20} height={20} color={Gray[700]} />}
      onPress={() => onChange(value - 1)}
      testID={`${testID}_less`}
    />
    <AppText fontWeight="Bold" fontSize="S16" style={styles.value} testID={testID}>
      {value}
    </AppText>
    <AppButton
      mode="flat"
      size="medium"
      accessibilityLabel={`${title} +`}
      disabled={value >= most}
      icon={<Icon name="Add" width={20} height={20} color={Gray[700]} />}
      onPress={() => onChange(value + 1)}
      testID={`${testID}_more`}
    />
  </View>
);

/**
 * The minimum width of the value keeps the minus button from shifting when the number changes
 * between one and two digits, such as from 9 to 10.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S16, padding: Space.S16},
  number: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  title: {flex: 1},
  value: {minWidth: 28, textAlign: 'center'},
});
