import {type ComponentProps, useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {useLoad} from '@/base/useLoad';
import {canShow, failIfPageMissing, WebPage} from '@/device/webPage';
import {WaitingPage} from '@/ui/WaitingPage';

type Props = ComponentProps<typeof WebPage> & {
  /** Called when the document appears or disappears. */
  onShown?: (isShown: boolean) => void;
};

/**
 * Shows a document from the web, such as terms. If it doesn't load, a retry button shows in place of the server's error
 * page.
 */
export function DocumentPage(props: Props) {
  const [attempt, setAttempt] = useState(0);
  return <DocumentAttempt key={`${attempt} ${props.url}`} {...props} retry={() => setAttempt(attempt + 1)} />;
}

function DocumentAttempt({url, onShown, onState, onError, retry, ...page}: Props & {retry: () => void}) {
  // Only browsers check this in advance, since they don't call `onError`.
  const [, isMissing, isChecking] = useLoad(() => failIfPageMissing(url));
  const [hasLoadFailed, setHasLoadFailed] = useState(false);
  const [hasLoaded, setHasLoaded] = useState(false);
  const hasFailed = isMissing || hasLoadFailed || !canShow(url);
  const isShown = hasLoaded && !hasFailed;

  const notify = useEffectEvent((isShown: boolean) => onShown?.(isShown));
  useEffect(() => {
    if (!isShown) return undefined;
    notify(true);
    return () => notify(false);
  }, [isShown]);

  if (hasFailed) return <WaitingPage hasFailed retry={retry} />;
  return (
    <View style={styles.page}>
      {!isChecking && (
        <WebPage
          {...page}
          onError={error => {
            setHasLoadFailed(true);
            onError?.(error);
          }}
          onState={state => {
            if (!state.isLoading) setHasLoaded(true);
            onState?.(state);
          }}
          url={url}
        />
      )}
      {!isShown && (
        <View style={StyleSheet.absoluteFill}>
          <WaitingPage />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({page: {flex: 1, alignSelf: 'stretch'}});
