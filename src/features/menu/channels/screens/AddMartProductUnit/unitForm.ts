import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {MenuItemUnitFieldsFragment} from '@/services/graphql/types.generated';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsEditMenuPage} from '../../../editor/state/editMenuPage';
import {type AddMartUnitPage, actionsAddMartUnitPage} from '../../state/addMartUnitPage';

/** The form as it opens for the packing that the item has. */
export const toUnitForm = (unit: MenuItemUnitFieldsFragment): AddMartUnitPage => ({
  unit: {value: {unitId: unit.unitId, name: unit.name, abbrName: unit.abbrName}},
  unitCount: {value: String(unit.unitCount ?? '')},
  unitSize: {value: String(unit.unitSize ?? '')},
});

/** What becomes of a typed count when its field is left: "several" starts at two. */
export const completeCount = (text: string) => (Number(text) > 1 ? text : '');

/** The same for the size, which has two decimals at most. What is no size becomes 0. */
export const completeSize = (text: string) =>
  text === '0' ? '' : formatNumber(Math.max(Number(text) || 0, 0), '0[.]00');

/** The packing in the form. An incomplete one has a size of 0, or no unit. */
export const toUnit = ({unit, unitCount, unitSize}: AddMartUnitPage, hasSeveral: boolean) => ({
  ...unit.value,
  unitCount: hasSeveral ? Number(unitCount.value) : 1,
  unitSize: Number(unitSize.value),
});

/** Gives the packing to the item's editor, or marks what is missing. Tells whether the editor has it. */
export const saveUnit =
  (hasSeveral: boolean): AppThunk<boolean> =>
  (dispatch, getState) => {
    const {unit, unitCount, unitSize} = getState().ui.addMartUnitPage;
    const size = completeSize(unitSize.value);
    const isCountMissing = hasSeveral && unitCount.value === '';
    const isSizeMissing = Number(size) === 0;
    if (unit.value?.unitId && !isCountMissing && !isSizeMissing) {
      const value = {...unit.value, ...toUnit({unit, unitCount, unitSize: {value: size}}, hasSeveral)};
      dispatch(actionsEditMenuPage.setEditMenuPage({unit: {value}}));
      return true;
    }
    const errorIf = (isMissing: boolean) => (isMissing ? t('martMenu.requiredUnit') : undefined);
    dispatch(
      actionsAddMartUnitPage.setMartUnitPage({
        unit: {...unit, errorMessage: errorIf(!unit.value?.unitId)},
        unitCount: {...unitCount, errorMessage: errorIf(isCountMissing)},
        unitSize: {value: size, errorMessage: errorIf(isSizeMissing)},
      }),
    );
    dispatch(actionsAlert.setCustomAlert(t('menu.errorMenuTitle'), t('menu.errorMenuMessage')));
    return false;
  };
