/*
 * Builds a list of reports from the user settings in the store and draws a switch for each. A
 * change goes out as a request, and the switch takes its position from the store, so there is no
 * local copy to keep in step.
 */
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsUserSettings} from '@/store/operations/userSettings';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {SwitchRow} from '@/ui/SwitchRow';
import {Gray, Green} from '@/ui/tokens';

const {updateUserAcceptDailyBalanceReport, updateUserSubscribeMonthlyReport, updateUserSubscribeWeeklyReport} =
  actionsUserSettings;

/**
 * Tells to which address the reports go. Once the user has verified it, switches for the daily, weekly and monthly
 * report follow.
 */
export function ReportSwitch() {
  const dispatch = useAppDispatch();
  const {value: settings, isFetching} = useAppSelector(state => state.userSettings);
  // Anything but an explicit true, such as a restaurant that isn't loaded, leaves out the daily
  // report.
  const hasGp = useRestaurant()?.businessInformation.grossProfitInformation?.enabled === true;
  const isEmailVerified = Boolean(settings?.emailVerifiedTime);
  const dailyReport = {
    text: t('reportEmail.getDailyReportViaEmail'),
    isOn: settings?.acceptDailyBalanceReport,
    // Only creates the operation. Nothing is sent until `onValueChange` dispatches it.
    change: (isOn: boolean) => updateUserAcceptDailyBalanceReport({acceptDailyBalanceReport: isOn}),
  };
  // The order here is the order on the page. With `hasGp` there are three switches, without it
  // two: weekly and monthly. The text also serves as the React key, so no two reports may share
  // one.
  const reports = [
    ...(hasGp ? [dailyReport] : []),
    {
      text: t('reportEmail.getWeeklyReportViaEmail'),
      isOn: settings?.subscribeWeeklyReport,
      change: (isOn: boolean) => updateUserSubscribeWeeklyReport({subscribeWeeklyReport: isOn}),
    },
    {
      text: t('reportEmail.getMonthlyReportViaEmail'),
      isOn: settings?.subscribeMonthlyReport,
      change: (isOn: boolean) => updateUserSubscribeMonthlyReport({subscribeMonthlyReport: isOn}),
    },
  ];
  // While settings are being fetched the switches are disabled, so a second change can't be made
  // on top of a running one. A setting that is missing shows as off.
  return (
    <>
      <AppText color={Gray[550]}>
        {t('reportEmail.sendMailDescription', {value: settings?.email ?? ''})}
        <AppText color={Green[700]} onPress={() => navigate('account')} testID="reportEmail_account">
          {t('reportEmail.myAccount')}
        </AppText>
      </AppText>
      {isEmailVerified &&
        reports.map(({text, isOn, change}) => (
          <SwitchRow
            key={text}
            disabled={isFetching}
            onValueChange={next => fireAndForget(dispatch(change(next)))}
            title={text}
            value={isOn ?? false}
          />
        ))}
    </>
  );
}
