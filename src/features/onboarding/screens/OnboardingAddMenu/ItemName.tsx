/*
 * The name field for the first item of a menu, with a help panel for shops of the mart kind. The
 * parent owns the name and its faults; only whether the help is open is kept here.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {MenuNameSuggestion} from '@/shared/menu/MenuNameSuggestion';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Orange} from '@/ui/tokens';
import type {Faults} from './firstItem';

type Props = {name: string; onChange: (name: string) => void; isMart: boolean; faults: Faults};

/**
 * The order decides which message shows if several faults are set: a missing name comes first,
 * then emoji, then a duplicate. Only the last message quotes the name.
 */
function getNameError(name: string, faults: Faults): string | undefined {
  if (faults.empty) return t('menu.error_menu_name_required');
  if (faults.emojiName) return t('error.special_character');
  if (faults.taken) return t('menu.editMenu.alertDuplicateMenu.message', {value: name});
  return undefined;
}

/**
 * The icon shows for a mart while the name is empty. It toggles the help, and a press on the help
 * closes it.
 */
export function ItemName({name, onChange, isMart, faults}: Props) {
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  return (
    <View style={styles.inFront}>
      <FormTextField
        $endIcon={isMart && name === '' && <Icon name="InfoCircle" width={20} height={20} color={Orange[600]} />}
        $endIconLabel={t('martMenu.suggestion.title')}
        $errorMessage={getNameError(name, faults)}
        $hintMessage={t(`onboarding.menu.exampleDescription.${isMart ? 'mart' : 'food'}`)}
        $hintMessageNumberOfLines={1}
        $label={t('onboarding.menu.name')}
        $onPressEndIcon={() => setIsHelpOpen(!isHelpOpen)}
        onChangeText={onChange}
        testID="onboardingAddMenu_name"
        value={name}
      />
      <MenuNameSuggestion isVisible={isHelpOpen} onPress={() => setIsHelpOpen(false)} style={styles.help} />
    </View>
  );
}

/**
 * The help is laid over what follows the field. Without the `zIndex`, later siblings would be
 * drawn on top of it.
 */
const styles = StyleSheet.create({
  inFront: {zIndex: 1},
  help: {top: 44, right: 0},
});
