/*
 * Draws the bottom tab bar and turns presses on it into navigation. For each name in TAB_ROUTES,
 * in that order, it finds the matching route in the navigator's state, derives the label, the
 * color and the active flag, and hands them to the component for that tab. Presses come back
 * through one shared handler, except for the order tab, which gets no handler from here. The bar's
 * layout goes to the store for the tutorial each time it is measured.
 */
import type {BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {useRevampHomePageEnabled} from '@/config/flags';
import {facts} from '@/device/facts';
import {useAppDispatch} from '@/store/hooks';
import {eventTutorial} from '@/store/state/tutorial';
import {TAB_ROUTES, type TabRoute} from '@/ui/tabRoutes';
import {Gray, Orange, Space} from '@/ui/tokens';

import {MenuTab} from './MenuTab';
import {OrderHistoryTab} from './OrderHistoryTab';
import {ORDER_TOP_POSITION, OrderTab} from './OrderTab';
import {SettingsTab} from './SettingsTab';
import {TabItem} from './TabItem';

type Options = BottomTabBarProps['descriptors'][string]['options'];

/**
 * React Navigation also allows a function as tabBarLabel, so only a string is taken and the title
 * comes next. The default argument lets a tab without options through, with '' as its label.
 */
export const getLabel = ({tabBarLabel, title}: Partial<Options> = {}) =>
  typeof tabBarLabel === 'string' ? tabBarLabel : (title ?? '');

export function TabBar({state, descriptors, navigation}: BottomTabBarProps) {
  const dispatch = useAppDispatch();
  const {bottom} = useSafeAreaInsets();
  const {width} = useWindowDimensions();
  const isRevamped = useRevampHomePageEnabled();

  const onPress = (target: TabRoute, isActive: boolean) => {
    // The event needs a route key, not a name. If the state has no such route, the name stands in
    // for the key.
    const key = state.routes.find(({name}) => name === target)?.key ?? target;
    const event = navigation.emit({type: 'tabPress', target: key, canPreventDefault: true});
    // The event goes out first, so that a listener can cancel the move with preventDefault. A
    // press on the active tab still emits it, but doesn't navigate.
    if (!isActive && !event.defaultPrevented) navigation.navigate(target);
  };

  const renderTab = (name: TabRoute) => {
    const route = state.routes.find(route => route.name === name);
    const isActive = state.routes[state.index]?.name === name;
    const color = isActive ? Orange[600] : Gray[550];
    const label = getLabel(route && descriptors[route.key]?.options);
    const tab = {item: name, label, color, isActive, onPress};
    switch (name) {
      case 'manageBranch':
        return <TabItem key={name} {...{name, label, color, isActive}} onPress={() => onPress(name, isActive)} />;
      case 'manageMenu':
        return <MenuTab key={name} {...tab} />;
      case 'order':
        return <OrderTab key={name} item={name} isActive={isActive} />;
      case 'orderHistory':
        return <OrderHistoryTab key={name} {...tab} />;
      case 'settings':
        return <SettingsTab key={name} {...tab} />;
    }
  };

  // The circle comes before the bar in the tree, so the bar is painted over its lower part. It is
  // 60 wide, hence the 30: on a screen 360 wide it starts at 150 and is centered at 180.
  const hasOrderCircle = !isRevamped && facts.os === 'android';
  // The bar's height includes the bottom inset: an inset of 34 gives 84, and an inset of 0 falls
  // back to 10 and gives 60.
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
});
