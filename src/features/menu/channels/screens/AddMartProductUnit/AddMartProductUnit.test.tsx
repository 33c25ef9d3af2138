/*
 * Drives the pack size screen through real navigation and the app's own store, the way staff
 * would: type, press, go back. The outcome is checked in three places: the open screens, the
 * visible texts, and the unit in the state of the item editor. Both tests use the same store.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {eventMenu} from '@/shared/menu/state/menu';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import AddMartProductUnit from './AddMartProductUnit';

const {dispatch, getState} = store;
const litre = {
  unitId: '3',
  name: {primary: 'ลิตร', thai: 'ลิตร', english: 'litre'},
  abbrName: {primary: 'ล.', thai: 'ล.', english: 'l'},
};

const type = (testID: string, text: string) => fireEvent.changeText(screen.getByTestId(testID), text);
/**
 * Saving may also close the screen. The async `act` lets that finish before the next check.
 */
const save = () => act(async () => fireEvent.press(screen.getByTestId('addMartProductUnit_save')));

// Nothing was saved before, so the opened count is 1. With 12 typed, the form has changed and the
// screen stays open. With the field empty, the count is 1 again, and going back works.
test('the form asks before a typed count is lost, but not if only "several" is selected', async () => {
  renderNavigation({home: blank, addMartProductUnit: AddMartProductUnit});
  await act(async () => navigate('addMartProductUnit'));
  fireEvent.press(screen.getByText(t('menu.addProductUnit.moreThanOne')));
  type('addMartProductUnit_count', '12');
  await act(async () => goBack());
  expect(openScreens()).toContain('addMartProductUnit');
  type('addMartProductUnit_count', '');
  await save();
  await act(async () => goBack());
  expect(openScreens()).not.toContain('addMartProductUnit');
});

test('the preview describes a pack of several, and missing fields are marked', async () => {
  dispatch(eventMenu.setMenuUnit([litre]));
  renderNavigation({home: blank, addMartProductUnit: AddMartProductUnit});
  await act(async () => navigate('addMartProductUnit'));
  fireEvent.press(screen.getByText(t('menu.addProductUnit.moreThanOne')));
  type('addMartProductUnit_count', '0');
  type('addMartProductUnit_size', '1,5');
  await save();
  // The size and the unit share one error line, so the two messages are that line and the one at
  // the count.
  expect(screen.getAllByText(t('martMenu.requiredUnit'))).toHaveLength(2);
  expect(getState().ui.editMenuPage.unit.value).toBeUndefined();

  type('addMartProductUnit_count', '1');
  expect(screen.getByTestId('addMartProductUnit_count').props.value).toBe('1');
  type('addMartProductUnit_count', '12');
  // Staff select the other option by mistake, and go back.
  fireEvent.press(screen.getByText(t('menu.addProductUnit.subItem')));
  // The count comes back as 12 because its text is in the store, not in the field, which was
  // removed in between.
  fireEvent.press(screen.getByText(t('menu.addProductUnit.moreThanOne')));
  type('addMartProductUnit_size', '1.5');
  fireEvent.press(screen.getByTestId('addMartProductUnit_unit'));
  fireEvent.press(screen.getByText('ลิตร  (ล.)'));
  expect(screen.getByTestId('addMartProductUnit_example')).toHaveTextContent('12 x 1.5 ลิตร');
  await save();
  // The form holds texts, but the editor gets numbers: "12" becomes 12 and "1.5" becomes 1.5. The
  // unit's id and names are saved with them.
  expect(getState().ui.editMenuPage.unit).toEqual({value: {...litre, unitCount: 12, unitSize: 1.5}});
  expect(openScreens()).not.toContain('addMartProductUnit');
});
