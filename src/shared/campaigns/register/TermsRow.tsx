/*
 * Shows one translated sentence as a checkbox row with a link inside it. The parent owns the
 * ticked state and changes it in `onPress`.
 */
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {CheckBoxIcon} from '@/ui/CheckBox';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

/**
 * `onPress` belongs to the whole row, `onRead` only to the link within the sentence.
 */
type Props = {isTicked: boolean; disabled: boolean; onPress: () => void; onRead: () => void};

/** The checkbox to accept a campaign's terms, with a link to them. */
export function TermsRow({isTicked, disabled, onPress, onRead}: Props) {
  const [before, link, after] = t('campaign.agreeTermsAndCondition').split(/<\/?terms>/);
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={isTicked}
      delay={0}
      disabled={disabled}
      onPress={onPress}
      style={styles.terms}
      testID="termsCheckbox"
    >
      <CheckBoxIcon disable={disabled} isActive={isTicked} testID="termsCheckbox" />
      <AppText color={Gray[550]} style={styles.text}>
        {before}
        <AppText color={Orange[600]} onPress={onRead} testID="termsLink">
          {link}
        </AppText>
        {after}
      </AppText>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  terms: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flex: 1},
});
