/*
 * Renders the settings page for order alerts against the test backend and the app's real store.
 * Before each test the backend is reset, a user signs in, and business 1001 is loaded as the
 * managed shop. Each test opens the page through `open`, and most press radio buttons by their
 * labels. The results are read from the screen, the store, the backend's world and the records
 * that the in-memory sound and notification modules keep.
 */
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import {store} from '@/app/store';
import type {AnyScreen} from '@/base/screen';
import {eventConfig} from '@/config/state/config';
import {eventRemoteConfig} from '@/config/state/remoteConfig';
import {device, shown} from '@/device/notifications/index.memory';
import {played, sounding} from '@/device/sound/index.memory';
import {changeLanguage} from '@/i18n/i18n';
import {businessSelectors} from '@/store/businessSelectors';
import {actionsBranch} from '@/store/operations/branch';
import {actionsChain} from '@/store/operations/chain';
import {backend, runBackend} from '@/testing/backend';
import {renderNavigation} from '@/testing/navigation';
import {signInAt} from '@/testing/session';
import {settled, until} from '@/testing/waiting';
import {findBusiness} from '../../../../../../backend/world/orders';
import NotificationSound from './NotificationSound';

const {dispatch, getState} = store;
const businessId = 1001;
const notificationSound: AnyScreen = NotificationSound;

runBackend();
// The tests find buttons by their English labels, so the language has to be set before the first
// page renders.
beforeAll(() => changeLanguage('en'));
beforeEach(async () => {
  backend.reset();
  await signInAt(backend);
  dispatch(eventConfig.setConfig(backend.config));
  // Without this value the page leaves out the background mode, and the last test would find no
  // button to press.
  dispatch(eventRemoteConfig.setRemoteConfig({enableMQTTBackgroundV2: 'true'}));
  await dispatch(actionsChain.update());
  await dispatch(actionsChain.getBusinessById(businessId));
});

/**
 * Needs a shop whose setting is off. The store starts with false as well, so the 20-second choice
 * alone doesn't prove that the response has come. The second wait makes sure that the fetch is
 * over.
 */
async function open() {
  renderNavigation({notificationSound});
  await waitFor(() => expect(isChosen('Play the sound for 20 secs')).toBe(true));
  await waitFor(() => expect(getState().notificationSound.isFetching).toBe(false));
}

const choice = (name: string) => screen.getByRole('radio', {name});
const isChosen = (name: string) => choice(name).props.accessibilityState?.checked ?? choice(name).props['aria-checked'];
const choose = (name: string) => act(async () => fireEvent.press(choice(name)));

it('a chosen sound plays, and is saved', async () => {
  await open();
  expect(isChosen('Bell 1')).toBe(true);
  await choose('Bell 2');
  await choose('Humble');
  expect([isChosen('Bell 2'), isChosen('Humble')]).toEqual([false, true]);
  expect(played).toEqual(['order_2', 'order_3']);
  // Choosing "Humble" has stopped the preview of "Bell 2", so one sound is left, and it plays once
  // without repeating.
  expect([...sounding]).toEqual([['order_3', {isRepeating: false}]]);
  await waitFor(() => expect(backend.world.users[0]?.orderNotificationSound).toBe('ORDER3'));
  screen.unmount();
  expect(sounding.size).toBe(0);
});

it("the old sound is selected again if the new one can't be saved", async () => {
  await open();
  // Set after `open`, so that the page still loads and just the saving fails.
  backend.fail({operation: 'orderNotificationSoundUpdate', status: 500});
  await choose('Humble');
  await waitFor(() => expect(isChosen('Bell 1')).toBe(true));
});

it('staff can choose that new orders ring until they are accepted', async () => {
  await open();
  await choose('Play the sound until order accepted');
  const [shop] = businessSelectors.allBusinessList(getState());
  // The business record still has the old value here. It changes when the business is loaded again
  // after the save, which the wait below checks.
  expect(shop?.dpqInformation?.notificationSettings?.continuousVoiceNotificationEnabled).toBe(false);
  await waitFor(() => {
    const [reloaded] = businessSelectors.allBusinessList(getState());
    expect(reloaded?.dpqInformation?.notificationSettings?.continuousVoiceNotificationEnabled).toBe(true);
    expect(getState().chain.isFetching).toBe(false);
  });
  expect(isChosen('Play the sound until order accepted')).toBe(true);
});

it('the page says to which devices each setting applies, and a change keeps the open branch', async () => {
  await signInAt(backend, 'chain@example.com');
  await dispatch(actionsChain.update());
  dispatch(actionsBranch.update({id: 2001, name: 'The first', publicId: ''}));
  await dispatch(actionsChain.getBusinessById(2001));
  await open();
  screen.getByText(/all devices with this login/);
  screen.getByText(`For all devices of ${findBusiness(backend.world, 2001).businessInformation.branch.primary}`);
  const isContinuous = () =>
    businessSelectors.allBusinessList(getState()).find(({id}) => id === 2001)?.dpqInformation?.notificationSettings
      ?.continuousVoiceNotificationEnabled;
  await choose('Play the sound until order accepted');
  await waitFor(() => expect([isContinuous(), getState().chain.isFetching]).toEqual([true, false]));
  expect(getState().branch.id).toBe(2001);
});

it("a stale response for another shop doesn't change the setting", async () => {
  await signInAt(backend, 'chain@example.com');
  await dispatch(actionsChain.update());
  // The setting is on for 2001 alone, so if its late answer were applied to 2002, the other radio
  // button would be checked at the end.
  for (const shop of backend.world.businesses) shop.continuousVoiceNotification = shop.id === 2001;
  const manage = async (id: number) => {
    await dispatch(actionsChain.getBusinessById(id));
    await until(() => getState().restaurant.value?.id === id);
  };
  await manage(2001);
  const answer = backend.hold({operation: 'getNotificationSound'});
  // Mounting the page sends the request for 2001, whose answer is held back. The page is gone
  // again before the shop changes.
  renderNavigation({notificationSound}).unmount();
  await manage(2002);
  await open();
  answer();
  // Gives the late answer time to arrive. Otherwise the check below could pass before the store
  // has handled it.
  await act(() => settled(backend, 10));
  expect(isChosen('Play the sound for 20 secs')).toBe(true);
});

it('the user can start and end the background service', async () => {
  await open();
  await choose('Maximum Performance');
  expect(shown).toEqual([]);
  await choose('Optimized Battery');
  expect(device.stops).toBe(1);
  expect(getState().storage.backgroundNotification).toBe(false);
  await choose('Maximum Performance');
  expect(shown).toMatchObject([{channelId: 'bgService'}]);
  await choose('Optimized Battery');
  await choose('Maximum Performance');
  // "Maximum Performance" was pressed three times, yet the user is asked for the exemption once.
  expect(device.exemptionRequests).toBe(1);
});
