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

/** The value in the device's storage once staff have seen the hint. For some hints, `true` means "still due". */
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

/** Whether the current visit to the page shows the hint. */
type Visit = 'away' | 'undecided' | 'hint' | 'no hint';

type VisitNow = {isVisible: boolean; areOrdersCounted: boolean; mayShow: boolean};

/** Returns the next state of a visit. Each visit is decided once. */
function nextVisit(visit: Visit, {isVisible, areOrdersCounted, mayShow}: VisitNow): Visit {
  if (!isVisible) return 'away';
  if (visit === 'away') return 'undecided';
  if (visit === 'undecided' && areOrdersCounted) return mayShow ? 'hint' : 'no hint';
  return visit;
}

/**
 * True while a hint is shown: during one visit to its page, once on each device. Each visit decides as soon as the new
 * orders are counted, and only once: a later hint would move the page under the user's finger.
 * - `isDue`: if this is false then, or if a new order waits for staff, the hint waits for the next visit.
 * - `onShow`: called when the hint is shown.
 */
export function useHint(name: HintName, {isDue = true, onShow}: Options = {}): boolean {
  const isFocused = useIsFocused();
  const isUnseen = useAppSelector(({storage}) => storage[name] !== seenValues[name]);
  const hasNewOrder = useAppSelector(selectHasNewOrder);
  const [visit, setVisit] = useState<Visit>('away');
  // A page stays visible under a tour that explains it.
  const isVisible = isFocused || (visit !== 'away' && getCurrentRoute().startsWith('tutorial'));
  const next = nextVisit(visit, {
    isVisible,
    areOrdersCounted: hasNewOrder !== undefined,
    mayShow: isDue && isUnseen && !hasNewOrder,
  });
  if (next !== visit) setVisit(next);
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

/** A tooltip that explains the element next to it, once on each device. It has its own space and covers no button. */
export const Hint = ({name, isDue, onShow, containerStyles, ...rest}: Props) => (
  <ToolTip visible={useHint(name, {isDue, onShow})} containerStyles={[styles.place, containerStyles]} {...rest} />
);

const styles = StyleSheet.create({place: {position: 'relative', alignSelf: 'flex-start', maxWidth: '100%'}});
