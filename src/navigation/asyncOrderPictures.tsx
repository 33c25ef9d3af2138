/*
 * Draws the pictures for the sheet about a changed order: a receipt with a coloured sign on a
 * tinted panel. The elements are built once, when the module loads, and kept in a table by sheet
 * type. A lookup hands out the same element again.
 */
import type {ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';

import {opacity} from '@/base/constants/styles';
import {AsyncOrderBottomSheetType} from '@/features/orders/order/state/asyncOrder';
import {Receipt, Scene, Sign, signs} from '@/ui/pictures/parts';
import {Blue, Gray, Green, Orange, Radius, Red, Space} from '@/ui/tokens';

const styles = StyleSheet.create({
  // The negative margin lets the picture reach the edges of the sheet.
  panel: {
    alignItems: 'center',
    marginHorizontal: -Space.S16,
    borderTopLeftRadius: Radius.R12,
    borderTopRightRadius: Radius.R12,
  },
});

const picture = (sign: string, color: string, ground: string) => (
  <View style={[styles.panel, {backgroundColor: ground}]}>
    <Scene width={240} height={160} ground={opacity(Gray.white, 0.5)}>
      <Receipt x={84} y={38} />
      <Sign x={138} y={90} scale={1.6} d={sign} color={color} />
    </Scene>
  </View>
);

/**
 * A type without an entry here gets undefined, and UpdateOrderInfoBottomSheet then shows no sheet
 * at all. So a new type needs its own line.
 */
const pictures: Record<string, ReactElement | undefined> = {
  [AsyncOrderBottomSheetType.IN_PROGRESS]: picture(signs.clock, Blue[600], Blue[100]),
  [AsyncOrderBottomSheetType.READY]: picture(signs.check, Green[500], Green[100]),
  [AsyncOrderBottomSheetType.CANCELLED]: picture(signs.cross, Red[600], Red[100]),
  [AsyncOrderBottomSheetType.EDITED]: picture(signs.pencil, Orange[600], Orange[100]),
  [AsyncOrderBottomSheetType.COMPLETED]: picture(signs.checks, Green[600], Green[100]),
  [AsyncOrderBottomSheetType.CANCEL_ORDER_OUTSYNCED]: picture(signs.sync, Gray[550], Gray[100]),
};

/** The drawing on the sheet about a changed order. */
export const getBottomSheetImage = (type: string): ReactElement | undefined => pictures[type];
