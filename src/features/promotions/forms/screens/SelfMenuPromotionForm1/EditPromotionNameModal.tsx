/*
 * Keeps the typed name in local state and passes it to the caller on save; cancelling or the back
 * button closes the dialog without a change.
 */
import {useState} from 'react';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {ConfirmModal} from '@/ui/ConfirmModal';
import {GrowingField} from '@/ui/GrowingField';
import {Space} from '@/ui/tokens';

type Props = {name: string; onUpdate: (name: string) => void; onClose: () => void};

/** Lets staff change the name of a combo, except for its prefix. The dialog is open while it is mounted. */
export function EditPromotionNameModal({name, onUpdate, onClose}: Props) {
  // `name` is read at mount, so a later change of the prop doesn't replace what staff have typed.
  const [text, setText] = useState(name);
  return (
    <ConfirmModal
      isVisible
      confirmText={t('common.save')}
      disableConfirm={!text.trim()}
      onBackButtonPress={onClose}
      onCancelPress={onClose}
      onConfirmPress={() => {
        // The text goes out as typed, with outer spaces; trimming just decides whether saving is
        // enabled.
        onUpdate(text);
        onClose();
      }}
    >
      <AppText fontSize="S18" fontWeight="Bold" role="heading" style={{marginBottom: Space.S16}}>
        {t('promotion.editPromotionName')}
      </AppText>
      <GrowingField $label={t('promotion.promotion_name')} onChangeText={setText} testID="promotionName" value={text} />
    </ConfirmModal>
  );
}
