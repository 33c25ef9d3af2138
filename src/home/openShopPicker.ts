import {navigate} from '@/base/navigate';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';

/**
 * Opens the page where the user chooses another shop: the list of branches, or the choice between cloud kitchens and
 * other shops. Does nothing if the user has a single shop.
 */
export function openShopPicker() {
  const state = getStore().getState();
  const hasKitchensAndOthers = businessSelectors.isSelectedMode(state);
  if (businessSelectors.isChain(state)) navigate('chainRestaurant');
  else if (hasKitchensAndOthers) navigate('selectedMode');
}
