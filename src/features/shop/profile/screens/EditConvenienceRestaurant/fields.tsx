/*
 * Provides the three kinds of fields in the conveniences form: a dropdown, a yes/no question and a
 * group of checkboxes. None of them keeps state: they show the value they get and report a new one
 * through `onChange`. Texts and test IDs are built from the field's name or key, so a new field
 * also needs texts under the matching keys.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CheckBox} from '@/ui/CheckBox';
import {DropDown} from '@/ui/DropDown';
import {Radio} from '@/ui/Radio';
import {Space} from '@/ui/tokens';

import {ALCOHOL_LIST, checkAlcohol, type QUESTIONS} from './convenienceForm';

type SelectProps = {
  /**
   * Part of the keys and the test ID: "wifi" leads to `my_restaurant.wifi`,
   * `my_restaurant.wifi_placeholder` and `convenience_wifi`.
   */
  name: 'wifi' | 'seating' | 'parking';
  choices: {code: string; text: string}[];
  value?: string | null;
  onChange: (code: string) => void;
};

/**
 * The dropdown deals in texts and the form in codes. Each item's callback holds its code, and the
 * current code is looked up to get its text. Null or a code outside `choices` gives no text.
 */
export const Select = ({name, choices, value, onChange}: SelectProps) => (
  <View style={styles.field}>
    <AppText>{t(`my_restaurant.${name}`)}</AppText>
    <DropDown
      data={choices.map(({code, text}) => ({label: text, callback: () => onChange(code)}))}
      init={t(`my_restaurant.${name}_placeholder`)}
      testID={`convenience_${name}`}
      title={t(`my_restaurant.${name}`)}
      value={choices.find(({code}) => code === value)?.text}
    />
  </View>
);

type QuestionProps = {
  textKey: (typeof QUESTIONS)[number]['textKey'];
  value?: boolean | null;
  onChange: (value: boolean) => void;
};

/**
 * With null, "no" looks selected, but `onChange` hasn't run: the form keeps null until the user
 * presses an answer.
 */
export const Question = ({textKey, value, onChange}: QuestionProps) => (
  <View role="radiogroup" aria-label={t(`my_restaurant.${textKey}`)} style={styles.field}>
    <AppText>{t(`my_restaurant.${textKey}`)}</AppText>
    <View style={styles.row}>
      <Radio
        active={value === true}
        onActive={() => onChange(true)}
        style={styles.half}
        testID={`convenience_${textKey}_yes`}
        text={t(`my_restaurant.${textKey}_yes`)}
      />
      <Radio
        // Also for a question that the shop hasn't answered yet.
        active={!value}
        onActive={() => onChange(false)}
        style={styles.half}
        testID={`convenience_${textKey}_no`}
        text={t(`my_restaurant.${textKey}_no`)}
      />
    </View>
  </View>
);

type AlcoholProps = {value: string[]; onChange: (value: string[]) => void};

/**
 * Reports a new array and leaves `value` as it is. A stored kind that isn't in `ALCOHOL_LIST` has
 * no checkbox, but stays in the array.
 */
export const Alcohol = ({value, onChange}: AlcoholProps) => (
  <View style={styles.field}>
    <AppText>{t('my_restaurant.alcohol')}</AppText>
    <View style={styles.row}>
      {ALCOHOL_LIST.map(kind => (
        <CheckBox
          key={kind}
          active={value.includes(kind)}
          onActive={() => onChange(checkAlcohol(value, kind))}
          style={styles.half}
          testID={`convenience_${kind}`}
          text={t(`my_restaurant.alcohol_enum.${kind}`)}
        />
      ))}
    </View>
  </View>
);

/**
 * Two halves fill a row, so four checkboxes make two rows. There is only a `rowGap`, because a gap
 * between columns would push the second half onto the next row.
 */
const styles = StyleSheet.create({
  field: {gap: Space.S8},
  row: {flexDirection: 'row', flexWrap: 'wrap', rowGap: Space.S12},
  half: {width: '50%'},
});
