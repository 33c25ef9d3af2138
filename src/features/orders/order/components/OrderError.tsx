import {fireAndForget} from '@/base/fireAndForget';
import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {BearError} from '@/ui/images/scenes';
import {MessagePage} from '@/ui/MessagePage';

/** Shown in place of orders that couldn't be loaded. Keep this page if `onRetry` fails: it alone tells the user. */
export const OrderError = ({onRetry}: {onRetry: () => Promise<unknown>}) => (
  <MessagePage
    picture={<BearError width={216} height={144} />}
    testID="orderError"
    text={t('order.orderListError.description')}
    title={t('order.orderListError.title')}
  >
    <AppButton onPress={() => fireAndForget(onRetry())} text={t('error.try_again')} />
  </MessagePage>
);
