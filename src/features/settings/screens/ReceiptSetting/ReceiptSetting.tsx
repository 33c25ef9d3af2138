/*
 * Puts together the settings screen for printing, with cards that depend on the chosen printing
 * type and on the printer. `PrintingType` and the screen both read `useReceiptSettings`, so a
 * choice in the radio group reaches the screen through the saved settings, without props or
 * callbacks between them. The look of the receipt is left to `ReceiptLook`, and the ticket has
 * only a button for its sample.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {RECEIPT_TYPE} from '@/base/constants/orders';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useHasBuiltInPrinter, useReceiptSettings} from '@/shared/printing/receiptSettings';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Radio} from '@/ui/Radio';
import {ScrollView} from '@/ui/ScrollView';
import {SwitchRow} from '@/ui/SwitchRow';
import {Column, FontSize, Gray, Radius, Space} from '@/ui/tokens';
import {ReceiptLook} from './ReceiptLook';

/**
 * Renamed because `ORDER` stands for the kitchen's ticket here, and `ALL` for receipt and ticket
 * together.
 */
const {RECEIPT, ORDER: TICKET, ALL: BOTH} = RECEIPT_TYPE;

const Card = ({title, children}: {title?: string; children: ReactNode}) => (
  <View style={styles.card}>
    {title && (
      <AppText role="heading" fontWeight="Bold" fontSize="S16" color={Gray[700]}>
        {title}
      </AppText>
    )}
    {children}
  </View>
);

/**
 * Keeps no selection of its own. The active radio is the one whose type equals the saved
 * `receiptType`.
 */
function PrintingType() {
  const {receiptType, save} = useReceiptSettings();
  // Built during render, so that `t` runs again each time and not just once on import.
  const types = [
    {type: RECEIPT, text: t('receipt.printingType.receiptOnly')},
    {type: TICKET, text: t('receipt.printingType.orderOnly')},
    {type: BOTH, text: t('receipt.printingType.receiptAndOrder')},
  ];
  return (
    <View role="radiogroup" aria-label={t('receipt.printingType.title')} style={styles.types}>
      {types.map(({type, text}) => (
        <Radio
          key={type}
          active={receiptType === type}
          onActive={() => save('receiptType', type)}
          text={text}
          textStyle={FontSize.S16}
          testID={`receiptSetting_${type}`}
        />
      ))}
    </View>
  );
}

/** Settings for what the printer prints, and for the look of the customer's receipt. */
export default function ReceiptSetting() {
  // Choosing `TICKET` unmounts `ReceiptLook`, which then saves a footer text that is still being
  // typed.
  const {receiptType, auto_print_receipt: isAutoPrint, save} = useReceiptSettings();
  const hasBuiltInPrinter = useHasBuiltInPrinter();
  // Both cards test for the type that excludes them, so `BOTH` passes each test and shows the two.
  // `keyboardShouldPersistTaps` lets a button react to the first tap while the keyboard is open;
  // by default that tap would only close the keyboard.
  return (
    <CustomSafeAreaView>
      <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
        {hasBuiltInPrinter && (
          <Card>
            <SwitchRow
              title={t('receipt.printReceipt')}
              description={t('receipt.hintPrintReceipt')}
              value={isAutoPrint}
              onValueChange={value => save('auto_print_receipt', value)}
              testID="receiptSetting_autoPrint"
            />
          </Card>
        )}
        <Card title={t('receipt.printingType.title')}>
          <PrintingType />
        </Card>
        {receiptType !== TICKET && (
          <Card title={t('receipt.receipt.title')}>
            <ReceiptLook />
          </Card>
        )}
        {receiptType !== RECEIPT && (
          <Card title={t('receipt.orderTicket.title')}>
            <AppButton
              mode="secondary"
              text={t('receipt.orderTicket.example')}
              onPress={() => navigate('receiptOrderPreview')}
              testID="receiptSetting_orderPreview"
            />
          </Card>
        )}
      </ScrollView>
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {...Column.Form, padding: Space.S16, gap: Space.S16},
  card: {gap: Space.S16, padding: Space.S16, borderRadius: Radius.R8, backgroundColor: Gray.white},
  types: {gap: Space.S16},
});
