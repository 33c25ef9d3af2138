import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {PHOTO_UPLOAD_TYPE} from '@/base/constants/photos';
import {execPromise} from '@/base/execPromise';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import type {MenuItem} from '@/shared/menu/menuRecords';
import {getComboKeyword} from '@/shared/promotions/combos';
import {actionsSmpPromotionForm1} from '@/shared/promotions/state/smpPromotionFormPage';
import {getStore} from '@/store/current';
import {useAppSelector} from '@/store/hooks';
import {actionsImage} from '@/store/operations/image';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {imagePicker} from '@/ui/photos/pickPhoto';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange, Space} from '@/ui/tokens';

import {Prices} from '../../components/Prices';
import {PromotionImage} from '../../components/PromotionImage';
import {EditPromotionNameModal} from './EditPromotionNameModal';

const setMenu = (menu: MenuItem) => getStore().dispatch(actionsSmpPromotionForm1.setSmpPromotionForm1({menu}));

/** Lets the user give the item another photo. Answers whether one is on its way. */
function usePhotoUpload({gid}: MenuItem) {
  const {dispatch, getState} = getStore();
  const managed = useRestaurant();
  const [shop] = useState(managed);
  const [isUploading, setIsUploading] = useState(false);
  const [upload] = useOneAtATime(async () => {
    const uri = await imagePicker(PHOTO_UPLOAD_TYPE.MENU);
    if (!uri || !shop) return;
    setIsUploading(true);
    const [sent] = await execPromise(dispatch(actionsImage.uploadImageGql(PHOTO_UPLOAD_TYPE.MENU, uri, shop.id)));
    setIsUploading(false);
    // The form may be closed by now, or hold another item.
    const {menu} = getState().ui.smpPromotionFormPage;
    if (!sent || menu?.gid !== gid) return;
    const {id, largeUrl, smallUrl, thumbUrl: thumbnailUrl} = sent;
    setMenu({...menu, photo: {id, largeUrl, smallUrl, thumbnailUrl}});
  });
  return [upload, isUploading] as const;
}

type Props = {menu: MenuItem /** A combo is a new item: its photo and its name are still open. */; isCombo: boolean};

/** The item that gets a discount. */
export function MenuHeader({menu, isCombo}: Props) {
  const partner = useAppSelector(({ui}) => ui.comboPromotionPage.partnerConfig);
  const [upload, isUploading] = usePhotoUpload(menu);
  const [isNaming, setIsNaming] = useState(false);
  const {name, photo, price, selfPickupPrice, description} = menu;
  const keyword = getComboKeyword('th', partner);
  const onlinePrice = price?.exact ?? 0;
  return (
    <View style={styles.header}>
      {(isCombo || photo?.smallUrl) && (
        <PromotionImage
          disabled={!isCombo}
          onImageEdit={upload}
          photo={{uri: photo?.smallUrl}}
          uploading={isUploading}
          uploadPercent={0}
        />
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
              onPress={() => setIsNaming(true)}
              testID="promotionForm_editName"
            >
              <Icon name="Pencil" color={Orange[600]} width={20} height={20} />
            </TouchableOpacity>
          )}
        </View>
        <Prices onlinePrice={onlinePrice} selfPickupPrice={selfPickupPrice?.exact ?? onlinePrice} />
        <Description text={description?.primary ?? ''} />
      </View>
      {isNaming && (
        <EditPromotionNameModal
          name={name.primary.replace(keyword, '')}
          onClose={() => setIsNaming(false)}
          // The translations were of the old name.
          onUpdate={text => setMenu({...menu, name: {primary: keyword + text}})}
        />
      )}
    </View>
  );
}

function Description({text}: {text: string}) {
  const [isExpanded, setIsExpanded] = useState(false);
  if (!text) return null;
  return (
    <>
      <AppText color={Gray[550]} numberOfLines={isExpanded ? 10 : 2}>
        {text}
      </AppText>
      {text.split(/[\r\n]+/).length > 2 && (
        <TouchableOpacity hitSlop={10} onPress={() => setIsExpanded(!isExpanded)}>
          <AppText color={Orange[600]}>{t(isExpanded ? 'common.seeLess' : 'common.seeMore')}</AppText>
        </TouchableOpacity>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  header: {flexDirection: 'row', gap: Space.S16},
  texts: {flex: 1, gap: Space.S4},
  row: {flexDirection: 'row', alignItems: 'flex-start', gap: Space.S8},
  name: {flex: 1},
});
