/*
 * Draws the settings tab, whose red dot joins two hints: one about adding a branch, one about
 * translation. Either is enough to show the dot, and a press clears both. The tab also reports its
 * layout to the store, where the badge of the order button reads the width.
 */
import type {LayoutChangeEvent} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {useExpatTranslationReddotByKey} from '@/shared/shop/expatTranslation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {eventTutorial} from '@/store/state/tutorial';
import {RedDot} from '@/ui/RedDot';
import type {LabelledTabItemProps} from '@/ui/tabRoutes';
import {Space} from '@/ui/tokens';

import {TabItem} from './TabItem';

/** The red dot that invites the user to add a branch. */
function useSettingReddot() {
  const dispatch = useAppDispatch();
  const shouldShow = useAppSelector(({storage}) => storage.displayAddBranchRedDot);
  // The write isn't awaited. The dot follows the flag in the store, not the press itself.
  const update = () => {
    fireAndForget(dispatch(actionsStorage.set('displayAddBranchRedDot', false)));
  };
  return {shouldShow, update};
}

/** Opens the settings. Shows a red dot until the user has seen what is new there. */
export function SettingsTab({item, label, color, isActive, onPress}: LabelledTabItemProps) {
  const dispatch = useAppDispatch();
  const {shouldShow: hasBranchDot, update: removeBranchDot} = useSettingReddot();
  const {shouldShow: hasTranslationDot, update: removeTranslationDot} =
    useExpatTranslationReddotByKey('expatTranslationSettingTab');

  const press = () => {
    onPress(item, isActive);
    removeBranchDot();
    removeTranslationDot();
  };

  // Runs at the first layout and again when it changes, such as after a rotation. Until the first
  // report, the badge assumes a fifth of the window's width.
  const reportPosition = ({nativeEvent: {layout}}: LayoutChangeEvent) =>
    dispatch(eventTutorial.setSettingsPosition(layout));

  return (
    <TabItem
      {...{name: item, label, color, isActive}}
      onPress={press}
      onLayout={reportPosition}
      iconMark={(hasBranchDot || hasTranslationDot) && <RedDot style={{top: Space.S4, right: 0}} />}
    />
  );
}
