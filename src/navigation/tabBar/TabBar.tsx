import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {type LayoutChangeEvent, StyleSheet, useWindowDimensions, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {fireAndForget} from '@/base/fireAndForget';

import {useRevampHomePageEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {useExpatTranslationReddotByKey} from '@/shared/shop/expatTranslation';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {eventTutorial} from '@/store/state/tutorial';
import {RedDot} from '@/ui/RedDot';
import {TAB_ROUTES, type TabRoute} from '@/ui/tabRoutes';
import {Gray, Orange, Space} from '@/ui/tokens';

import {MenuTab} from './MenuTab';
import {OrderHistoryTab} from './OrderHistoryTab';
import {ORDER_TOP_POSITION, OrderTab} from './OrderTab';
import {TabItem} from './TabItem';

type Options = BottomTabBarProps['descriptors'][string]['options'];

export const getLabel = ({tabBarLabel, title}: Partial<Options> = {}) =>
  typeof tabBarLabel === 'string' ? tabBarLabel : (title ?? '');

/** The red dot that invites the user to add a branch. */
function useSettingReddot() {
  const dispatch = useAppDispatch();
  const shouldShow = useAppSelector(({storage}) => storage.displayAddBranchRedDot);
  const update = () => {
    fireAndForget(dispatch(actionsStorage.set('displayAddBranchRedDot', false)));
  };
  return {shouldShow, update};
}

export function TabBar({state, descriptors, navigation}: BottomTabBarProps) {
  const dispatch = useAppDispatch();
  const {bottom} = useSafeAreaInsets();
  const {width} = useWindowDimensions();
  const isRevamped = useRevampHomePageEnabled();
  const {shouldShow: hasBranchDot, update: removeBranchDot} = useSettingReddot();
  const {shouldShow: hasTranslationDot, update: removeTranslationDot} =
    useExpatTranslationReddotByKey('expatTranslationSettingTab');

  const onPress = (target: TabRoute, isActive: boolean) => {
    const key = state.routes.find(({name}) => name === target)?.key ?? target;
    const event = navigation.emit({type: 'tabPress', target: key, canPreventDefault: true});
    if (!isActive && !event.defaultPrevented) navigation.navigate(target);
    if (target !== 'settings') return;
    removeBranchDot();
    removeTranslationDot();
  };

  const reportSettingsPosition = ({nativeEvent: {layout}}: LayoutChangeEvent) =>
    dispatch(eventTutorial.setSettingsPosition(layout));

  const renderTab = (name: TabRoute) => {
    const route = state.routes.find(route => route.name === name);
    const isActive = state.routes[state.index]?.name === name;
    const color = isActive ? Orange[600] : Gray[550];
    const label = getLabel(route && descriptors[route.key]?.options);
    if (name === 'order') return <OrderTab key={name} item={name} isActive={isActive} />;
    if (name === 'manageMenu') return <MenuTab key={name} {...{item: name, isActive, onPress, label, color}} />;
    if (name === 'orderHistory') {
      return <OrderHistoryTab key={name} {...{item: name, isActive, onPress, label, color}} />;
    }
    const tab = {name, label, color, isActive, onPress: () => onPress(name, isActive)};
    if (name !== 'settings') return <TabItem key={name} {...tab} />;
    const redDot = (hasBranchDot || hasTranslationDot) && <RedDot style={styles.settingsDot} />;
    return <TabItem key={name} {...tab} onLayout={reportSettingsPosition} iconMark={redDot} />;
  };

  const hasOrderCircle = !isRevamped && facts.os === 'android';
  return (
    <View onLayout={({nativeEvent: {layout}}) => dispatch(eventTutorial.setTabBarPosition(layout))}>
      {hasOrderCircle && <View style={[styles.orderCircle, styles.shadow, {left: width / 2 - 30}]} />}
      <View role="tablist" style={[styles.bar, styles.shadow, {height: 50 + (bottom || 10)}]}>
        {TAB_ROUTES.map(renderTab)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {flexDirection: 'row', backgroundColor: Gray.white},
  shadow: {boxShadow: '0 -1px 6px rgba(29, 32, 33, 0.12)'},
  /** Behind the round order button. */
  orderCircle: {
    position: 'absolute',
    top: ORDER_TOP_POSITION - Space.S2,
    width: 60,
    height: 60,
    borderRadius: 30,
    backgroundColor: Gray.white,
  },
  settingsDot: {top: Space.S4, right: 0},
});
