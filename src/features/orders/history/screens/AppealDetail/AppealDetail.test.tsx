/*
 * Checks two moments at which a press on the appeal button must not lead to the chat, then that
 * the same press does open it. Held backend responses keep each request pending until the test
 * releases it.
 */
import {act, fireEvent, screen} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {complain} from '../../../../../../backend/world/complaints';
import {customerOrders} from '../../../../../../backend/world/orders';
import {actionsAppealDetail} from '../../operations/appealDetail';
import AppealDetail from './AppealDetail';

runBackend();

test("the chat for an appeal doesn't open above another page, or while the complaint reloads", async () => {
  await startOverAt(backend);
  const {id, code} = customerOrders(backend.world, {businessId: 1001});
  complain(backend.world, id, {guilt: 'Cold'}, ['DEDUCT_REVENUE', 'APPEALABLE']);
  renderNavigation({homepage: blank, appealDetail: AppealDetail, orderDetail: blank, salesforceChat: blank});
  act(() => navigate('appealDetail', {roamlyOrderId: code}));
  const pressAppeal = async () => fireEvent.press(await screen.findByTestId('appealDetail_appeal'));
  const settle = () => act(() => settled(backend, 50));

  // Held before the press, so that the order is still loading when the page changes.
  const respondOrder = backend.hold({operation: 'getOnlineOrderDetailById'});
  await pressAppeal();
  act(() => navigate('orderDetail', {orderId: 1}));
  respondOrder();
  await settle();
  // The `$` matters: the pattern has to match the end of the result, not just some open screen.
  expect(openScreens()).toMatch(/orderDetail$/);

  act(() => goBack());
  // While this response is held, the reload disables the button, so the press must have no effect,
  // even after the response.
  const respondComplaint = backend.hold({operation: 'getComplainDetail'});
  act(() => void store.dispatch(actionsAppealDetail.getComplainDetail(code)));
  await pressAppeal();
  await act(async () => respondComplaint());
  await settle();
  expect(openScreens()).toMatch(/appealDetail$/);
  await pressAppeal();
  await settle();
  expect(openScreens()).toMatch(/salesforceChat$/);
});
