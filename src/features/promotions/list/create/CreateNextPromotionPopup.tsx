/*
 * Offers a follow-up order discount and reports the answer to tracking. Both ways out close the
 * popup, but only the confirm button goes on to `onCreateNext`.
 */
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {Message} from '@/ui/Message';
import {Space} from '@/ui/tokens';

import {RoundPicture} from '../components/RoundPicture';
import {trackCloseNextMinPurchasePopup, trackCreateNextMinPurchasePopup} from '../promotionTracker';

type Props = {onClose: () => void; onCreateNext: () => void};

/** Shown after staff have created an order discount. Suggests another one for larger orders. */
export function CreateNextPromotionPopup({onClose, onCreateNext}: Props) {
  // The backdrop and the cancel button share this handler, so both count as the same tracked
  // close.
  const leave = () => {
    trackCloseNextMinPurchasePopup();
    onClose();
  };
  const goOn = () => {
    // Closes before the next promotion is started, so the popup is gone even if the contract check
    // or the limit then stops the flow.
    onClose();
    trackCreateNextMinPurchasePopup();
    onCreateNext();
  };
  return (
    <ConfirmModal
      isVisible
      cancelText={t('common.close')}
      confirmText={t('minimumPurchasePromotion.successPopup.createNew')}
      onBackdropPress={leave}
      onCancelPress={leave}
      onConfirmPress={goOn}
    >
      <View style={styles.column}>
        <RoundPicture name="Receipt" size={120} />
        <Message
          title={t('minimumPurchasePromotion.successPopup.title')}
          text={t('minimumPurchasePromotion.successPopup.description')}
        />
      </View>
    </ConfirmModal>
  );
}

const styles = StyleSheet.create({column: {alignItems: 'center', gap: Space.S8}});
