import {useEffect, useState} from 'react';
import {StatusBar} from 'react-native';
import {initialWindowMetrics, SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider} from 'react-redux';

import {errorReports} from '@/base/errorReports';
import {UnleashProvider} from '@/config/UnleashProvider';
import {scriptErrors} from '@/device/scriptErrors';
import {splash} from '@/device/splash';
import {forgetFirstLink} from '@/navigation/links/useIncomingLinks';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {ErrorBoundary} from '@/ui/ErrorBoundary';
import {ErrorBoundaryFallback} from '@/ui/ErrorBoundaryFallback';

import {AppContent} from './AppContent';

/** Returns the latest uncaught error, if any, and a function to forget it. */
function useFatalError() {
  const [fatal, setFatal] = useState<Error>();
  useEffect(
    () =>
      scriptErrors.onFatal(error => {
        errorReports.captureException(error);
        setFatal(error);
      }),
    [],
  );
  return [fatal, () => setFatal(undefined)] as const;
}

/** Hides the splash screen once the app is ready, or its start has failed. */
function HideSplash() {
  const hasContent = useAppSelector(({appReady}) => appReady.isAppReady || appReady.hasStartFailed);
  useEffect(() => {
    if (hasContent) splash.hide();
  }, [hasContent]);
  return null;
}

export function App() {
  const [fatal, forgetFatal] = useFatalError();

  // At unmount, so that the next start opens its own link.
  useEffect(() => forgetFirstLink, []);

  return (
    <Provider store={getStore()}>
      {/* By default, Android's status bar has white text, which is invisible on the app's white screens. */}
      <StatusBar barStyle="dark-content" />
      <HideSplash />
      {fatal ? (
        <ErrorBoundaryFallback error={fatal} resetError={forgetFatal} isWholeApp />
      ) : (
        <UnleashProvider>
          <ErrorBoundary isWholeApp>
            <SafeAreaProvider initialMetrics={initialWindowMetrics}>
              <AppContent />
            </SafeAreaProvider>
          </ErrorBoundary>
        </UnleashProvider>
      )}
    </Provider>
  );
}
