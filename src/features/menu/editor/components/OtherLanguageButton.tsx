import {useEffect, useEffectEvent, useState} from 'react';
import {ActivityIndicator, Keyboard, StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Green, Space} from '@/ui/tokens';

type Props = {
  /** Whether the name has an English translation. */
  translated: boolean;
  loading: boolean;
  onPress: () => void;
  disabled?: boolean;
  /** Called when the keyboard closes. Editors blur the name field then, which starts the translation. */
  hideKeyboardCallback?: () => void;
};

/** Always false in browsers, since they don't report the keyboard. */
function useIsKeyboardOpen(onHide?: () => void): boolean {
  const [isOpen, setIsOpen] = useState(false);
  const hide = useEffectEvent(() => {
    setIsOpen(false);
    onHide?.();
  });
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsOpen(true)),
      Keyboard.addListener('keyboardDidHide', () => hide()),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isOpen;
}

/** Opens the screen for names in other languages. While the name is being translated, shows a spinner instead. */
export function OtherLanguageButton({translated, loading, onPress, disabled = false, hideKeyboardCallback}: Props) {
  const isKeyboardOpen = useIsKeyboardOpen(hideKeyboardCallback);
  if (loading) {
    return (
      <View aria-busy style={styles.row}>
        <AppText color={Gray[400]} style={styles.text}>
          {t('expat.waitForTranslate')}
        </AppText>
        <ActivityIndicator size="small" color={Gray[400]} />
      </View>
    );
  }
  return (
    <TouchableOpacity
      // While staff are typing the name, it has no translation yet.
      disabled={disabled || isKeyboardOpen}
      onPress={onPress}
      style={styles.row}
      testID="otherLanguageButton"
    >
      {translated ? (
        <Icon name="CheckCircle" width={20} height={20} color={Green[600]} />
      ) : (
        <Icon name="Translate" width={20} height={20} color={Gray[500]} />
      )}
      <AppText style={styles.text}>{t('expat.otherTranslationLanguage')}</AppText>
      <Icon name="RightArrow" width={16} height={16} color={Gray[500]} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    ...Frame,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.S8,
    minHeight: 44,
    marginHorizontal: Space.S16,
    paddingHorizontal: Space.S12,
  },
  text: {flex: 1},
});
