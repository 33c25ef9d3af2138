/*
 * Shows the size and unit from the form and reports each change through `changeForm`; its only own
 * state is whether the list of units is open. The size goes into the form as typed, and
 * `completeSize` runs only when the field loses the focus, so a half-typed number isn't rewritten
 * under the user's fingers.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ErrorText} from '@/ui/ErrorText';
import {Icon} from '@/ui/Icon';
import {InputButton} from '@/ui/InputButton';
import {PriceField} from '@/ui/PriceField';
import {Gray, Space} from '@/ui/tokens';
import {unitName} from '../../../editor/describeUnit';
import type {AddMartUnitPage} from '../../state/addMartUnitPage';
import {UnitSheet} from './UnitSheet';
import {completeSize} from './unitForm';

/**
 * `changeForm` takes only the fields that change, so typing a size doesn't touch the chosen unit.
 */
type Props = {form: AddMartUnitPage; changeForm: (change: Partial<AddMartUnitPage>) => void};

/** The fields for the size of one piece, such as 1.5 litres. */
export function SubItemSize({form: {unit, unitSize}, changeForm}: Props) {
  const [isChoosing, setIsChoosing] = useState(false);
  // Both fields share one line for errors. If both are wrong, the message for the size comes
  // first, and the one for the unit appears once the size has none.
  const errorMessage = unitSize.errorMessage ?? unit.errorMessage;
  return (
    <>
      <AppText fontWeight="Bold" fontSize="S16">
        {t('menu.addProductUnit.sizeOfSubItem')}
      </AppText>
      <ErrorText testID="addMartProductUnit_sizeError">{errorMessage}</ErrorText>
      <View style={styles.row}>
        <PriceField
          $hideLabel
          $isError={Boolean(unitSize.errorMessage)}
          $label={t('menu.addProductUnit.egOneHundred')}
          onBlur={() => changeForm({unitSize: {value: completeSize(unitSize.value)}})}
          onChangeText={value => changeForm({unitSize: {value}})}
          style={styles.half}
          testID="addMartProductUnit_size"
          value={unitSize.value}
        />
        <InputButton
          icon={<Icon name="DownArrow" width={20} height={20} color={Gray[500]} />}
          onPress={() => setIsChoosing(true)}
          placeholder={t('menu.addProductUnit.unit')}
          style={styles.unit}
          value={unit.value && unitName(unit.value)}
          testID="addMartProductUnit_unit"
        />
      </View>
      <UnitSheet
        visible={isChoosing}
        chosenId={unit.value?.unitId}
        onChoose={({unitId, name, abbrName}) => {
          // Copies just these three fields, so nothing else from the menu's unit gets into the
          // form. The sheet doesn't close itself after a choice, so that is done here too.
          changeForm({unit: {value: {unitId, name, abbrName}}});
          setIsChoosing(false);
        }}
        onDismiss={() => setIsChoosing(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S16},
  half: {flex: 1},
  unit: {minHeight: 44},
});
