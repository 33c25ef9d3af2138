/*
 * Renders a dialog with two answers, each a thunk that tracks the click and closes the popup.
 * Staying open settles the question at once. Closing leads on to the `holiday` screen and,
 * depending on a flag and on the shop's closing dates, may leave the question unsettled. The close
 * button of the modal saves no answer and tracks nothing.
 */
import {StyleSheet, View} from 'react-native';

import {isE2E} from '@/base/build';
import {navigate} from '@/base/navigate';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {isFeatureFlagEnabled} from '@/config/flags';
import {getRemoteConfigValue, useRemoteConfigValue} from '@/config/remoteConfig';
import {isThaiLocale, t} from '@/i18n/i18n';
import {actionsHolidayPopup} from '@/shared/shop/operations/holidayPopup';
import {closesInHoliday} from '@/store/holidayPopup';
import {useAppDispatch} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import type {AppThunk} from '@/store/types';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';

import {HolidayPicture} from './pictures';

/**
 * `el` is the same for both answers and ties them to this popup, while `ec` tells which one was
 * given.
 */
const trackAnswer = (ec: string) => customTrackEvent({ec, ea: EVENT_ACTION.click, el: 'holidayPopup'});

/**
 * Saves `false` whatever the flag says, unlike `openClosingPage`: a shop that stays open has
 * nothing left to enter, so this answer is final.
 */
const stayOpen = (): AppThunk => dispatch => {
  trackAnswer('openDuringHoliday');
  dispatch(actionsHolidayPopup.saveMayAskAgain(false));
  dispatch(actionsPopup.close());
};

/** Opens the page on which the shop closes for the holiday. */
const openClosingPage = (): AppThunk => (dispatch, getState) => {
  trackAnswer('closeDuringHoliday');
  // Read at the moment of the press, from the state and the config getter, since a thunk can't
  // call hooks.
  const isClosedInHoliday = closesInHoliday(
    getState().restaurant.value,
    getRemoteConfigValue('holidayPopup').defaultDate,
  );
  // With this flag, the popup shows again until the shop has entered that it closes.
  const asksUntilClosed = isFeatureFlagEnabled('dpq.omx-app.improve-holiday-popup.allowed-version');
  // For example, with the flag on and closing dates of -1, nothing is saved and the question may
  // return. With the flag off, the same shop gets `false` saved and isn't asked again.
  if (!asksUntilClosed || isClosedInHoliday) dispatch(actionsHolidayPopup.saveMayAskAgain(false));
  // Pauses the other popups. The home ends the pause when it is in front again.
  dispatch(actionsPopup.setDisable(true, 'home'));
  // Comes after the pause. The other way round, the next popup could take this one's place before
  // the holiday page opens.
  dispatch(actionsPopup.close());
  navigate('holiday', {noBackButton: true, updateHolidayStorage: true, fromHolidayPopup: true});
};

/** Asks whether the shop opens on the coming public holiday. */
export default function HolidayPopup() {
  const dispatch = useAppDispatch();
  const {th, en} = useRemoteConfigValue('holidayPopup').holidayTitle;
  // Stands below the hooks, because React needs them called in the same order on each render.
  if (isE2E()) return null;
  return (
    <AppModal isVisible onCloseButtonPress={() => dispatch(actionsPopup.close())}>
      <View style={styles.content}>
        <HolidayPicture width={216} height={144} />
        <Message title={isThaiLocale() ? th : en} text={t('holiday.popup.description')} />
        <AppButton
          width="95%"
          text={t('holiday.popup.close')}
          onPress={() => dispatch(openClosingPage())}
          testID="holidayPopup_close"
        />
        <AppButton
          mode="flat"
          width="95%"
          text={t('holiday.popup.open')}
          onPress={() => dispatch(stayOpen())}
          testID="holidayPopup_open"
        />
      </View>
    </AppModal>
  );
}

const styles = StyleSheet.create({content: {alignItems: 'center', gap: Space.S12, paddingBottom: Space.S8}});
