import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';
import {SortPage} from '../../../SortPage';
import type {EditPropertyValue} from '../../state/editOptionPage';

type Params = {optionChoices?: EditPropertyValue[]; onSaveSortChoice?: (sortedChoices: EditPropertyValue[]) => void};

/** Lets staff sort the choices of an option. The option editor saves the order. */
const ManageMenuProperty: Screen<Params> = ({route}) => {
  const {optionChoices, onSaveSortChoice} = route.params;
  useLeaveUnless(Array.isArray(optionChoices));
  // Two choices may be equal, so each gets its own key. If a deep link has opened this screen, there are no choices.
  const [rows, setRows] = useState(() =>
    (Array.isArray(optionChoices) ? optionChoices : []).map((choice, index) => ({choice, key: String(index)})),
  );

  const save = () => {
    if (typeof onSaveSortChoice === 'function') onSaveSortChoice(rows.map(({choice}) => choice));
    return true;
  };
  return (
    <SortPage
      data={rows}
      keyExtractor={({key}) => key}
      onSave={save}
      renderItem={({choice: {primaryName, additionalPrice}}) => (
        <View style={styles.row}>
          <AppText fontWeight="Bold" fontSize="S16" style={styles.name}>
            {primaryName.value}
          </AppText>
          <AppText fontWeight="Bold">฿{formatNumber(additionalPrice.value, '0,0.00')}</AppText>
        </View>
      )}
      saveText={t('manage_menu_option.save')}
      setData={setRows}
    />
  );
};

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S16},
  name: {flex: 1},
});

export default ManageMenuProperty;
