/*
 * Draws the buttons that print an order's ticket and receipt, and starts the printing through the
 * store. A press is tracked first; then the order's status decides whether printing starts at once
 * or after a question in an alert. The store reports back whether printing is going on and which
 * papers were printed, and the buttons' icons follow that. Nothing is drawn for an order that is
 * still in the status CREATED, or if there is no printer.
 */
import {ActivityIndicator, StyleSheet, View} from 'react-native';

import {ORDER_STATUS, RECEIPT_TYPE} from '@/base/constants/orders';
import {customTrackEvent, EVENT_ACTION} from '@/base/tracking';
import {useIsCloudKitchen} from '@/features/orders/order/cloudKitchen';
import {actionsOrderDetailPage} from '@/features/orders/order/operations/orderDetailPage';
import {t} from '@/i18n/i18n';
import {isCancelled} from '@/shared/orders/orderEnd';
import {PrintBy} from '@/shared/printing/orderPrinter';
import {hasPrinter} from '@/shared/printing/printers/PrinterFactory';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsAlert} from '@/store/operations/alert';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {Green, Orange, Space} from '@/ui/tokens';
import {useOpenOrder} from '../../../useOpenOrder';

/** "ORDER" is the kitchen's ticket. */
type Printout = 'RECEIPT' | 'ORDER';

/** Leaves the time of the acceptance off the paper. */
const NO_ACCEPTED_TIME = 0;

/**
 * The keys are the values of Printout. The same keys select the RECEIPT_TYPE and end the buttons'
 * test IDs, so renaming one affects those too.
 */
const printouts = {
  ORDER: {event: 'printOrderButton', text: 'order.print.orderTicket', icon: 'List'},
  RECEIPT: {event: 'printReceiptButton', text: 'order.print.receipt', icon: 'Receipt'},
} as const;

/** In these statuses, staff are asked whether they still want the ticket or receipt. */
const STATUSES_TO_CONFIRM: readonly string[] = [
  ORDER_STATUS.FINISH,
  ORDER_STATUS.DELIVERING,
  ORDER_STATUS.READY_TO_PICK_UP,
];

/** Returns the status for the question's title. Undefined if staff aren't asked. */
function getStatusToConfirm(orderStatus: string): string | undefined {
  // Cancelled orders share one title, whatever their exact status, so the fixed ending CANCEL is
  // returned instead of the status itself.
  if (isCancelled(orderStatus)) return 'CANCEL';
  // The returned status becomes the end of a translation key, so a status added to the list also
  // needs a text under receipt.confirmation.title_ with its name.
  return STATUSES_TO_CONFIRM.includes(orderStatus) ? orderStatus : undefined;
}

/** Lets staff print the order's ticket and receipt, as often as they like. */
export function PrintOrderButton() {
  const dispatch = useAppDispatch();
  const {orderStatus} = useOpenOrder();
  const isCloudKitchen = useIsCloudKitchen();
  // One flag for both papers: while it is set, both buttons are disabled and both show the
  // spinner.
  const isPrinting = useAppSelector(state => state.printer.isPrinting);
  const {isPrintOrder: isTicketPrinted, isPrintReceipt: isReceiptPrinted} = useAppSelector(
    state => state.ui.orderDetailPage,
  );
  // Has to follow the hooks above, as the status can change from CREATED while the component stays
  // mounted, and React needs the same hooks on each render.
  if (orderStatus === ORDER_STATUS.CREATED || !hasPrinter()) return null;

  const print = (printout: Printout) => {
    // Tracked before the question, so a press counts even if staff then choose not to print.
    customTrackEvent({ec: printouts[printout].event, ea: EVENT_ACTION.click, el: 'order'});
    // Kept as a function because it runs either right away or later, from the alert's button.
    // PrintBy.Manual marks the job as started by hand.
    const startPrinting = () =>
      dispatch(actionsOrderDetailPage.printMenu(RECEIPT_TYPE[printout], PrintBy.Manual, NO_ACCEPTED_TIME));
    const status = getStatusToConfirm(orderStatus);
    if (!status) {
      startPrinting();
      return;
    }
    // The second button has no onPress of its own, so choosing it dispatches no print job.
    dispatch(
      actionsAlert.setCustomAlert(t(`receipt.confirmation.title_${status}`), t('receipt.confirmation.description'), [
        {text: t('receipt.confirmation.print'), onPress: startPrinting},
        {text: t('receipt.confirmation.back')},
      ]),
    );
  };

  const renderButton = (printout: Printout, isPrinted: boolean) => (
    <AppButton
      mode="flat"
      size="medium"
      disabled={isPrinting}
      numberOfLines={2}
      onPress={() => print(printout)}
      startIcon={<PrintingIcon printout={printout} isPrinting={isPrinting} isPrinted={isPrinted} />}
      style={styles.button}
      text={t(printouts[printout].text)}
      textStyle={styles.text}
      testID={`orderDetail_print_${printout}`}
    />
  );
  // A cloud kitchen gets the receipt button alone, which then fills the row because the buttons
  // have flex 1.
  return (
    <View style={styles.row}>
      {!isCloudKitchen && renderButton('ORDER', isTicketPrinted)}
      {renderButton('RECEIPT', isReceiptPrinted)}
    </View>
  );
}

function PrintingIcon({
  printout,
  isPrinting,
  isPrinted,
}: {
  printout: Printout;
  isPrinting: boolean;
  isPrinted: boolean;
}) {
  // The order matters: during a reprint the paper already counts as printed, and the spinner must
  // win over the check mark.
  if (isPrinting) return <ActivityIndicator color={Orange[600]} />;
  if (isPrinted) return <Icon name="CheckCircleTransparent" color={Green[600]} />;
  return <Icon name={printouts[printout].icon} />;
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8, paddingHorizontal: Space.S16, paddingTop: Space.S16},
  button: {flex: 1, minHeight: 44, paddingHorizontal: Space.S8},
  text: {fontSize: 14, textAlign: 'center'},
});
