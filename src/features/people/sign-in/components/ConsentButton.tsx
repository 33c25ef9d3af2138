import {t} from '@/i18n/i18n';
import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {FontSize} from '@/ui/tokens';
import {useCountdown} from '@/ui/useCountdown';

/** Seconds. Orders wait behind the question. */
const SECONDS_UNTIL_SKIP = 10;

type Props = Pick<AppButtonProps, 'onPress' | 'style' | 'text'> & {
  testID: string;
  /** Whether there is something to read: nobody agrees to what isn't there. */
  isShown: boolean;
  /** Leads on without an answer. */
  onSkip: () => void;
};

/** Agrees to a text, or leads on where that doesn't come. */
export function ConsentButton({isShown, onPress, onSkip, text, testID, style}: Props) {
  const {left} = useCountdown(SECONDS_UNTIL_SKIP);
  const canSkip = !isShown && left === 0;
  return (
    <AppButton
      disabled={!isShown && !canSkip}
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
