import * as v from '@badrap/valita';
import {useEffect} from 'react';

import {execPromise} from '@/base/execPromise';
import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {tryRead, withFallback} from '@/base/shape';
import {isVersionAllowed} from '@/base/version';
import {useUnleashVariant} from '@/config/flagHooks';
import {dateLib, formatDate} from '@/i18n/dates';
import {Locale} from '@/i18n/locale';
import {actionsCampaign} from '@/shared/campaigns/operations/campaign';
import {useHasPermission} from '@/store/currentReaders';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurant} from '@/store/useRestaurant';

const Invitation = v.object({allowedVersion: withFallback(v.string(), undefined), isShowBadge: v.literal(true)});

/** Returns the period of this many whole days, up to today. */
export const lastDays = (days: number) => ({
  startDate: dateLib()
    .subtract(days - 1, 'day')
    .startOf('day')
    .toDate(),
  endDate: dateLib().endOf('day').toDate(),
});

/**
 * Loads the campaigns of the last week. Returns true if the home shows a badge for the new sales report: if there are
 * campaigns, until staff have opened the report for this shop.
 */
export function useReportRevampVisible(): boolean {
  const dispatch = useAppDispatch();
  const invitation = tryRead(Invitation, useUnleashVariant('dpq.omx-app.mkt-tool-report-revamp.config-json'));
  const isInviting = invitation !== undefined && isVersionAllowed(invitation.allowedVersion);
  const shopId = useShopIfManaged()?.id;
  const isUnseen = useAppSelector(({storage}) => shopId !== undefined && !(shopId in storage.reportRevamp));
  const canSeeReport = useHasPermission('REPORT_SALES');
  const hasReports = useAppSelector(({campaign}) => campaign.campaignReportList.length > 0);

  const shopIdToLoad = isInviting && isUnseen && canSeeReport ? shopId : undefined;
  useEffect(() => {
    if (shopIdToLoad === undefined) return;
    const {startDate, endDate} = lastDays(7);
    fireAndForget(dispatch(actionsCampaign.getCampaignReportList(startDate, endDate)));
  }, [shopIdToLoad, dispatch]);

  return isInviting && isUnseen && hasReports;
}

/**
 * Returns a function that opens the sales report. `hasBadge`: the badge for the new report is shown. The function
 * then stores that staff have seen the report, and opens it with the campaigns of the last seven days.
 */
export function useReportRevampNavigate(hasBadge: boolean) {
  const dispatch = useAppDispatch();
  const businessId = useRestaurant()?.id;
  const firstVisits = useAppSelector(({storage}) => storage.reportRevamp);

  return async () => {
    if (!hasBadge || businessId === undefined) {
      navigate('saleReport');
      return;
    }
    await execPromise(dispatch(actionsStorage.set('reportRevamp', {...firstVisits, [businessId]: dateLib().unix()})));
    const {startDate, endDate} = lastDays(7);
    const day = (date: Date) => formatDate(date, 'YYYY-MM-DD', Locale.EN);
    navigate('saleReport', {
      showCampaignReportBottomSheet: true,
      startDate: day(startDate),
      endDate: day(endDate),
    });
  };
}
