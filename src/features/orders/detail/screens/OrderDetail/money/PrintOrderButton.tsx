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

type Paper = 'RECEIPT' | 'ORDER';

const papers = {
  ORDER: {event: 'printOrderButton', text: 'order.print.orderTicket', icon: 'List'},
  RECEIPT: {event: 'printReceiptButton', text: 'order.print.receipt', icon: 'Receipt'},
} as const;

/** In these statuses, staff are asked whether they still want the ticket or receipt. */
const STATUSES_TO_CONFIRM: readonly string[] = [
  ORDER_STATUS.FINISH,
  ORDER_STATUS.DELIVERING,
  ORDER_STATUS.READY_TO_PICK_UP,
];

/** Lets staff print the order's ticket and receipt, as often as they like. */
export function PrintOrderButton() {
  const dispatch = useAppDispatch();
  const {orderStatus} = useOpenOrder();
  const isCloudKitchen = useIsCloudKitchen();
  const isPrinting = useAppSelector(state => state.printer.isPrinting);
  const {isPrintOrder, isPrintReceipt} = useAppSelector(state => state.ui.orderDetailPage);
  if (orderStatus === ORDER_STATUS.CREATED || !hasPrinter()) return null;

  const print = (paper: Paper) => {
    customTrackEvent({ec: papers[paper].event, ea: EVENT_ACTION.click, el: 'order'});
    const startPrinting = () => dispatch(actionsOrderDetailPage.printMenu(RECEIPT_TYPE[paper], PrintBy.Manual, 0));
    const mustConfirm = isCancelled(orderStatus) || STATUSES_TO_CONFIRM.includes(orderStatus);
    if (!mustConfirm) {
      startPrinting();
      return;
    }
    const status = isCancelled(orderStatus) ? 'CANCEL' : orderStatus;
    dispatch(
      actionsAlert.setCustomAlert(t(`receipt.confirmation.title_${status}`), t('receipt.confirmation.description'), [
        {text: t('receipt.confirmation.print'), onPress: startPrinting},
        {text: t('receipt.confirmation.back')},
      ]),
    );
  };

  const renderButton = (paper: Paper, isPrinted: boolean) => (
    <AppButton
      mode="flat"
      size="medium"
      disabled={isPrinting}
      numberOfLines={2}
      onPress={() => print(paper)}
      startIcon={<PrintingIcon paper={paper} isPrinting={isPrinting} isPrinted={isPrinted} />}
      style={styles.button}
      text={t(papers[paper].text)}
      textStyle={styles.text}
      testID={`orderDetail_print_${paper}`}
    />
  );
  return (
    <View style={styles.row}>
      {!isCloudKitchen && renderButton('ORDER', isPrintOrder)}
      {renderButton('RECEIPT', isPrintReceipt)}
    </View>
  );
}

function PrintingIcon({paper, isPrinting, isPrinted}: {paper: Paper; isPrinting: boolean; isPrinted: boolean}) {
  if (isPrinting) return <ActivityIndicator color={Orange[600]} />;
  if (isPrinted) return <Icon name="CheckCircleTransparent" color={Green[600]} />;
  return <Icon name={papers[paper].icon} />;
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S8, paddingHorizontal: Space.S16, paddingTop: Space.S16},
  button: {flex: 1, minHeight: 44, paddingHorizontal: Space.S8},
  text: {fontSize: 14, textAlign: 'center'},
});
