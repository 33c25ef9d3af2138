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
const seenValues = {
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

export type HintName = keyof typeof seenValues;

type Options = {isDue?: boolean; onShow?: () => void};

/** A visit to the page: whether it shows the hint is decided once. */
type Visit = 'away' | 'undecided' | 'hint' | 'no hint';

/**
 * Whether a hint shows. It comes once on a device, shown is seen, and stays until its page is left. That is decided once
 * for each visit, as soon as the new orders are counted. What is due too late for this one, or while an order waits, comes
 * with the next: nothing moves under the finger.
 */
export function useHint(name: HintName, {isDue = true, onShow}: Options = {}): boolean {
  const isFocused = useIsFocused();
  const isUnseen = useAppSelector(({storage}) => storage[name] !== seenValues[name]);
  const hasNewOrder = useAppSelector(selectHasNewOrder);
  const [visit, setVisit] = useState<Visit>('away');
  const wasVisible = visit !== 'away';
  // A page stays visible under a tour that explains it.
  const isVisible = isFocused || (wasVisible && getCurrentRoute().startsWith('tutorial'));
  if (isVisible !== wasVisible) setVisit(isVisible ? 'undecided' : 'away');
  else if (visit === 'undecided' && hasNewOrder !== undefined) {
    setVisit(isDue && isUnseen && !hasNewOrder ? 'hint' : 'no hint');
  }
  const isShown = visit === 'hint';

  const remember = useEffectEvent(() => {
    onShow?.();
    fireAndForget(getStore().dispatch(actionsStorage.set(name, seenValues[name])));
  });
  useEffect(() => {
    if (isShown) remember();
  }, [isShown]);
  return isShown;
}

type Props = ComponentProps<typeof ToolTip> & Options & {name: HintName};

/** Explains what stands beside it, once. It has a place of its own in the page, so that it covers no control. */
export const Hint = ({name, isDue, onShow, containerStyles, ...rest}: Props) => (
  <ToolTip visible={useHint(name, {isDue, onShow})} containerStyles={[styles.place, containerStyles]} {...rest} />
);

const styles = StyleSheet.create({place: {position: 'relative', alignSelf: 'flex-start', maxWidth: '100%'}});
