/*
 * Shows the picture and texts of the partner that the create flow has put in the store, in the
 * current language, then sends staff on to choose an item. The tick lives in local state and
 * reaches storage only when staff press the confirm button.
 */
import {useState} from 'react';
import {Image, StyleSheet} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {currentLocale, t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {actionsStorage} from '@/store/operations/storage';
import {useRestaurant} from '@/store/useRestaurant';
import {CheckBox} from '@/ui/CheckBox';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {Message} from '@/ui/Message';
import {Radius, Space} from '@/ui/tokens';

type Props = {isVisible: boolean; onClose: () => void; goToSelectMenu: () => void};

/** Explains combos with the chosen partner, until staff tick "Don't show again". */
export function ComboPartnerPopup({isVisible, onClose, goToSelectMenu}: Props) {
  const dispatch = useAppDispatch();
  const partner = useAppSelector(({ui}) => ui.comboPromotionPage.partnerConfig);
  const businessId = useRestaurant()?.id;
  const popups = useAppSelector(({storage}) => storage.comboPromotionPopup);
  const [isLastTime, setLastTime] = useState(false);
  // Keep the hooks above this return: React needs the same hooks in each render, and the partner
  // can be missing in one render and present in the next.
  if (!partner) return null;

  const goOn = () => {
    if (isLastTime && businessId) {
      // The stored map has one entry per shop, and `false` means hidden. The spread keeps the
      // other shops: for shop 9, {7: false} becomes {7: false, 9: false}. `startCombo` skips the
      // popup only on `false`, so a shop without an entry still sees it.
      fireAndForget(dispatch(actionsStorage.set('comboPromotionPopup', {...popups, [businessId]: false})));
    }
    onClose();
    goToSelectMenu();
  };
  const language = currentLocale();
  return (
    <ConfirmModal isVisible={isVisible} onlyConfirm confirmText={t('common.ok')} onConfirmPress={goOn}>
      <Image source={{uri: partner.popupImage ?? undefined}} style={styles.picture} />
      <Message title={partner.popupHeaderText?.[language]} text={partner.popupBodyText?.[language]} />
      <CheckBox
        active={isLastTime}
        onActive={() => setLastTime(!isLastTime)}
        text={t('common.dontShowAgain')}
        style={styles.checkBox}
        testID="comboPartner_dontShowAgain"
      />
    </ConfirmModal>
  );
}

const styles = StyleSheet.create({
  picture: {alignSelf: 'center', width: 120, height: 120, borderRadius: Radius.R8, marginBottom: Space.S16},
  checkBox: {marginTop: Space.S16},
});
