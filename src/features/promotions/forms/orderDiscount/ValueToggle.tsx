/*
 * Offers fixed amounts as chips, and a field for any other one. The amount itself belongs to the
 * parent, which gets it as text through `onSelectValue` and passes it back as `selectedValue`.
 * Only the choice between chips and field is kept here.
 */
import {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {PriceField} from '@/ui/PriceField';
import {Space} from '@/ui/tokens';

import {Chip} from './Chip';

type Props = {
  data: {name: string; value: number}[];
  selectedValue?: string;
  /** Called with the value of the pressed chip, or with the typed number. Empty after a press on "Custom". */
  onSelectValue: (value: string) => void;
  /**
   * Stands at the field if it is open, otherwise below the chips.
   */
  errorMessage?: string;
  customUnit?: string;
  label: string;
  testID: string;
};

/** A row of chips with amounts. The last chip, "Custom", opens a field for another amount. */
export function ValueToggle({data, selectedValue, onSelectValue, errorMessage, customUnit, label, testID}: Props) {
  const amount = Number(selectedValue);
  // Read only on mounting. With chips for 100 and 200, a saved "250" opens the field, while "200"
  // marks its chip. A missing or empty value gives `NaN` or 0, so the field stays closed.
  const [isCustom, setCustom] = useState(Boolean(amount) && !data.some(({value}) => value === amount));
  const chooseSuggested = (value: number) => {
    setCustom(false);
    onSelectValue(String(value));
  };
  // The old amount is cleared, so that the field doesn't open with the value of a chip. Typing
  // "200" later keeps "Custom" chosen, as `isCustom` comes first.
  const chooseCustom = () => {
    setCustom(true);
    onSelectValue('');
  };
  return (
    <View style={styles.toggle}>
      <ScrollView horizontal contentContainerStyle={styles.chips} showsHorizontalScrollIndicator={false}>
        {data.map(({name, value}) => (
          <Chip
            key={value}
            isChosen={!isCustom && value === amount}
            onPress={() => chooseSuggested(value)}
            testID={`${testID}_${value}`}
            text={name}
          />
        ))}
        <Chip isChosen={isCustom} onPress={chooseCustom} testID={`${testID}_custom`} text={t('common.CUSTOM')} />
      </ScrollView>
      {isCustom ? (
        <PriceField
          $endIcon={<AppText>{customUnit}</AppText>}
          $errorMessage={errorMessage}
          $hideLabel
          accessibilityLabel={label}
          isWhole
          onChangeText={onSelectValue}
          testID={`${testID}_field`}
          value={selectedValue}
        />
      ) : (
        Boolean(errorMessage) && <ErrorText>{errorMessage}</ErrorText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: {gap: Space.S12},
  chips: {gap: Space.S8},
});
