import {PanResponder} from 'react-native';

import {facts} from '@/device/facts';

import {openOtherShops} from '../../openOtherShops';

/** Points to the right from which a drag is meant. */
const MEANT = 30;

/** On iOS a drag to the right leads back to the user's other shops; the home tabs have no gesture of their own. */
export const {panHandlers: swipeBack} = PanResponder.create({
  onMoveShouldSetPanResponder: (_, {dx}) => facts.os === 'ios' && dx > MEANT,
  onPanResponderRelease: (_, {dx}) => {
    if (dx > MEANT) openOtherShops();
  },
});
