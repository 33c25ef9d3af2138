/*
 * Offers a retry by a button and another through `useRetryOnReconnect`, both with the same
 * `onRetry`. The page doesn't follow the load itself, so the caller has to replace it after a
 * success. Without `onBack` there is no back button.
 */
import {useRetryOnReconnect} from '@/base/useRetryOnReconnect';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {BearError} from '@/ui/images/scenes';
import {MessagePage} from '@/ui/MessagePage';

/** Shown instead of a screen that didn't load. Retries when the network is back. */
export function ErrorScreen({onRetry, onBack}: {onRetry: () => void; onBack?: () => void}) {
  useRetryOnReconnect(onRetry);
  return (
    <MessagePage
      picture={<BearError width={240} height={160} />}
      text={t('error.screen.description')}
      title={t('error.screen.title')}
    >
      <AppButton onPress={onRetry} text={t('error.screen.retry')} />
      {onBack && <AppButton mode="flat" onPress={onBack} text={t('error.screen.back')} />}
    </MessagePage>
  );
}
