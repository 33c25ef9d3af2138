import {createContext, type ReactNode, use, useEffect, useRef, useState} from 'react';
import {ActivityIndicator, Animated, Keyboard, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {AppText} from './AppText';
import {useLateAppearance} from './animation';
import {disableSiblingsBelow} from './disableSiblingsBelow';
import {Gray, Orange, Space} from './tokens';

type Save = {
  /** Something goes out, such as a mail, and nothing is kept. */
  isSending?: boolean;
  /** Offered while the save can still be given up. */
  onGiveUp?: () => void;
};

/** Covers the surrounding `SavingArea` while a save runs. Called without a save, it removes the cover. */
const SetAreaSave = createContext<(save?: Save) => void>(() => {});

const AreaSave = createContext<Save | undefined>(undefined);

/** Whether what stands in this area is being saved. */
export function useIsBeingSaved() {
  const save = use(AreaSave);
  return save !== undefined && !save.isSending;
}

/** What a save inside it covers: each `CustomSafeAreaView` has one for its page, each sheet its own. */
export function SavingArea({children}: {children: ReactNode}) {
  const [save, setSave] = useState<Save>();
  return (
    <>
      <SetAreaSave value={setSave}>
        <AreaSave value={save}>{children}</AreaSave>
      </SetAreaSave>
      {save && <SavingCover {...save} />}
    </>
  );
}

/**
 * Covers the page, or the sheet that it is in, while a change waits for an answer, however long: what would be typed
 * then would be lost. What stands over the screens can be pressed meanwhile, and the save goes on.
 */
export function Saving({visible, isSending, onGiveUp}: Save & {visible: boolean}) {
  const setAreaSave = use(SetAreaSave);
  useEffect(() => {
    if (!visible) return undefined;
    setAreaSave({isSending, onGiveUp});
    return () => setAreaSave();
  }, [setAreaSave, visible, isSending, onGiveUp]);
  return null;
}

function getText({isSending, onGiveUp}: Save) {
  // So far only the upload of a photo can be given up.
  if (onGiveUp) return t('common.saving.photo');
  return isSending ? t('common.saving.sending') : t('common.saving.text');
}

/** Takes the presses at once, but shows only when the answer lets staff wait: mostly it comes sooner, and nothing flickers. */
function SavingCover({isSending, onGiveUp}: Save) {
  const layer = useRef<View>(null);
  const opacity = useLateAppearance();
  useEffect(() => {
    Keyboard.dismiss();
    return disableSiblingsBelow(layer.current);
  }, []);
  return (
    <View ref={layer} aria-busy aria-modal style={[StyleSheet.absoluteFill, styles.layer]} testID="savingCover">
      <Animated.View style={[StyleSheet.absoluteFill, styles.content, {opacity}]}>
        <ActivityIndicator color={Orange[600]} size="large" />
        <AppText aria-live="polite" fontSize="S16" textAlign="center">
          {getText({isSending, onGiveUp})}
        </AppText>
        {onGiveUp && (
          <AppButton mode="secondary" onPress={onGiveUp} testID="savingCover_giveUp" text={t('common.saving.giveUp')} />
        )}
      </Animated.View>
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
  layer: {zIndex: 100},
  content: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.S16,
    padding: Space.S16,
    backgroundColor: `${Gray.white}e6`,
  },
});
