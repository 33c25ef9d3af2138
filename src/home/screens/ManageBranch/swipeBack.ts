import {PanResponder} from 'react-native';

import {facts} from '@/device/facts';

import {openShopPicker} from '../../openShopPicker';

/** Points. A shorter drag doesn't count as a swipe. */
const MIN_DISTANCE = 30;

/** On iOS, a swipe to the right opens the user's other shops. The navigator has no swipe gesture for the home. */
export const {panHandlers: swipeBack} = PanResponder.create({
  onMoveShouldSetPanResponder: (_, {dx}) => facts.os === 'ios' && dx > MIN_DISTANCE,
  onPanResponderRelease: (_, {dx}) => {
    if (dx > MIN_DISTANCE) openShopPicker();
  },
});
