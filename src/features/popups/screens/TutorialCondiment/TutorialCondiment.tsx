/*
 * Draws an overlay with a hole around `wishesArea`, which comes from the store, and a tooltip that
 * ends at the hole's upper edge. Mask and tooltip share `left` and `top`, so they move together
 * when the area changes. Mounting alone marks the tutorial as seen, and a press on the overlay
 * goes back.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {selectWishesArea} from '@/shared/tutorials/wishesPlace';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {ToolTip} from '@/ui/ToolTip';
import {Space} from '@/ui/tokens';
import {TutorialCondimentMask} from '../../tutorials/masks';
import {Overlay} from '../../tutorials/Overlay';
import {useOverlaySize} from '../../tutorials/useOverlaySize';

/** Shows where an order has the customer's wishes about condiments and cutlery. */
export default function TutorialCondiment() {
  const dispatch = useAppDispatch();
  const {width, height} = useOverlaySize();
  const wishesArea = useAppSelector(selectWishesArea);
  // The hole starts S8 inside the area and is S16 narrower, which leaves the same gap on both
  // sides. A width of 0 falls back to the overlay's width.
  const left = wishesArea.x + Space.S8;
  const top = wishesArea.y - Space.S4;

  useEffect(() => {
    // True means "seen".
    fireAndForget(dispatch(actionsStorage.set('visibleTutorialCondiment', true)));
  }, [dispatch]);

  // The tooltip's `bottom` counts upwards: with a height of 800 and a `top` of 300, it ends 500
  // above the bottom.
  return (
    <Overlay onPress={goBack}>
      <View style={styles.window}>
        <TutorialCondimentMask
          width={width}
          height={height}
          left={left}
          top={top}
          maskWidth={(wishesArea.width || width) - Space.S16}
          maskHeight={wishesArea.height + Space.S8}
        />
      </View>
      <ToolTip
        visible
        title={t('order.condimentTooltip.title')}
        description={t('order.condimentTooltip.description')}
        triangle="bottom"
        triangleAlign="flex-start"
        containerStyles={{left: left + Space.S4, bottom: height - top, maxWidth: width - Space.S24}}
      />
    </Overlay>
  );
}

// `wishesArea` counts from the top of the window. This overlay may begin lower, but both end at the bottom.
const styles = StyleSheet.create({window: {position: 'absolute', bottom: 0}});
