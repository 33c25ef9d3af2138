import '@/navigation/links/useIncomingLinks';

import {act, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {useRestaurant} from '@/store/useRestaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {flagsOn, startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {AppText} from '@/ui/AppText';
import {BackConfirmGuard} from '@/ui/BackConfirmGuard';
import {findUserBusiness} from '../order/businessOfOrder';
import {onNotificationOpen} from './openNotification';

const {dispatch, getState} = store;
runBackend();

/** A form with unsaved input, which shows the id of its shop. */
const Form: AnyScreen = () => (
  <>
    <BackConfirmGuard enabled />
    <AppText>{useRestaurant()?.id}</AppText>
  </>
);

const manage = (id: number) => {
  const shop = findUserBusiness(id);
  if (!shop) throw new Error(`No shop ${id}`);
  return dispatch(actionsRestaurant.set(shop));
};
const answer = (index: number) =>
  act(async () => {
    getState().customAlert.buttons?.[index]?.onPress?.();
    await settled(backend, 20);
  });

async function openForm(...pagesBelow: 'orderDetail'[]) {
  await startOverAt(backend, {email: 'chain@example.com'});
  flagsOn.add('open-deeplink-from-notification');
  await manage(2001);
  renderNavigation({homepage: blank, orderDetail: blank, contactInfo: Form});
  for (const page of pagesBelow) act(() => navigate(page, {orderId: 1, businessId: 2001}));
  act(() => navigate('contactInfo'));
}
const pressNotification = () =>
  act(async () => {
    void onNotificationOpen({data: {url: 'dpq://contactInfo', businessId: '2002'}});
    await settled(backend, 20);
  });

it.each([['contactInfo'], ['orderDetail contactInfo']])(
  "a notification opens another branch's page in place of the same page with unsaved input (open: %s)",
  async pages => {
    await (pages.startsWith('orderDetail') ? openForm('orderDetail') : openForm());
    await pressNotification();
    await answer(0);
    expect([openScreens(), getState().restaurant.value?.id]).toEqual([`main homepage manageBranch ${pages}`, 2001]);
    screen.getByText('2001');
    await pressNotification();
    await answer(1);
    expect(openScreens()).toBe(`main homepage manageBranch ${pages}`);
    screen.getByText('2002');
  },
);

it('a notification opens nothing if staff have opened an order before they agree to leave their input', async () => {
  await openForm();
  await pressNotification();
  act(() => navigate('orderDetail', {orderId: 2, businessId: 2001}));
  await answer(1);
  expect([openScreens(), getState().restaurant.value?.id]).toEqual([
    'main homepage manageBranch contactInfo orderDetail',
    2001,
  ]);
});
