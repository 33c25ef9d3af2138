import {useEffect} from 'react';

import {getStore} from '@/store/current';
import {customToast} from '@/ui/customToast';

/** Hides the toast with a business insight when a consent screen opens. The toast would cover the screen. */
export function useHideInsightToast() {
  useEffect(() => {
    if (getStore().getState().insightAlert.value) customToast.hide();
  }, []);
}
