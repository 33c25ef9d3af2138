import {t} from '@/i18n/i18n';
import {AppButton, type AppButtonProps} from '@/ui/AppButton';
import {FontSize} from '@/ui/tokens';
import {useCountdown} from '@/ui/useCountdown';

/** Seconds. Orders wait behind the question. */
const PATIENCE = 10;

type Props = Pick<AppButtonProps, 'onPress' | 'style' | 'text'> & {
  testID: string;
  /** Whether there is something to read: nobody agrees to what isn't there. */
  isShown: boolean;
  /** Leads on without an answer. */
  onPutOff: () => void;
};

/** Agrees to a text, or leads on where that doesn't come. */
export function ConsentButton({isShown, onPress, onPutOff, text, testID, style}: Props) {
  const {left} = useCountdown(PATIENCE);
  const isPutOff = !isShown && left === 0;
  return (
    <AppButton
      disabled={!isShown && !isPutOff}
      maxFontSizeMultiplier={1.6}
      numberOfLines={2}
      onPress={isPutOff ? onPutOff : onPress}
      style={style}
      testID={isPutOff ? `${testID}Later` : testID}
      text={isPutOff ? t('sensitiveInformation.later') : text}
      textStyle={{...FontSize.S16, textAlign: 'center'}}
    />
  );
}
