/*
 * Shows the shop that the route's branch id picks from the business list, and starts a support
 * chat about it when the user confirms. The route supplies just the id; the names on the page and
 * the object given to the chat both come from that one lookup in the store. A lookup without a
 * result is allowed: the page still renders, and confirming then dispatches nothing.
 */
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {startCloseShopChat} from '@/shared/support/startCloseShopChat';
import {businessSelectors} from '@/store/businessSelectors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {Message} from '@/ui/Message';
import {Spinner} from '@/ui/Spinner';
import {Frame, Orange, Space} from '@/ui/tokens';
import {useLeaveUnless} from '@/ui/useLeaveUnless';

import {ConfirmFooter} from '../../components/ConfirmFooter';
import {FormPage} from '../../components/FormPage';
import {ClosedShopPicture} from '../../components/pictures';

/** Explains that a shop can close without deleting the owner's account, and opens the support chat for that. */
const CloseStore: Screen<{branch?: {id: number}} | undefined> = ({route}) => {
  const dispatch = useAppDispatch();
  const businesses = useAppSelector(businessSelectors.allBusinessList);
  // Undefined if the route has no branch or the list has no business with its id, so the uses
  // below must cope with that.
  const business = businesses.find(({id}) => id === route.params?.branch?.id);
  // The empty object keeps the destructuring from throwing without a business. The name then shows
  // as an empty string, and the branch line is left out.
  const {name: shopName, branch: branchName} = business?.businessInformation ?? {};
  // The condition is about the route, not the lookup, so a branch id that the list lacks still
  // meets it.
  useLeaveUnless(Boolean(route.params?.branch));
  // Returning the dispatch's result makes the task wait for it if it is a promise, and the spinner
  // depends on that.
  const [openChat, isOpeningChat] = useOneAtATime(async () => business && dispatch(startCloseShopChat(business)));

  return (
    <FormPage
      footer={
        <ConfirmFooter
          onNext={() => openChat()}
          testID="closeStore"
          checkboxText={t('account.deleteUser.closeStore.cofirmation')}
        />
      }
    >
      <Spinner visible={isOpeningChat} />
      <View style={styles.intro}>
        <ClosedShopPicture width={240} height={160} />
        <Message
          title={t('account.deleteUser.closeStore.header')}
          text={t('account.deleteUser.closeStore.description')}
        />
      </View>
      <AppText role="heading" fontSize="S16" fontWeight="Bold">
        {t('account.deleteUser.closeStore.store')}
      </AppText>
      <View style={styles.shop}>
        <Icon name="Store" width={32} height={32} color={Orange[600]} />
        <View style={styles.names}>
          <AppText>{`${t('account.deleteUser.closeStore.name')}: ${shopName?.primary ?? ''}`}</AppText>
          {branchName?.primary && (
            <AppText>{`${t('account.deleteUser.closeStore.branch')}: ${branchName.primary}`}</AppText>
          )}
        </View>
      </View>
    </FormPage>
  );
};

export default CloseStore;

const styles = StyleSheet.create({
  intro: {alignItems: 'center', gap: Space.S8, marginBottom: Space.S24},
  shop: {...Frame, flexDirection: 'row', alignItems: 'center', gap: Space.S12, marginTop: Space.S8, padding: Space.S16},
  names: {flex: 1},
});
