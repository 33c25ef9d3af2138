import {type ParamListBase, type RouteProp, StackActions} from '@react-navigation/native';
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';

import {navigationRef} from '@/base/navigate';
import {AppText} from '@/ui/AppText';
import {BackArrow} from '@/ui/BackArrow';
import {HeaderTitle} from '@/ui/HeaderTitle';
import {FontSize, FontWeight, Gray} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

type Props = {route: RouteProp<ParamListBase>};

/** Closes only its own screen: a second press doesn't close the screen below. */
const BackButton = () => <BackArrow onPress={useLeaveScreen()} />;

/** Shows no arrow on the first screen of the stack. */
const backButton = ({canGoBack}: {canGoBack?: boolean}) => (canGoBack ? <BackButton /> : null);

/** A back arrow that always leads to the given screen, wherever the user came from. */
export const backArrowTo = (name: string) => () => (
  <BackArrow onPress={() => navigationRef.dispatch(StackActions.popTo(name))} />
);

const paramTitle = ({params}: Props['route']) =>
  params && 'title' in params && typeof params.title === 'string' ? params.title : '';

const commonOptions = ({route}: Props) =>
  ({
    title: paramTitle(route),
    // Shrink a long title, so that the buttons stay in the header. On phones, this only works in tabs: the screens of
    // stacks have the system's header there, which ignores these styles.
    headerTitleContainerStyle: {flexShrink: 1},
    headerRightContainerStyle: {flexBasis: 'auto'},
    headerTintColor: Gray[700],
    headerStyle: {backgroundColor: Gray.white},
  }) as const;

/** The header of the main stack's screens. The options of a route override these. */
export const navigationStackOptions = (props: Props): NativeStackNavigationOptions => ({
  ...commonOptions(props),
  headerLeft: backButton,
  headerTitle: ({children, tintColor}) => <HeaderTitle title={children} tintColor={tintColor} />,
  headerTitleAlign: 'left',
  headerBackVisible: false,
  headerBackButtonDisplayMode: 'minimal',
});

export const navigationModalOptions = (props: Props): NativeStackNavigationOptions => ({
  ...commonOptions(props),
  presentation: 'modal',
  headerLeft: backButton,
  headerBackButtonDisplayMode: 'minimal',
  headerTitleStyle: {...FontWeight.Bold, ...FontSize.S18, color: Gray[700]},
});

export const tabHeaderOptions = (props: Props) => ({
  ...commonOptions(props),
  headerTitle: ({children}: {children: string}) => (
    <AppText adjustsFontSizeToFit fontSize="S18" fontWeight="Bold" color={Gray[700]} numberOfLines={1} role="heading">
      {children}
    </AppText>
  ),
  headerTitleAlign: 'left' as const,
});
