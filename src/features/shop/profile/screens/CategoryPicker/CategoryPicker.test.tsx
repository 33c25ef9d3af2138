/*
 * Tests the category picker inside a real navigation, with categories put straight into the app's
 * store. The tests cover the limit and the sort order, the closing of the screen, and the retry
 * after a failed load.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import {i18n, t} from '@/i18n/i18n';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';

import {eventCategories} from '../../state/categories';
import CategoryPicker from './CategoryPicker';

/**
 * `english` falls back to `primary` only if it is left out. Bakery passes an empty string, so its
 * English name stays empty and the row must still show "Bakery".
 */
const category = (id: number, count: number, primary: string, english = primary) => ({
  id,
  count,
  seq: id,
  icon: null,
  name: {primary, thai: primary, english},
});

beforeAll(() => void (i18n.locale = 'en'));

/**
 * Fills the store before navigating, so the first render already has rows.
 */
async function open(params?: object) {
  const categories = [category(1, 5, 'Noodles'), category(2, 9, 'Seafood'), category(3, 7, 'Bakery', '')];
  store.dispatch(eventCategories.setCategories(categories));
  renderNavigation({editBasic: blank, categoryPicker: CategoryPicker});
  await act(async () => navigate('categoryPicker' as 'editBasic', params));
}
const press = (id: number | string) => fireEvent.press(screen.getByTestId(`categoryPicker_${id}`));
/**
 * Returns the names in the order of the rows, so it also checks the sorting.
 */
const names = () => screen.getAllByText(/Noodles|Seafood|Bakery/).map(({props}) => props.children);

it('a shop can have at most two further categories', async () => {
  const onChange = jest.fn();
  await open({categoryIds: [1, 2], onChange});
  // By popularity: the counts are 9, 7 and 5.
  expect(names()).toEqual(['Seafood', 'Bakery', 'Noodles']);
  // Two are already chosen, so a third press has no effect until category 1 is given up.
  press(3);
  expect(onChange).not.toHaveBeenCalled();
  press(1);
  fireEvent.press(screen.getAllByTestId('categoryPicker_name')[0] ?? screen.getByTestId('categoryPicker_name'));
  expect(names()).toEqual(['Bakery', 'Noodles', 'Seafood']);
  // Buttons ignore a second press that comes too soon.
  await act(() => new Promise(resolve => setTimeout(resolve, 60)));
  press(3);
  // Each accepted press reports the whole list, not just the pressed id.
  expect(onChange.mock.calls).toEqual([[[2]], [[2, 3]]]);
});

it('closes after a single choice, and closes at once if a deep link has opened it', async () => {
  const onChange = jest.fn();
  await open({single: true, onChange});
  press(2);
  expect(onChange).toHaveBeenCalledWith(2);
  expect(openScreens()).toBe('main editBasic');

  // Without params there is no `onChange`, so the picker must not stay open.
  await act(async () => navigate('categoryPicker' as 'editBasic'));
  expect(openScreens()).toBe('main editBasic');
});

it('can reload categories that failed to load', async () => {
  const reload = jest.fn();
  await open({onChange: jest.fn(), reload});
  await act(async () => store.dispatch(eventCategories.setCategories([])));
  fireEvent.press(screen.getByText(t('common.try_again')));
  expect(reload).toHaveBeenCalledTimes(1);
  // While categories are loading, an empty list does not count as a failure.
  await act(async () => store.dispatch(eventCategories.isFetching(true)));
  expect(screen.queryByText(t('common.try_again'))).toBeNull();
});
