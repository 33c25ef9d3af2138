import {getCurrentRoute, goBack} from '@/base/navigate';

/** Goes back to the orders. Whoever accepted the order to edit it is in the editor by now, and stays there. */
export function leaveDetail() {
  if (getCurrentRoute() === 'orderDetail') goBack();
}
