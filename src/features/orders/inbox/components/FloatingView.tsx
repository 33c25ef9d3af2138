import {type ReactNode, useState} from 'react';
import {Animated, PanResponder} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {dateLib} from '@/i18n/dates';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {ignoreNextClick} from '@/ui/press';

/** In points. If the finger moves farther than this, it drags the view. Otherwise it presses the view. */
const DRAG_DISTANCE = 4;

function createDrag() {
  const offset = new Animated.ValueXY();
  const end = () => {
    offset.flattenOffset();
    ignoreNextClick();
  };
  const {panHandlers} = PanResponder.create({
    onMoveShouldSetPanResponderCapture: (_, {dx, dy}) => Math.hypot(dx, dy) > DRAG_DISTANCE,
    onPanResponderGrant: () => offset.extractOffset(),
    onPanResponderMove: (_, {dx, dy}) => offset.setValue({x: dx, y: dy}),
    onPanResponderRelease: end,
    onPanResponderTerminate: end,
  });
  return {offset, panHandlers};
}

/** A view that the user can drag to another place. */
export function FloatingView({children, testID}: {children: ReactNode; testID?: string}) {
  const [{offset, panHandlers}] = useState(createDrag);
  return (
    <Animated.View {...panHandlers} style={{transform: offset.getTranslateTransform()}} testID={testID}>
      {children}
    </Animated.View>
  );
}

/** Returns whether the user has closed the bubble today, and a function that closes it for today. */
export function useBubbleClosedToday(bubble: 'ads' | 'gp') {
  const dispatch = useAppDispatch();
  const closed = useAppSelector(({storage}) => storage.bubbleClosedDate);
  const date = closed[bubble];
  const close = () =>
    fireAndForget(dispatch(actionsStorage.set('bubbleClosedDate', {...closed, [bubble]: new Date()})));
  return [Boolean(date) && dateLib(date).isSame(dateLib(), 'day'), close] as const;
}
