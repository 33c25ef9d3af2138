import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Box} from '@/ui/Box';
import {Gray} from '@/ui/tokens';

/** Replaces the page of a cancelled order, which staff no longer have to cook. */
export const CanceledOrder = () => (
  <Box flex={1} align="center" px="S16" pt="S64" bgColor={Gray.white}>
    <AppText fontWeight="Bold" fontSize="S24" color={Gray[550]} textAlign="center" testID="orderDetail_canceled">
      {t('order.order_removed')}
    </AppText>
  </Box>
);
