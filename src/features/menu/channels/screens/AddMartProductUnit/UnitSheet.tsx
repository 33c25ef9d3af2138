/*
 * Lists the units of measure from the menu state as radio buttons and passes the pressed one to
 * `onChoose`. It keeps no choice of its own: `chosenId` decides which one is marked.
 */
import {StyleSheet} from 'react-native';

import {isThaiLocale, t} from '@/i18n/i18n';
import type {MenuUnit} from '@/shared/menu/state/menu';
import {useAppSelector} from '@/store/hooks';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';
import {Radio} from '@/ui/Radio';
import {Gray, Space} from '@/ui/tokens';

type Props = {visible: boolean; chosenId?: string; onChoose: (unit: MenuUnit) => void; onDismiss: () => void};

/**
 * One shared array. A new `[]` in the selector would differ on each call and cause needless
 * renders.
 */
const noUnits: MenuUnit[] = [];

/** Lets staff choose a unit of measure, such as litres. */
export function UnitSheet({visible, chosenId, onChoose, onDismiss}: Props) {
  const units = useAppSelector(({menu}) => menu.value.availableUnits ?? noUnits);
  // Litres read "ลิตร  (ล.)" in Thai and "litre  (l)" otherwise. A missing translation leaves its
  // place empty.
  const language = isThaiLocale() ? 'thai' : 'english';
  return (
    <ModalBottomSheet
      visible={visible}
      onDismiss={onDismiss}
      title={t('menu.addProductUnit.dropDown.title')}
      testID="addMartProductUnit_units"
    >
      {units.map(unit => (
        <Radio
          key={unit.unitId}
          active={unit.unitId === chosenId}
          onActive={() => onChoose(unit)}
          style={styles.unit}
          text={`${unit.name[language] ?? ''}  (${unit.abbrName[language] ?? ''})`}
          testID={`addMartProductUnit_unit${unit.unitId}`}
        />
      ))}
    </ModalBottomSheet>
  );
}

const styles = StyleSheet.create({
  unit: {paddingVertical: Space.S16, borderBottomWidth: 1, borderColor: Gray[100]},
});
