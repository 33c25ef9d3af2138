/*
 * Lays out a titled box whose controls depend on how complete the details are and where they are
 * managed. With `shouldAdd` an explanation and an add button take the place of the edit link and
 * the hint, and with `isPOS` a notice takes the place of the children. Both controls call the same
 * `onEdit` and need the permission to manage business information.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';

import {t} from '@/i18n/i18n';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Frame, Gray, Orange, Space} from '@/ui/tokens';

/**
 * The test id is also the stem for the controls, which append `_edit` and `_add`. `onLayout` is
 * set on the outermost view, so it measures the whole box, title included.
 */
type Props = Pick<ViewProps, 'onLayout' | 'testID'> & {
  /**
   * Also read out after the word for "edit" as the link's accessibility label, since several boxes
   * on a page have the same link text.
   */
  title: string;
  /** Shows a hint that more details would help customers. */
  suggestion?: boolean;
  /** True if the shop has no details here yet. Then `addText` explains what to add. */
  shouldAdd?: boolean;
  /**
   * Shown only with `shouldAdd`; otherwise it is ignored.
   */
  addText?: string;
  /** True if these details are managed in the point-of-sale service. Then they are read-only. */
  isPOS?: boolean;
  /**
   * Runs for the edit link and for the add button alike. A caller that must tell them apart has to
   * check its own data, as MyRestaurant does for conveniences.
   */
  onEdit: () => void;
  /**
   * Still rendered with `shouldAdd`, below the add button, so children should draw nothing
   * misleading when the details are missing.
   */
  children: ReactNode;
};

/** A box with some details of the shop, and a link to edit them. */
export const DetailBox = ({
  title,
  suggestion,
  shouldAdd,
  addText,
  isPOS,
  onEdit,
  onLayout,
  testID,
  children,
}: Props) => (
  <View onLayout={onLayout} style={styles.box} testID={testID}>
    <View style={styles.row}>
      <AppText fontSize="S16" fontWeight="Bold" role="heading" style={styles.text}>
        {title}
      </AppText>
      <PermissionWrapper scope="BIZINFO_MANAGE" visible={!shouldAdd && !isPOS}>
        <TouchableOpacity
          accessibilityLabel={`${t('my_restaurant.edit')} ${title}`}
          hitSlop={12}
          onPress={onEdit}
          testID={`${testID}_edit`}
        >
          <AppText color={Orange[600]} fontWeight="Medium">
            {t('my_restaurant.edit')}
          </AppText>
        </TouchableOpacity>
      </PermissionWrapper>
    </View>
    {shouldAdd && (
      <>
        <AppText color={Gray[550]}>{addText}</AppText>
        <PermissionWrapper scope="BIZINFO_MANAGE">
          <AppButton
            mode="flat"
            size="medium"
            onPress={onEdit}
            startIcon={<Icon name="Add" width={20} height={20} color={Gray[700]} />}
            style={styles.add}
            testID={`${testID}_add`}
            text={t('my_restaurant.home.add_info')}
          />
        </PermissionWrapper>
      </>
    )}
    {isPOS ? <AppText color={Gray[700]}>{t('my_restaurant.home.service_detail.posManaged')}</AppText> : children}
    {suggestion && !shouldAdd && (
      <View style={styles.row}>
        <Icon name="SparkleStar" width={20} height={20} color={Orange[600]} />
        <AppText color={Gray[550]} fontSize="S12" style={styles.text}>
          {t('my_restaurant.home.suggestion')}
        </AppText>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  box: {...Frame, gap: Space.S8, padding: Space.S16},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  text: {flex: 1},
  add: {alignSelf: 'flex-start'},
});
