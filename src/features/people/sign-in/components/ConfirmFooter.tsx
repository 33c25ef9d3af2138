/*
 * Keeps the user from going on before they confirm a text: the tick is local state, and the parent
 * hears only of the press on "Next".
 */
import {useState} from 'react';
import {View} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {CheckBox} from '@/ui/CheckBox';
import {Space} from '@/ui/tokens';

type Props = {checkboxText: string; onNext: () => void; testID: string};

/** A "Next" button that is disabled until the user ticks the checkbox above. */
export function ConfirmFooter({checkboxText, onNext, testID}: Props) {
  // Starts unticked at each mount, and the parent can't read or preset it.
  const [isTicked, setIsTicked] = useState(false);
  return (
    <View style={{gap: Space.S12}}>
      <CheckBox
        active={isTicked}
        onActive={() => setIsTicked(!isTicked)}
        testID={`${testID}_understood`}
        text={checkboxText}
      />
      <AppButton disabled={!isTicked} onPress={onNext} testID={`${testID}_next`} text={t('common.next')} />
    </View>
  );
}
