/*
 * Shows up to three conditions, each judged from the shop in the store, not from what the user did
 * on another page. When the screen becomes visible, it loads the shop again, so a condition met
 * elsewhere gets its check mark on return.
 */
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import {fireAndForget} from '@/base/fireAndForget';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {openMenu} from '@/shared/menu/openMenu';
import {editHours} from '@/shared/workingHours/editHours';
import {useAppDispatch} from '@/store/hooks';
import {useShopIfManaged} from '@/store/OneShop';
import {actionsChain} from '@/store/operations/chain';
import {AppText} from '@/ui/AppText';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Space} from '@/ui/tokens';
import {useIsScreenVisible} from '@/ui/useIsScreenVisible';

import {CheckSection} from './CheckSection';

/**
 * The menu editor opens only if `openMenu` reports success. Otherwise the user stays on the
 * checklist.
 */
const addItem = () => {
  const hasOpened = openMenu();
  if (hasOpened) navigate('editMenu');
};

/** Shows what an approved shop still needs before customers can see it. */
export default function ChecklistDisplayStoreOnRoamly() {
  const dispatch = useAppDispatch();
  const shop = useShopIfManaged();
  const shopId = shop?.id;
  const isScreenVisible = useIsScreenVisible();
  // Without a shop both values are undefined, so phone and hours show as unmet.
  const {contact, workingHours} = shop?.businessInformation ?? {};
  const buttonText = t('completeInformation.checkList.add');

  // The effect depends on the id, not on the shop. A response can put a new shop object in the
  // store, and depending on that object would start load after load.
  useEffect(() => {
    if (isScreenVisible && shopId) fireAndForget(dispatch(actionsChain.getBusinessById(shopId)));
  }, [dispatch, isScreenVisible, shopId]);

  // The menu row waits until `menuAvailable` is a boolean, since an unknown value would look like
  // a missing menu.
  return (
    <ScrollView contentContainerStyle={styles.page} style={styles.screen}>
      <AppText fontSize="S18" fontWeight="Bold" role="heading">
        {t('completeInformation.checkList.title')}
      </AppText>
      {typeof shop?.menuAvailable === 'boolean' && (
        <CheckSection
          buttonText={buttonText}
          onPress={addItem}
          success={shop.menuAvailable}
          testID="checkList_item"
          title={t('completeInformation.checkList.section1')}
        />
      )}
      <CheckSection
        buttonText={buttonText}
        onPress={() => navigate('editContactRestaurant')}
        success={Boolean(contact?.phoneNumbers?.length)}
        testID="checkList_phone"
        title={t('completeInformation.checkList.section2')}
      />
      <CheckSection
        buttonText={buttonText}
        onPress={() => shop && dispatch(editHours(shop, 'workingHours'))}
        success={Boolean(workingHours?.length)}
        testID="checkList_hours"
        title={t('completeInformation.checkList.section3')}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, gap: Space.S12, padding: Space.S16},
});
