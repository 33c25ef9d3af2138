import {createElement, useImperativeHandle} from 'react';
import {View} from 'react-native';

import type {Coordinate} from '../position/types';
import type {PinMapView} from './types';

/** The places that maps were moved to by `moveTo`. */
export const moves: Coordinate[] = [];

/** Tests call its handlers, as the map would. */
export const PinMap: PinMapView = ({ref, ...props}) => {
  useImperativeHandle(ref, () => ({
    moveTo: place => {
      moves.push(place);
      props.onMove?.(place);
    },
  }));
  return createElement(View, props);
};
