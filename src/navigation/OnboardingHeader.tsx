import type {NativeStackHeaderProps} from '@react-navigation/native-stack';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {goBack} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {BackArrow} from '@/ui/BackArrow';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

/** The title, with a bar below it that has a colored part for each finished step. */
function TitleWithSteps() {
  const steps = useAppSelector(({onboarding}) => onboarding.value.step);
  return (
    <View style={styles.title}>
      <AppText role="heading" fontWeight="Bold" fontSize="S18" color={Gray[700]}>
        {t('onboarding.title')}
      </AppText>
      <View style={styles.steps}>
        {steps.map((isFinished, index) => (
          // Steps have no other id than their index.
          <View key={index} style={[styles.step, isFinished && styles.finished]} />
        ))}
      </View>
    </View>
  );
}

// A feature flag in `OnboardingStack` chooses the header: the older one, with `onboardingTitle` and `onboardingBack`,
// or `OnboardingHeaderTitle`.

export const onboardingTitle = () => <TitleWithSteps />;

export const onboardingBack =
  (route: string) =>
  ({canGoBack}: {canGoBack?: boolean}) =>
    canGoBack ? <BackArrow accessibilityLabel={`headerBack_${route}`} onPress={goBack} /> : null;

/** Replaces the whole header bar, not only the title. */
export function OnboardingHeaderTitle({back, navigation}: NativeStackHeaderProps) {
  const {top} = useSafeAreaInsets();
  return (
    <View style={[styles.bar, {paddingTop: top + Space.S24}]}>
      <View style={styles.left}>{back && <BackArrow tintColor={Gray[550]} onPress={navigation.goBack} />}</View>
      <View style={styles.middle}>
        <TitleWithSteps />
      </View>
      <View style={styles.right} />
    </View>
  );
}

const styles = StyleSheet.create({
  title: {alignItems: 'center'},
  steps: {flexDirection: 'row', paddingVertical: Space.S4},
  step: {width: 30, height: 4, marginRight: Space.S8, borderRadius: Radius.R6, backgroundColor: Gray[400]},
  finished: {backgroundColor: Orange[600]},
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 0.5,
    borderColor: Gray[250],
    backgroundColor: Gray.white,
  },
  left: {flex: 1},
  middle: {flex: 8, alignItems: 'center'},
  right: {flex: 2},
});
