/*
 * Draws the screen that replaces content after a crash, and reports that crash once it is shown.
 * `ErrorBoundary` passes the error, its component stack and a `resetError` function. The refresh
 * button calls that function to leave this screen. For a crash of the whole app,
 * `useRestartAfterCrash` gets the same function.
 */
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context';

import {userLog} from '@/base/userLog';
import {crashReports} from '@/device/crashReports';
import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {AppText} from './AppText';
import {CustomSafeAreaView} from './CustomSafeAreaView';
import {SomethingWrong} from './pictures/SomethingWrong';
import {Gray, Space} from './tokens';
import {useRestartAfterCrash} from './useRestartAfterCrash';

type Props = {
  error: Error;
  componentStack?: string;
  resetError: () => void;
  /** True if the whole app has crashed. Then it also restarts by itself. */
  isWholeApp?: boolean;
};

/**
 * Keeps the first 7 lines, so a stack of 30 lines loses 23 and a shorter one stays as it is.
 */
const firstLines = (stack: string) => stack.split('\n').slice(0, 7).join('\n');

/** Tells the crash-report service and the activity log. `ErrorBoundary` tells the error-reporting service. */
function reportCrash(error: Error, stack: string) {
  crashReports.log(`OMX Crash${stack}`);
  crashReports.recordError(error);
  userLog.record('OMX_Crash', `OMX Crash by showing Error Boundry with :${error}in component stack : ${stack}`);
}

/** The crash screen. Has its own `SafeAreaProvider`, since the app's may have crashed, too. */
export function ErrorBoundaryFallback({error, componentStack, resetError, isWholeApp = false}: Props) {
  // `ErrorBoundary` stores an empty string if React gives no stack. That is falsy, so it gets the
  // replacement text, too.
  const stack = componentStack ? firstLines(componentStack) : 'No stack trace available';

  // Reporting waits for the effect, since drawing can run more than once. `stack` is a string and
  // compared by value, so a redraw with the same error doesn't report it again.
  useEffect(() => reportCrash(error, stack), [error, stack]);

  // The hook is called in both cases, since React needs the same hooks in each draw. `undefined`
  // stands for no automatic restart.
  useRestartAfterCrash(isWholeApp ? resetError : undefined);

  const refresh = () => {
    userLog.record('Refresh Error Boundry', '');
    resetError();
  };

  // `initialWindowMetrics` gives the provider its insets at once, so it needn't wait for a
  // measurement before it draws. Without a header, the view has to keep clear of the status bar
  // itself.
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <CustomSafeAreaView hasHeader={false} style={styles.screen}>
        <View style={styles.message}>
          <SomethingWrong />
          <AppText role="heading" fontWeight="Bold" fontSize="S20" textAlign="center" style={styles.title}>
            {t('common.errorFallback.title')}
          </AppText>
          <AppText fontSize="S16" color={Gray[700]} textAlign="center">
            {t('common.errorFallback.description')}
          </AppText>
        </View>
        <AppButton text={t('common.errorFallback.refresh')} onPress={refresh} style={styles.button} />
      </CustomSafeAreaView>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  screen: {alignItems: 'center', padding: Space.S16, backgroundColor: Gray.white},
  message: {flex: 1, alignItems: 'center', justifyContent: 'center', maxWidth: 480},
  title: {marginTop: Space.S24, marginBottom: Space.S8},
  button: {width: '100%', maxWidth: 480},
});
