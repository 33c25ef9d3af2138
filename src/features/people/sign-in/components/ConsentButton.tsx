import {t} from '@/i18n/i18n';
import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {FontSize} from '@/ui/tokens';
import {useCountdown} from '@/ui/useCountdown';

/** If the text doesn't load in this time, staff can skip the consent and get to their orders. */
const SECONDS_UNTIL_SKIP = 10;

type Props = Pick<AppButtonProps, 'onPress' | 'style' | 'text'> & {
  testID: string;
  /** True once the text is on the page. The user can't agree before. */
  isTextShown: boolean;
  onSkip: () => void;
};

/** Accepts a consent. If its text doesn't load, the button skips the consent instead. */
export function ConsentButton({isTextShown, onPress, onSkip, text, testID, style}: Props) {
  const {secondsLeft} = useCountdown(SECONDS_UNTIL_SKIP);
  const canSkip = !isTextShown && secondsLeft === 0;
  return (
    <AppButton
      disabled={!isTextShown && !canSkip}
      maxFontSizeMultiplier={1.6}
      numberOfLines={2}
      onPress={canSkip ? onSkip : onPress}
      style={style}
      testID={canSkip ? `${testID}Later` : testID}
      text={canSkip ? t('sensitiveInformation.later') : text}
      textStyle={{...FontSize.S16, textAlign: 'center'}}
    />
  );
}
