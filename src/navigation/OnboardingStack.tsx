import {createNativeStackNavigator, type NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {isFeatureFlagEnabled} from '@/config/flags';
import {OnboardedShop} from '@/features/onboarding/steps/onboardedShop';
import {useHeldShop} from '@/store/useHeldShop';
import {Gray} from '@/ui/tokens';
import {OnboardingHeaderTitle, onboardingBack, onboardingTitle} from './OnboardingHeader';

import {screens} from './screens';
import {type Route, stackScreens} from './stackScreen';

const Stack = createNativeStackNavigator();

export const steps = {
  onboardingStart: {screen: screens.OnboardingStart, options: {headerShown: false}},
  onboardingBasicInfo: {screen: screens.OnboardingBasicInfo},
  onboardingDeliveryTime: {screen: screens.OnboardingDeliveryTime},
  onboardingAutoCall: {screen: screens.OnboardingAutoCall},
  onboardingLocation: {screen: screens.OnboardingLocation},
  onboardingAddress: {screen: screens.OnboardingAddress},
  onboardingSetting: {screen: screens.OnboardingSetting},
  onboardingMenuGroup: {screen: screens.OnboardingMenuGroup},
  onboardingAddMenu: {screen: screens.OnboardingAddMenu},
  onboardingEnd: {screen: screens.OnboardingEnd, options: {headerShown: false, gestureEnabled: false}},
  onboardingGPBanner: {screen: screens.OnboardingGPBanner, options: {headerShown: false, gestureEnabled: false}},
} satisfies Record<string, Route>;

const options = ({route}: {route: {name: string}}): NativeStackNavigationOptions => ({
  headerBackVisible: false,
  headerBackButtonDisplayMode: 'minimal',
  headerTintColor: Gray[700],
  headerTitleAlign: 'center',
  headerStyle: {backgroundColor: Gray.white},
  ...(isFeatureFlagEnabled('dpq.omx-app.fix-onboarding-header.allowed-version')
    ? {header: OnboardingHeaderTitle, animation: 'none'}
    : {headerTitle: onboardingTitle, headerLeft: onboardingBack(route.name)}),
});

/** The steps that prepare a new shop for delivery. */
export const OnboardingStack = () => (
  <OnboardedShop value={useHeldShop()}>
    <Stack.Navigator screenOptions={options}>{stackScreens(Stack, steps)}</Stack.Navigator>
  </OnboardedShop>
);
