import {useEffect} from 'react';

import {getStore} from '@/store/current';
import {customToast} from '@/ui/customToast';

/** Hides the toast with a business insight, which would cover the consent screen. */
export function useHideInsightToast() {
  useEffect(() => {
    if (getStore().getState().insightAlert.value) customToast.hide();
  }, []);
}
