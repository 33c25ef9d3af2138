import {PanResponder} from 'react-native';

import {navigate} from '@/base/navigate';
import {facts} from '@/device/facts';
import {businessSelectors} from '@/store/businessSelectors';
import {getStore} from '@/store/current';

/** Points to the right from which a drag is meant. */
const MEANT = 30;

/** On iOS a drag to the right leads back to the user's other shops; the home tabs have no gesture of their own. */
export const {panHandlers: swipeBack} = PanResponder.create({
  onMoveShouldSetPanResponder: (_, {dx}) => facts.os === 'ios' && dx > MEANT,
  onPanResponderRelease: (_, {dx}) => {
    if (dx <= MEANT) return;
    const state = getStore().getState();
    if (businessSelectors.isChain(state)) navigate('chainRestaurant');
    else if (businessSelectors.isSelectedMode(state)) navigate('selectedMode');
  },
});
