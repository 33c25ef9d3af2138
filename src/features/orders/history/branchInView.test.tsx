/*
 * Checks that the order history shows the complaints and the ads credit of the branch that staff
 * choose in it, and that the choice leaves the managed shop as it is. The test makes a complaint
 * in the backend's world, puts a shop in the store if the case has one, and then walks by presses
 * from the history to an appeal and its order. All of this must be set up before the screens
 * render. The last check reads the store that the screens share.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import type {AnyScreen} from '@/base/screen';
import {eventConfig} from '@/config/state/config';
import {i18n} from '@/i18n/i18n';
import {actionsNamespace} from '@/shared/namespaces/operations/namespace';
import {actionsRestaurant} from '@/store/operations/restaurant';
import {backend, runBackend} from '@/testing/backend';
import {blank, frontParams, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {complain} from '../../../../backend/world/complaints';
import {accept, customerOrders} from '../../../../backend/world/orders';
import AppealComplains from './screens/AppealComplains/AppealComplains';
import AppealDetail from './screens/AppealDetail/AppealDetail';
import OrderHistory from './screens/OrderHistory/OrderHistory';

const orderHistory: AnyScreen = OrderHistory;
const appealComplains: AnyScreen = AppealComplains;
const appealDetail: AnyScreen = AppealDetail;
const {dispatch, getState} = store;
const SIAM = 2001;
const ARI = 2002;

runBackend();
beforeAll(() => void (i18n.locale = 'en'));

/**
 * Inside act, so that what the responses change is rendered before the next query.
 */
const settle = () => act(() => settled(backend, 50));

async function press(testID: string) {
  const [first] = screen.getAllByTestId(testID);
  act(() => void (first && fireEvent.press(first)));
  await settle();
}

test.each([
  {home: SIAM, row: 'reportBranch_1', complaints: 0, hasCredit: true},
  {home: SIAM, row: 'reportBranch_2', complaints: 1, hasCredit: false},
  {home: SIAM, row: 'reportBranch_0', complaints: 0, hasCredit: false},
  {home: undefined, row: 'reportBranch_2', complaints: 1, hasCredit: false},
])(
  'the history shows the complaints and the ads credit of the chosen branch: %j',
  async ({home, row, complaints, hasCredit}) => {
    await startOverAt(backend, {situation: 'money-matters', email: 'chain@example.com'});
    dispatch(eventConfig.setConfig(backend.config));
    await dispatch(actionsNamespace.getPermissionsInNamespaces());
    const {id, code} = customerOrders(backend.world, {businessId: ARI});
    accept(backend.world, id, null);
    complain(backend.world, id, {guilt: 'Cold'}, ['DEDUCT_REVENUE', 'APPEALABLE']);
    // Without a `home`, `find` compares each id with undefined and matches none, so no shop is set
    // and the last check expects undefined.
    const shop = getState().chain.value?.data.find(({id: shopId}) => shopId === home);
    if (shop) await dispatch(actionsRestaurant.set(shop));
    renderNavigation({orderHistory, appealComplains, appealDetail, orderDetail: blank});
    await settle();
    await press('orderHistory_branch');
    await press(row);
    expect(screen.queryByTestId('orderHistory_adsCredit') !== null).toBe(hasCredit);
    expect(screen.queryAllByTestId('orderHistory_complaints')).toHaveLength(complaints);
    if (complaints === 0) return;

    await press('orderHistory_complaints');
    await press(`complain_${code}`);
    await press('appealDetail_order');
    // The order belongs to the chosen branch 2002, while the store may still hold 2001. The detail
    // page must therefore get the branch in its params.
    expect(frontParams()).toMatchObject({orderId: id, businessId: ARI});
    expect(getState().restaurant.value?.id).toBe(home);
  },
);
