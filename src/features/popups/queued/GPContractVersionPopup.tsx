/*
 * Shows a modal with a red-framed title, a description that can scroll, and a button that leads to
 * the contract screen. A contract version held in the payment state decides whether the modal can
 * be dismissed: a mandatory one takes away the close handler, which leaves the button as the way
 * on. Both ways out dispatch the same close action to the popup state.
 */
import {ScrollView, StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsPopup} from '@/store/operations/popup';
import {AppButton} from '@/ui/AppButton';
import {AppModal} from '@/ui/AppModal';
import {AppText} from '@/ui/AppText';
import {Radius, Red, Space} from '@/ui/tokens';

/** Announces a new version of the shop's contract on the commission (GP), and opens it. */
export default function GPContractVersionPopup() {
  const dispatch = useAppDispatch();
  // Undefined as long as no contract version is stored. That counts as not mandatory, so the modal
  // keeps its close button.
  const isMandatory = useAppSelector(({ePayment}) => ePayment.value.gpContractVersion?.force_show_banner);

  const onCloseModal = () => dispatch(actionsPopup.close());
  const onOpenEpaymentForm = () => {
    // Closes first, so that the popup has left the store before the contract screen opens.
    onCloseModal();
    navigate('gpContractVersion');
  };
  return (
    <AppModal isVisible scrollsInside onCloseButtonPress={isMandatory ? undefined : onCloseModal}>
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.content}
      >
        <View style={styles.title}>
          <AppText fontWeight="Bold" fontSize="S18" color={Red[600]} textAlign="center" role="heading">
            {t('e_payment.popup.title')}
          </AppText>
        </View>
        <AppText>{t('e_payment.popup.description')}</AppText>
      </ScrollView>
      <AppButton text={t('e_payment.popup.readMore')} onPress={onOpenEpaymentForm} testID="gpContractVersion_read" />
    </AppModal>
  );
}

/**
 * `flexGrow: 0` keeps the text area as low as a short text needs, and `flexShrink: 1` lets a long
 * one scroll instead of pushing the button out.
 */
const styles = StyleSheet.create({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {gap: Space.S16, padding: Space.S8, paddingBottom: Space.S16},
  title: {padding: Space.S8, borderWidth: 1, borderColor: Red[600], borderRadius: Radius.R4},
});
