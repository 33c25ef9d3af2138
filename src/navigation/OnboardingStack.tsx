/*
 * Defines the stack of onboarding screens and the header they share. `steps` holds the routes, and
 * `options` computes the header for each of them, in one of two designs that a feature flag
 * selects. Options of a single route take precedence over the shared ones, which is how some
 * screens hide the header.
 */
import {createNativeStackNavigator, type NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {isFeatureFlagEnabled} from '@/config/flags';
import {Gray} from '@/ui/tokens';
import {OnboardingHeaderTitle, onboardingBack, onboardingTitle} from './OnboardingHeader';
import {screen} from './screen';
import {type StackRoute, stackScreens} from './stackScreen';

const Stack = createNativeStackNavigator();

/**
 * The keys are the route names. `satisfies` checks every entry but keeps the exact keys in the
 * type. The last two screens also turn off the swipe gesture, so that staff can't swipe back from
 * them.
 */
export const steps = {
  onboardingStart: {screen: screen('OnboardingStart'), options: {headerShown: false}},
  onboardingBasicInfo: {screen: screen('OnboardingBasicInfo')},
  onboardingDeliveryTime: {screen: screen('OnboardingDeliveryTime')},
  onboardingAutoCall: {screen: screen('OnboardingAutoCall')},
  onboardingLocation: {screen: screen('OnboardingLocation')},
  onboardingAddress: {screen: screen('OnboardingAddress')},
  onboardingSetting: {screen: screen('OnboardingSetting')},
  onboardingMenuGroup: {screen: screen('OnboardingMenuGroup')},
  onboardingAddMenu: {screen: screen('OnboardingAddMenu')},
  onboardingEnd: {screen: screen('OnboardingEnd'), options: {headerShown: false, gestureEnabled: false}},
  onboardingGPBanner: {screen: screen('OnboardingGPBanner'), options: {headerShown: false, gestureEnabled: false}},
} satisfies Record<string, StackRoute>;

/**
 * The native back button is hidden because both designs draw their own arrow, and only if there is
 * a screen to go back to. `header` replaces the whole bar, so the title and color options above it
 * matter only for the older design. There, the route name becomes part of the arrow's label, as in
 * `headerBack_onboardingAddress`.
 */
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

/** The screens on which staff prepare a new shop for delivery, in their order. */
export const OnboardingStack = () => (
  <Stack.Navigator screenOptions={options}>{stackScreens(Stack, steps)}</Stack.Navigator>
);
