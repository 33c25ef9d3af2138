/*
 * Shows a popup that offers editing an order with sold-out dishes as an alternative to cancelling
 * it. It changes nothing itself: each button is tracked and then calls the parent's function.
 */
import {useEffect} from 'react';
import {t} from '@/i18n/i18n';
import type {OrderDetail} from '@/shared/orders/orderRecord';
import {getOrderLabel} from '@/shared/orders/shortOrderNumber';
import {AppText} from '@/ui/AppText';
import {ButtonGroup} from '@/ui/ButtonGroup';
import {InfoModal} from '@/ui/InfoModal';

import {trackOutOfStockImpression, trackOutOfStockNoticePress} from '../../cancelTracking';
import {OutOfStockPicture} from './OutOfStockPicture';

type Props = {
  order: OrderDetail;
  isVisible: boolean;
  /**
   * The group of translations, which must hold `title`, `description`, `cancel` and `accept`. It
   * lets the same popup serve two situations with different wording.
   */
  texts: 'order.outOfStockPopup' | 'order.outOfStockAfterAcceptPopup';
  /** Name of the edit button in the analytics. */
  editCategory: string;
  onEdit: () => void;
  onCancel: () => void;
};

/** Suggests to edit the order instead of cancelling it. */
export function OutOfStockNotice({order, isVisible, texts, editCategory, onEdit, onCancel}: Props) {
  // Sent each time the popup becomes visible, since the component may be mounted while hidden.
  useEffect(() => {
    if (isVisible) trackOutOfStockImpression();
  }, [isVisible]);
  const cancel = () => {
    trackOutOfStockNoticePress('cancelOrderButton');
    onCancel();
  };
  // Tracked under the parent's `editCategory`, because the edit button can have a different name
  // in each situation, while the cancel button has a fixed one.
  const edit = () => {
    trackOutOfStockNoticePress(editCategory);
    onEdit();
  };
  return (
    <InfoModal
      isVisible={isVisible}
      picture={<OutOfStockPicture />}
      title={`${getOrderLabel(order)}: ${t(`${texts}.title`)}`}
      buttons={
        <ButtonGroup
          textLeft={t(`${texts}.cancel`)}
          textRight={t(`${texts}.accept`)}
          onPressLeft={cancel}
          onPressRight={edit}
          testIDLeft="outOfStockNotice_cancel"
          testIDRight="outOfStockNotice_keep"
        />
      }
    >
      <AppText fontSize="S16" textAlign="center">
        {t(`${texts}.description`)}
      </AppText>
    </InfoModal>
  );
}
