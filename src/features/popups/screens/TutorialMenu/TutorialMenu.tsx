/*
 * Places a hole over the button and a tooltip below the hole's top, both derived from the button's
 * area in the store. Vertically the area's `y` counts, but horizontally only its width does, since
 * the button is taken to sit at the right edge. Opening it marks it as seen, and a press on the
 * overlay goes back.
 */
import {useEffect} from 'react';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {fireAndForget} from '@/base/fireAndForget';
import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {ToolTip} from '@/ui/ToolTip';
import {Space} from '@/ui/tokens';

import {MENU_HOLE_HEIGHT, TutorialMenuMask} from '../../tutorials/masks';
import {Overlay} from '../../tutorials/Overlay';
import {useOverlaySize} from '../../tutorials/useOverlaySize';

/**
 * Used while the store has no position for the button. It has no `x` because none is read.
 */
const noArea = {y: 0, width: 0, height: 0};

/** Shows the button for managing the menu, on the right of the menu's header. */
export default function TutorialMenu() {
  const dispatch = useAppDispatch();
  const {width, height} = useOverlaySize();
  const insets = useSafeAreaInsets();
  const button = useAppSelector(({tutorial}) => tutorial.manageMenuButtonPosition) ?? noArea;
  // Centres the hole on the button. An inset of 40, a `y` of 10 and a height of 30 put the centre
  // at 65, and half the hole's height is taken off.
  const top = insets.top + button.y + button.height / 2 - MENU_HOLE_HEIGHT / 2;

  useEffect(() => {
    // True means "seen".
    fireAndForget(dispatch(actionsStorage.set('visibleTutorialMenu', true)));
  }, [dispatch]);

  return (
    <Overlay onPress={goBack}>
      <TutorialMenuMask
        width={width}
        height={height}
        positionX={width - button.width - Space.S12}
        positionY={top}
        maskWidth={button.width - Space.S8}
      />
      <ToolTip
        visible
        title={t('revamp.tutorial.menu')}
        description={t('revamp.tutorial.menuDescription')}
        triangleAlign="flex-end"
        containerStyles={{
          right: Space.S12,
          top: top + 44,
          maxWidth: width - Space.S24,
        }}
      />
    </Overlay>
  );
}
