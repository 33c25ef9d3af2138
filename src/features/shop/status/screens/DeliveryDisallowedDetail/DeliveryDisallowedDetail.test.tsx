import {act} from '@testing-library/react-native';
import {store} from '@/app/store';
import {goBack, navigate} from '@/base/navigate';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {blank, openScreens, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';
import {settled} from '@/testing/waiting';
import {findBusiness} from '../../../../../../backend/world/orders';

import DeliveryDisallowedDetail from './DeliveryDisallowedDetail';

runBackend();

it('holds the staff of a suspended shop until the platform lets it deliver again', async () => {
  await startOverAt(backend, {situation: 'suspended-shops', email: 'owner@example.com'});
  await store.dispatch(actionsChain.getBusinessById(1001));
  renderNavigation({homepage: blank, deliveryDisallowedDetail: DeliveryDisallowedDetail, finance: blank});
  await act(async () => navigate('deliveryDisallowedDetail'));
  const lookAtInvoice = async () => {
    await act(async () => navigate('finance'));
    await act(async () => goBack());
    await act(() => settled(backend, 50));
  };
  await lookAtInvoice();
  act(goBack);
  expect(openScreens()).toBe('main homepage manageBranch deliveryDisallowedDetail');

  findBusiness(backend.world, 1001).businessInformation.deliveryDisallowed = false;
  await lookAtInvoice();
  expect(openScreens()).toBe('main homepage manageBranch');
});
