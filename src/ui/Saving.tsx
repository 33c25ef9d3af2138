import {createContext, use, useEffect, useRef, useState} from 'react';
import {ActivityIndicator, Keyboard, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {AppText} from './AppText';
import {holdSiblings} from './holdSiblings';
import {Gray, Orange, Space} from './tokens';

type Save = {
  /** Offered while the save can still be given up. */
  onGiveUp?: () => void;
};

/** Given by `CustomSafeAreaView`: covers its page, until it is called with nothing. */
export const PageCover = createContext<(save?: Save) => void>(() => {});

/**
 * Covers the form while its save waits for an answer, however long: what would be typed then would be lost. What stands
 * over the screens can be pressed meanwhile, and the save goes on.
 */
export function Saving({visible, onGiveUp}: Save & {visible: boolean}) {
  const cover = use(PageCover);
  useEffect(() => {
    if (!visible) return undefined;
    cover({onGiveUp});
    return () => cover();
  }, [cover, visible, onGiveUp]);
  return null;
}

export function SavingCover({onGiveUp}: Save) {
  const layer = useRef<View>(null);
  useEffect(() => {
    Keyboard.dismiss();
    return holdSiblings(layer.current);
  }, []);
  return (
    <View ref={layer} aria-busy aria-modal style={[StyleSheet.absoluteFill, styles.layer]} testID="savingCover">
      <ActivityIndicator color={Orange[600]} size="large" />
      <AppText aria-live="polite" fontSize="S16" textAlign="center">
        {t(onGiveUp ? 'common.saving.photo' : 'common.saving.text')}
      </AppText>
      {onGiveUp && (
        <AppButton mode="secondary" onPress={onGiveUp} testID="savingCover_giveUp" text={t('common.saving.giveUp')} />
      )}
    </View>
  );
}

/** Ends with what is asked for, or with nothing when the user gives up. */
export type WaitFor = <Needed>(needed: Promise<Needed>) => Promise<Needed | undefined>;

/** What a save needs first, and may be given up for: `const photo = await waitFor(upload)` gives nothing then. */
export function useGivingUp() {
  const [giveUp, setGiveUp] = useState<() => void>();
  const waitFor: WaitFor = async needed => {
    const givenUp = new Promise<undefined>(resolve => setGiveUp(() => () => resolve(undefined)));
    try {
      return await Promise.race([needed, givenUp]);
    } finally {
      setGiveUp(undefined);
    }
  };
  return [waitFor, giveUp] as const;
}

const styles = StyleSheet.create({
  layer: {
    zIndex: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S16,
    padding: Space.S16,
    backgroundColor: `${Gray.white}e6`,
  },
});
