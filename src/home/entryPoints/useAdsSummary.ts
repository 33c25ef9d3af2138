import {useAppSelector} from '@/store/hooks';

/**
 * Returns the shop's advertising credit and the state of its ads. `label`: the name of this state in tracking events.
 */
export function useAdsSummary() {
  const credit = useAppSelector(state => state.adsCredit.value);
  const {adStatus: status, showAdCredit} = useAppSelector(state => state.adsStatus.value) ?? {};
  const showsCredit = Boolean(showAdCredit) && credit !== 0;
  return {credit, showsCredit, status, label: showsCredit ? 'AD_CREDIT' : (status ?? undefined)};
}
