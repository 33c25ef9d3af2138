/*
 * Requests a sales report by email for the chosen days, from a button that has its own tooltip. A
 * press runs a thunk that checks the permission and the email address and then asks for
 * confirmation in an alert; only the alert's send button starts the request. The days come from
 * the store's date range and the branch from the history's choice, both read when the request is
 * built. A success shows a modal for a short time, a failure an alert with a retry.
 */
import {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {navigate} from '@/base/navigate';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {actionsReports} from '@/shared/reports/operations/reports';
import {Hint} from '@/shared/tutorials/Hint';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {hasPermissionByNamespaceId, hasPermissionEveryNamespaces} from '@/store/permissionSelectors';
import {ALL_BRANCHES} from '@/store/state/branch';
import type {AppThunk, RootState} from '@/store/types';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {EmailIcon} from '@/ui/EmailIcon';
import {Icon} from '@/ui/Icon';
import {Saving} from '@/ui/Saving';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Green, Orange, Radius, Space} from '@/ui/tokens';
import {isShortEnoughForReport, toServerDay} from '../../days';
import {historyBranch} from '../../reloadHistory';

const SUCCESS_SHOWN_MS = 2000;

const mayReportBranch = (state: RootState) =>
  hasPermissionByNamespaceId(state, 'REPORT_DOWNLOAD', historyBranch(state).namespaceId);
const isForAllBranches = (state: RootState) => historyBranch(state).id === ALL_BRANCHES;

/** Requests the report of the chosen days. Returns true if the server has accepted the request. */
const sendReport = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const {dateRange} = getState();
  const {id} = historyBranch(getState());
  // `ALL_BRANCHES` is a marker and not the ID of a shop, so for all branches the request carries
  // no ID.
  const request = {
    startDate: toServerDay(dateRange.startDate),
    endDate: toServerDay(dateRange.endDate),
    restaurantId: id === ALL_BRANCHES ? undefined : id,
  };
  // An undefined first item counts as a failure, so the operation has to resolve to something else
  // when it succeeds; even null would do.
  const [sent] = await execPromise(dispatch(actionsReports.sendReport(request)));
  return sent !== undefined;
};

/** Asks the user to confirm the report, or to add an email address. Without the permission, an alert says so. */
const askToSend =
  (send: () => void): AppThunk =>
  (dispatch, getState) => {
    const state = getState();
    // For all branches, the user needs the permission in each of them.
    if (!mayReportBranch(state) && !hasPermissionEveryNamespaces(state, 'REPORT_DOWNLOAD')) {
      const texts = 'order_history.noPermissionSendReportAlert';
      dispatch(actionsAlert.setCustomAlert(t(`${texts}.title`), t(`${texts}.message`)));
      return;
    }
    const user = state.userSettings.value;
    if (user && !user.email) {
      // Users who sign in with a phone number may have no email address.
      dispatch(
        actionsAlert.setCustomAlert(t('order_history.popup_title'), '', [
          {text: t('order_history.cancel')},
          {text: t('settings.add_email'), onPress: () => navigate('editEmail')},
        ]),
      );
      return;
    }
    // The fallback applies only while the user's settings are missing, because a loaded user
    // without an address has already returned above. The confirmation then shows an empty address.
    const email = user?.email ?? '';
    dispatch(
      actionsAlert.setCustomAlert(t('order_history.popup_title'), t('order_history.popup_detail', {email}), [
        {text: t('order_history.cancel')},
        {text: t('order_history.send'), onPress: send},
      ]),
    );
  };

/** A tooltip for the button `EmailReport` below it. It shows only once. */
export function EmailReportHint() {
  // Waits for the statistics of the first chosen day, so the tooltip doesn't appear while they are
  // still loading. A range that is too long or an active filter also holds it back.
  const isDue = useAppSelector(
    state =>
      state.orderHistory.value.statistics[toServerDay(state.dateRange.startDate)] !== undefined &&
      isShortEnoughForReport(state.dateRange) &&
      mayReportBranch(state) &&
      state.ui.orderHistoryFilter.selectedFilter.length === 0,
  );
  return (
    <Hint
      name="tooltip_email"
      isDue={isDue}
      description={t('order_history.sendEmail')}
      triangle="bottom"
      triangleAlign="flex-end"
      containerStyles={styles.hint}
    />
  );
}

/** A button that sends the sales report of the chosen days to the user's email address. */
export function EmailReport() {
  const dispatch = useAppDispatch();
  // For all branches the button shows without a permission check. `askToSend` makes that check on
  // the press and can then explain a refusal.
  const isOffered = useAppSelector(state => isForAllBranches(state) || mayReportBranch(state));
  const isPossible = useAppSelector(state => isShortEnoughForReport(state.dateRange));
  const [isSent, setIsSent] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The cleanup reads the ref when the component unmounts, so it stops the latest timer and no
  // state is set afterwards.
  useEffect(() => () => clearTimeout(timer.current), []);

  // Ends without waiting for an answer to the alert. A retry is therefore a new run and not a call
  // nested in this one, which matters as only one may run at a time.
  const [sendOnce, isSending] = useOneAtATime(async (retry: () => void) => {
    const isAccepted = await dispatch(sendReport());
    if (isAccepted) {
      setIsSent(true);
      // The modal gets no handler for closing, so this timer is what hides it.
      timer.current = setTimeout(() => setIsSent(false), SUCCESS_SHOWN_MS);
      return;
    }
    dispatch(
      actionsAlert.setCustomAlert(t('order_history.error_title'), t('order_history.error_detail'), [
        {text: t('order_history.cancel')},
        {text: t('order_history.try_again'), onPress: retry},
      ]),
    );
  });
  // Passes itself as the retry, so "Try again" takes the same path through `sendOnce` and offers a
  // further retry if it fails again.
  function send() {
    sendOnce(send);
  }
  if (!isOffered) return null;
  return (
    <View>
      <Saving isSending visible={isSending} />
      <TouchableOpacity
        accessibilityLabel={t('order_history.sendEmail')}
        disabled={!isPossible}
        onPress={() => dispatch(askToSend(send))}
        style={styles.button}
        testID="orderHistory_email"
      >
        <EmailIcon color={isPossible ? Orange[600] : Gray[300]} />
      </TouchableOpacity>
      <AppModal isVisible={isSent}>
        <View style={styles.sent}>
          <EmailIcon color={Orange[600]} size={64} />
          <Icon name="CheckCircle" width={28} height={28} color={Green[600]} />
          <AppText fontWeight="Bold" fontSize="S16" textAlign="center">
            {t('order_history.success')}
          </AppText>
        </View>
      </AppModal>
    </View>
  );
}

const styles = StyleSheet.create({
  hint: {alignSelf: 'flex-end', width: 180},
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderWidth: 1,
    borderColor: Gray[150],
    borderRadius: Radius.R8,
  },
  sent: {alignItems: 'center', gap: Space.S8, padding: Space.S16},
});
