import {createContext, type ReactNode, use, useEffect, useRef, useState} from 'react';
import {ActivityIndicator, Animated, Keyboard, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';

import {AppButton} from './AppButton';
import {AppText} from './AppText';
import {disableSiblingsBelow} from './disableSiblingsBelow';
import {Gray, Orange, Space} from './tokens';
import {useLateAppearance} from './useLateAppearance';

// Each page and each sheet is a `SavingArea`. A form inside draws `Saving`, which makes the area cover itself.

type Cover = {
  /** True if something is sent, such as an email or a photo, rather than saved. */
  isSending?: boolean;
  /** Shows a button that gives up the save. */
  onGiveUp?: () => void;
};

/** Covers the surrounding `SavingArea`, or removes the cover if called without argument. */
const SetCoverContext = createContext<(cover?: Cover) => void>(() => {});

const CoverContext = createContext<Cover | undefined>(undefined);

/** Returns true while the page or sheet is being saved. Sending an email or a photo doesn't count. */
export function useIsBeingSaved() {
  const cover = use(CoverContext);
  return cover !== undefined && !cover.isSending;
}

/** Draws a page or sheet, and covers it while a `Saving` inside is visible. */
export function SavingArea({children}: {children: ReactNode}) {
  const [cover, setCover] = useState<Cover>();
  return (
    <>
      <SetCoverContext value={setCover}>
        <CoverContext value={cover}>{children}</CoverContext>
      </SetCoverContext>
      {cover && <SavingCover {...cover} />}
    </>
  );
}

/**
 * Covers its page or sheet while a change is being saved, however long: anything typed meanwhile would be lost. The
 * back button and notices still work.
 */
export function Saving({visible, isSending, onGiveUp}: Cover & {visible: boolean}) {
  const setCover = use(SetCoverContext);
  useEffect(() => {
    if (!visible) return undefined;
    setCover({isSending, onGiveUp});
    return () => setCover();
  }, [setCover, visible, isSending, onGiveUp]);
  return null;
}

function getText({isSending, onGiveUp}: Cover) {
  // So far only the upload of a photo can be given up.
  if (onGiveUp) return t('common.saving.photo');
  return isSending ? t('common.saving.sending') : t('common.saving.text');
}

/** Blocks presses at once, but appears only after a moment, so that nothing flickers. */
function SavingCover({isSending, onGiveUp}: Cover) {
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
