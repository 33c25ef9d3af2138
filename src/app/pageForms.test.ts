import {actionsEditMenuPage} from '@/features/menu/editor/state/editMenuPage';
import {actionsEnablePromotionManagePage} from '@/features/promotions/forms/state/enablePromotionManagePage';
import {eventMinimumPurchasePromotionPage} from '@/features/promotions/forms/state/minimumPurchasePromotionPage';
import {store} from './store';

const {dispatch} = store;
const forms = () => store.getState().ui;
const atStart = forms();

beforeEach(() => {
  dispatch({type: 'RESET'});
});

it('a form replaces the given fields as a whole, and keeps the others until its reset', () => {
  dispatch(actionsEditMenuPage.setEditMenuPage({primaryName: {value: '', errorMessage: 'Fill in'}}));
  dispatch(actionsEditMenuPage.setEditMenuPage({primaryName: {value: 'Tea'}, params: {}}));
  const before = forms().editMenuPage;
  dispatch(actionsEditMenuPage.setEditMenuPage(undefined));
  dispatch(actionsEditMenuPage.setEditMenuPage({}));
  expect(forms().editMenuPage).toEqual(before);
  expect(before).toEqual({...atStart.editMenuPage, primaryName: {value: 'Tea'}, params: {}});

  dispatch(actionsEditMenuPage.resetEditMenuPage());
  expect(forms().editMenuPage).toEqual(atStart.editMenuPage);

  dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({error: {errPerDay: true}}));
  dispatch(actionsEnablePromotionManagePage.setEnablePromotionManagePage({error: {errNumDay: true}}));
  expect(forms().enablePromotionManagePage.error).toEqual({errNumDay: true});
});

it('the reset of a promotion form sets the start date to now, and a logout to the start of the app', () => {
  const start = () => forms().minimumPurchasePromotionPage.startDate.value;
  const now = jest.spyOn(Date, 'now').mockReturnValue(start() + 1000);
  dispatch(eventMinimumPurchasePromotionPage.resetMinimumPurchasePromotion());
  now.mockRestore();
  expect(start()).toBe(atStart.minimumPurchasePromotionPage.startDate.value + 1000);

  dispatch({type: 'RESET'});
  expect(forms()).toEqual(atStart);
});
