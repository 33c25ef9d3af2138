import {useEffect} from 'react';

import {notBuiltComponent} from '@/base/notBuilt';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';

const QueuedPopup = notBuiltComponent('Popup');

/** Shows the popups of the queue, one after the other. */
export function Popup() {
  const dispatch = useAppDispatch();
  const head = useAppSelector(({popup}) => (popup.disable ? undefined : popup.list[0]));

  // Until they are built they leave at once: dialogs and the home's delivery switch wait for an empty queue.
  useEffect(() => {
    if (head) dispatch(actionsPopup.close());
  }, [dispatch, head]);

  return head ? <QueuedPopup /> : null;
}
