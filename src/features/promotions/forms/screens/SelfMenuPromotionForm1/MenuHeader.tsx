/*
 * Shows the photo, name, prices and description of the item, and for a combo opens the dialog that
 * renames it. The item comes in as a prop, but a new name goes straight to `menu` in the store,
 * from where the screen passes it down again. The photo works differently: the parent owns the
 * upload and hands in its progress and the edit handler.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {getComboKeyword} from '@/shared/promotions/combos';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Orange, Space} from '@/ui/tokens';

import {Description} from '../../components/Description';
import {Prices} from '../../components/Prices';
import {type PhotoUpload, PromotionImage} from '../../components/PromotionImage';
import {EditPromotionNameModal} from './EditPromotionNameModal';

/**
 * Sets the whole item, so the caller spreads the current `menu` into it to keep the photo and
 * prices.
 */
const setMenu = (menu: MenuItem) => getStore().dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu}));

type Props = {
  menu: MenuItem;
  /** True for a combo. As a new menu item, it can still get another photo and name. */
  isCombo: boolean;
  photoUpload: PhotoUpload;
};

/** The menu item that gets the discount. */
export function MenuHeader({menu, isCombo, photoUpload}: Props) {
  const partner = useAppSelector(({ui}) => ui.comboPromotionPage.partnerConfig);
  // The dialog mounts when this turns true, so it starts with the current name each time. With the
  // prefix `Set ` and the name `Set Tea`, it shows `Tea`, and saving `Milk` stores `Set Milk`.
  const [isRenaming, setIsRenaming] = useState(false);
  const {name, photo, price, selfPickupPrice, description} = menu;
  // The app recognizes combos by this prefix, so it stays when staff change the name.
  const comboPrefix = getComboKeyword('th', partner);
  // A missing online price shows as 0, and a missing pickup price as the online price.
  const onlinePrice = price?.exact ?? 0;
  // For a plain discount, the image is left out when the item has no photo. A combo keeps it,
  // since it is where staff add one.
  return (
    <View style={styles.header}>
      {(isCombo || photo?.smallUrl) && (
        <PromotionImage {...photoUpload} disabled={!isCombo} photo={{uri: photo?.smallUrl}} />
      )}
      <View style={styles.texts}>
        <View style={styles.row}>
          <AppText fontWeight="Bold" numberOfLines={2} style={styles.name} testID="promotionForm_name">
            {name.primary}
          </AppText>
          {isCombo && (
            <TouchableOpacity
              accessibilityLabel={t('promotion.editPromotionName')}
              hitSlop={12}
              onPress={() => setIsRenaming(true)}
              testID="promotionForm_editName"
            >
              <Icon name="Pencil" color={Orange[600]} width={20} height={20} />
            </TouchableOpacity>
          )}
        </View>
        <Prices onlinePrice={onlinePrice} selfPickupPrice={selfPickupPrice?.exact ?? onlinePrice} />
        <Description text={description?.primary ?? ''} />
      </View>
      {isRenaming && (
        <EditPromotionNameModal
          name={name.primary.replace(comboPrefix, '')}
          onClose={() => setIsRenaming(false)}
          // Drops the translations, since they belong to the old name.
          onUpdate={text => setMenu({...menu, name: {primary: comboPrefix + text}})}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', gap: Space.S16},
  texts: {flex: 1, gap: Space.S4},
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: Space.S8},
  name: {flex: 1},
});
