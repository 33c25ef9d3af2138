import {t} from '@/i18n/i18n';
import {formatNumber} from '@/i18n/numbers';
import type {MenuItemUnitFieldsFragment} from '@/services/graphql/types.generated';
import {actionsAlert} from '@/store/operations/alert';
import type {AppThunk} from '@/store/types';
import {actionsEditMenuPage} from '../../../editor/state/editMenuPage';
import {type AddMartUnitPage, actionsAddMartUnitPage} from '../../state/addMartUnitPage';

/** Returns the form for the saved pack size of an item, such as 6 x 1.5 litres. */
export const toPackSizeForm = (unit: MenuItemUnitFieldsFragment): AddMartUnitPage => ({
  unit: {value: {unitId: unit.unitId, name: unit.name, abbrName: unit.abbrName}},
  unitCount: {value: String(unit.unitCount ?? '')},
  unitSize: {value: String(unit.unitSize ?? '')},
});

/** Returns the typed count, or an empty text if it is below 2. For when the field loses the focus. */
export const completeCount = (text: string) => (Number(text) > 1 ? text : '');

/**
 * Completes the typed size. An exact "0" is cleared. Any other text becomes a number with two decimals at most, so
 * empty or invalid input becomes "0".
 */
export const completeSize = (text: string) =>
  text === '0' ? '' : formatNumber(Math.max(Number(text) || 0, 0), '0[.]00');

/** Returns the pack size in the form. Numbers that staff haven't typed yet are 0, and the unit may be missing. */
export const toPackSize = ({unit, unitCount, unitSize}: AddMartUnitPage, hasSeveral: boolean) => ({
  ...unit.value,
  unitCount: hasSeveral ? Number(unitCount.value) : 1,
  unitSize: Number(unitSize.value),
});

/** Puts the pack size into the form of the item editor. If input is missing, marks the fields and returns false. */
export const savePackSize =
  (hasSeveral: boolean): AppThunk<boolean> =>
  (dispatch, getState) => {
    const {unit, unitCount, unitSize} = getState().ui.addMartUnitPage;
    const size = completeSize(unitSize.value);
    const isCountMissing = hasSeveral && unitCount.value === '';
    const isSizeMissing = Number(size) === 0;
    if (unit.value?.unitId && !isCountMissing && !isSizeMissing) {
      const value = {...unit.value, ...toPackSize({unit, unitCount, unitSize: {value: size}}, hasSeveral)};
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
