import {getCurrentRoute, goBack} from '@/base/navigate';

/** Closes the order's page, unless another page is in front: staff may have opened the editor. */
export function leaveDetail() {
  if (getCurrentRoute() === 'orderDetail') goBack();
}
