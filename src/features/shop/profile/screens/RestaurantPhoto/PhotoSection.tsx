/*
 * Common layout for the photo sections of both tabs: logo and title, description with a link to
 * the tips, preview and edit button. The caller supplies the content and does the editing in
 * `onEdit`. Opening the tips is handled here through the store, so the caller merely tracks it.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {PermissionWrapper} from '@/ui/PermissionWrapper';
import {Column, Gray, Orange, Space} from '@/ui/tokens';

import {eventRestaurantPhotoPageState} from '../../state/restaurantPhoto';

type Props = {
  logo: ReactNode;
  title: string;
  /**
   * Space at its end is trimmed and replaced by a single one, which separates the text from the
   * link that follows on the same line.
   */
  description: string;
  /** A drawing of the page on which customers see the photo. */
  preview: ReactNode;
  /**
   * Called on a press of the link, just before the tips open.
   */
  trackViewTips: () => void;
  /**
   * Reachable only through the button inside the `BIZINFO_MANAGE` wrapper.
   */
  onEdit: () => void;
  /**
   * A prefix: `restaurantPhoto_store` gives `restaurantPhoto_store_tips` and
   * `restaurantPhoto_store_edit`.
   */
  testID: string;
};

/** One of the shop's photos, with tips and a button to change it. */
export function PhotoSection({logo, title, description, preview, trackViewTips, onEdit, testID}: Props) {
  const dispatch = useAppDispatch();
  const viewTips = () => {
    trackViewTips();
    // Opens `TakePhotoGuideBottomSheet` on the page.
    dispatch(eventRestaurantPhotoPageState.setRestaurantPhotoPageState({visibleTakePhotoGuideBottomSheet: true}));
  };
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        {logo}
        <AppText fontSize="S16" role="heading" style={styles.title}>
          {title}
        </AppText>
      </View>
      <AppText color={Gray[550]} style={styles.description}>
        {`${description.trimEnd()} `}
        <AppText
          role="link"
          fontWeight="Bold"
          color={Orange[600]}
          onPress={viewTips}
          style={styles.link}
          testID={`${testID}_tips`}
        >
          {t('restaurantPhoto.viewTip')}
        </AppText>
      </AppText>
      {preview}
      <PermissionWrapper scope="BIZINFO_MANAGE">
        <AppButton
          mode="secondary"
          startIcon={<Icon name="Pencil" width={20} height={20} color={Orange[600]} />}
          text={t('restaurantPhoto.editPhoto')}
          onPress={onEdit}
          testID={`${testID}_edit`}
        />
      </PermissionWrapper>
    </View>
  );
}

/**
 * `overflow` cuts off whatever a preview draws beyond the section. The title's `flex` gives it the
 * width left beside the logo, so a long one wraps.
 */
const styles = StyleSheet.create({
  section: {...Column.Form, padding: Space.S16, overflow: 'hidden'},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
  title: {flex: 1},
  description: {marginTop: Space.S8},
  link: {textDecorationLine: 'underline'},
});
