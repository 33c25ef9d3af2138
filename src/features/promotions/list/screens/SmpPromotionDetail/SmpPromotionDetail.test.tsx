/*
 * Checks that a switch request whose connection drops ends in the timeout text of the error popup.
 * It runs the real store and the real screen against the test backend, and opens the screen by
 * navigation with a record loaded beforehand.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import {navigate} from '@/base/navigate';
import type {AnyScreen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {actionsPromotion} from '@/shared/promotions/operations/promotion';
import {backend, runBackend} from '@/testing/backend';
import {blank, renderNavigation} from '@/testing/navigation';
import {startOverAt} from '@/testing/session';

import SmpPromotionDetail from './SmpPromotionDetail';

const smpPromotionDetail: AnyScreen = SmpPromotionDetail;
/**
 * These are taken from the app's own store, so `startOverAt` has to reset the session before
 * anything is dispatched.
 */
const {dispatch, getState} = store;

runBackend();

it('shows a failure if the switch could not be saved', async () => {
  await startOverAt(backend, {situation: 'many-promotions'});
  await dispatch(actionsPromotion.getSMPPromotion());
  renderNavigation({homepage: blank, smpPromotionDetail});
  act(() => navigate('smpPromotionDetail', {promotionDetail: getState().promotion.selfMenuPromotions.data[0]}));
  // Set up only now, because the same failure earlier could have hit the loading of the
  // promotions.
  backend.fail({path: 'restaurants/*', drop: true});
  fireEvent(await screen.findByTestId('promotion_isActiveSwitch'), 'valueChange');
  await waitFor(() => expect(getState().errorPopup.apiError?.explanation).toBe(t('error.timeout')));
});
