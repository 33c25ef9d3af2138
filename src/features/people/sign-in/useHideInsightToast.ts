import {useEffect} from 'react';

import {getStore} from '@/store/current';
import {customToast} from '@/ui/customToast';

/** An insight's toast would lie over a question that has to be answered first. */
export function useHideInsightToast() {
  useEffect(() => {
    if (getStore().getState().insightAlert.value) customToast.hide();
  }, []);
}
