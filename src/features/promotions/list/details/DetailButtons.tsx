/*
 * Renders a delete and an edit button as two siblings without a wrapper, so the parent has to
 * supply the row they share. Presses go straight to the callbacks, and one `disabled` flag blocks
 * both.
 */
import {StyleSheet} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {Icon} from '@/ui/Icon';
import {FontSize, Gray, Space} from '@/ui/tokens';

type Props = {disabled: boolean; onDelete: () => void; onEdit: () => void};

export const DetailButtons = ({disabled, onDelete, onEdit}: Props) => (
  <>
    <AppButton
      mode="flat"
      disabled={disabled}
      onPress={onDelete}
      startIcon={<Icon name="Bin" width={20} height={20} color={Gray[700]} />}
      style={styles.button}
      text={t('promotionInfo.deletePromotion')}
      textStyle={FontSize.S14}
      testID="promotionDetail_deleteButton"
    />
    <AppButton
      mode="flat"
      disabled={disabled}
      onPress={onEdit}
      startIcon={<Icon name="Pencil" width={20} height={20} color={Gray[700]} />}
      style={styles.button}
      text={t('promotionInfo.edit')}
      textStyle={FontSize.S14}
      testID="promotionDetail_editButton"
    />
  </>
);

/**
 * `flex: 1` gives both buttons the same width in a row, such as the footer of `DetailPage`.
 */
const styles = StyleSheet.create({button: {flex: 1, paddingHorizontal: Space.S8}});
