import {useIsFocused} from '@react-navigation/native';
import {type ComponentProps, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {getCurrentRoute} from '@/base/navigate';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {selectHasNewOrder} from '@/store/mightHaveNewOrder';
import {actionsStorage} from '@/store/operations/storage';
import type {StorageState} from '@/store/storageState';
import {ToolTip} from '@/ui/ToolTip';

/** What the device keeps of each hint that was seen. */
const seen = {
  pressReportIcon: true,
  pressServiceFeeButton: true,
  pressShareIcon: true,
  showMenuSalesChannelTooltip: false,
  promotionReportHint: false,
  tooltip_email: 'YES',
  tooltip_reward_setting: 'YES',
  tutorial_order_new: 'YES',
  visibleChangeStorePhotoTooltip: false,
  visibleMenuOptionPresetTooltip: false,
  visibleUseMenuOptionPresetTooltip: false,
} satisfies Partial<StorageState>;

export type HintName = keyof typeof seen;

type When = {isDue?: boolean; onShow?: () => void};

/**
 * Whether a hint shows. It comes once on a device, shown is seen, and stays until its page is left. That is decided once
 * for each visit, as soon as the new orders are counted. What is due too late for this one, or while an order waits, comes
 * with the next: nothing moves under the finger.
 */
export function useHint(name: HintName, {isDue = true, onShow}: When = {}): boolean {
  const isFocused = useIsFocused();
  const isUnseen = useAppSelector(({storage}) => storage[name] !== seen[name]);
  const hasNewOrder = useAppSelector(selectHasNewOrder);
  const [visit, setVisit] = useState<{isInSight: boolean; isShown?: boolean}>({isInSight: false});
  // A page stays in sight while a tour explains it.
  const isInSight = isFocused || (visit.isInSight && getCurrentRoute().startsWith('tutorial'));
  const isShown = visit.isInSight && visit.isShown === true;
  if (visit.isInSight !== isInSight) setVisit({isInSight});
  else if (isInSight && visit.isShown === undefined && hasNewOrder !== undefined) {
    setVisit({isInSight, isShown: isDue && isUnseen && !hasNewOrder});
  }

  const remember = useEffectEvent(() => {
    onShow?.();
    fireAndForget(getStore().dispatch(actionsStorage.set(name, seen[name])));
  });
  useEffect(() => {
    if (isShown) remember();
  }, [isShown]);
  return isShown;
}

type Props = ComponentProps<typeof ToolTip> & When & {name: HintName};

/** Explains what stands beside it, once. It has a place of its own in the page, so that it covers no control. */
export const Hint = ({name, isDue, onShow, containerStyles, ...rest}: Props) => (
  <ToolTip visible={useHint(name, {isDue, onShow})} containerStyles={[styles.place, containerStyles]} {...rest} />
);

const styles = StyleSheet.create({place: {position: 'relative', alignSelf: 'flex-start', maxWidth: '100%'}});
