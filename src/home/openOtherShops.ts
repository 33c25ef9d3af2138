import {navigate} from '@/base/navigate';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';

/** Goes back to the user's other shops. People with one stay where they are. */
export function openOtherShops() {
  const state = getStore().getState();
  if (businessSelectors.isChain(state)) navigate('chainRestaurant');
  else if (businessSelectors.isSelectedMode(state)) navigate('selectedMode');
}
