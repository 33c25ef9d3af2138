/*
 * Shows the amount that a shop owes, with one button to its invoices and one to the support chat.
 * Each button calls the caller's optional callback first and then opens its target, so callers can
 * add steps but not replace the navigation. The notice and the support button are exported for use
 * without the debt.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {formatAmount} from '@/i18n/numbers';
import {startSalesforceChat} from '@/shared/support/supportChat';
import type {Business} from '@/store/business';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Message} from '@/ui/Message';
import {Gray, Red, Space} from '@/ui/tokens';

type OverdueProps = {
  business?: Business;
  /** Called before the invoices open. */
  onInvoice?: () => void;
  /** Called before the support chat opens. */
  onSupport?: () => void;
};

/** Replaces a shop's page while the shop owes commission. */
export function Overdue({business, onInvoice, onSupport}: OverdueProps) {
  // Undefined if the shop or its summary is missing, so `formatAmount` has to accept that.
  const value = formatAmount(business?.gpSummary?.outstandingBalance);
  return (
    <>
      <StopNotice title={t('overdue.header')} body={t('overdue.description', {value})} />
      <AppButton
        text={t('overdue.invoice')}
        onPress={() => {
          onInvoice?.();
          navigate('finance', {path: '/debt'});
        }}
        testID="manageBranch_overdue"
      />
      <SupportButton
        onPress={() => {
          onSupport?.();
          startSalesforceChat({restaurant: business});
        }}
        testID="overdue_supportButton"
      />
    </>
  );
}

/**
 * Null texts are passed on to `Message` as they are. `children` appear below the text, inside the
 * centred column.
 */
type StopNoticeProps = {title?: string | null; body?: string | null; children?: ReactNode};

/** Says why the page is blocked. */
export const StopNotice = ({title, body, children}: StopNoticeProps) => (
  <View style={styles.notice}>
    <Icon name="Alert" width={60} height={60} color={Red[600]} />
    <Message title={title} text={body} />
    {children}
  </View>
);

/**
 * Starts no chat by itself: `onPress` has to do that, as in `Overdue`.
 */
export const SupportButton = ({onPress, testID}: {onPress: () => void; testID: string}) => (
  <AppButton
    mode="flat"
    text={t('call_support')}
    startIcon={<Icon color={Gray[700]} height={24} name="Headphones" width={24} />}
    onPress={onPress}
    testID={testID}
  />
);

const styles = StyleSheet.create({notice: {alignItems: 'center', gap: Space.S8, marginBottom: Space.S12}});
