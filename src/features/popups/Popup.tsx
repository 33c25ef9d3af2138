import {useEffect} from 'react';

import {notBuiltComponent} from '@/base/notBuilt';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';

const QueuedPopup = notBuiltComponent('Popup');

/** Shows the popups of the queue, one after the other. */
export function Popup() {
  const dispatch = useAppDispatch();
  const head = useAppSelector(({popup}) => popup.list[0]);

  // Until they are built they leave at once, also while a screen holds popups back (`popup.disable`): dialogs and the
  // home's delivery switch wait for an empty queue.
  useEffect(() => {
    if (head) dispatch(actionsPopup.close());
  }, [dispatch, head]);

  return head ? <QueuedPopup /> : null;
}
