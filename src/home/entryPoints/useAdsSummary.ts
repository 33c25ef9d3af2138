import {useAppSelector} from '@/store/hooks';

/** What is known of the advertisements of the business being managed. `label` names it to the trackers. */
export function useAdsSummary() {
  const credit = useAppSelector(state => state.adsCredit.value);
  const {adStatus: status, showAdCredit} = useAppSelector(state => state.adsStatus.value) ?? {};
  const showsCredit = Boolean(showAdCredit) && credit !== 0;
  return {credit, showsCredit, status, label: showsCredit ? 'AD_CREDIT' : (status ?? undefined)};
}
