/*
 * Builds the top of the home from the shop in the store: logo, names, rank, bell and share button,
 * with the connection bar and the delivery switch below. Most parts read the store themselves and
 * get no props, so this component mainly decides their order and whether they appear. It also
 * reloads the shop on focus, which refreshes what those parts show.
 */
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';

import {useRevampShareEnabled} from '@/config/flags';
import {DeliverySwitch} from '@/features/shop/status/switch/DeliverySwitch';
import {ConnectionBar} from '@/shared/orderChannel/ConnectionBar';
import {useMqttLost} from '@/shared/orderChannel/useMqtt';
import {useAppDispatch} from '@/store/hooks';
import {reloadBusiness} from '@/store/operations/reloadBusiness';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {Gray, Space} from '@/ui/tokens';
import {PressGuard} from '@/ui/useMispressGuard';

import {useRefetchOnFocus} from '../useRefetchOnFocus';
import {AnnouncementBell} from './AnnouncementBell';
import {HeaderCover} from './HeaderCover';
import {Ranking} from './Ranking';
import {Share, ShareHint} from './Share';
import {ShopLogo} from './ShopLogo';

export function BranchHeader() {
  const dispatch = useAppDispatch();
  // The inset is padding of the outer view. The cover fills that view by absolute position and so
  // ignores the padding, which lets it reach behind the status bar while the content starts below
  // it.
  const {top} = useSafeAreaInsets();
  const isConnectionLost = useMqttLost();
  // One flag governs both the button and its hint, so the hint can't point to a missing button.
  const isShareOn = useRevampShareEnabled();
  const information = useRestaurant()?.businessInformation;
  const id = information?.id;
  // Another device may have opened or closed the shop.
  useRefetchOnFocus(async () => id && dispatch(reloadBusiness(id)), [id]);
  // Until the shop is loaded there is no header at all. The reload above doesn't run either, as it
  // has no ID.
  if (!information) return null;
  return (
    <View style={{paddingTop: top}} testID="manageBranch_header">
      <HeaderCover />
      <View style={styles.row}>
        <ShopLogo />
        <View style={styles.names}>
          <AppText role="heading" fontWeight="Bold" fontSize="S18" color={Gray.white} numberOfLines={2}>
            {information.name.primary}
          </AppText>
          <View style={styles.branch}>
            <AppText color={Gray.white} numberOfLines={2} style={styles.branchName}>
              {information.branch?.primary}
            </AppText>
            <Ranking />
          </View>
        </View>
        <View style={styles.actions}>
          <AnnouncementBell />
          {isShareOn && <Share />}
        </View>
      </View>
      {isShareOn && <ShareHint />}
      <ConnectionBar isConnected={!isConnectionLost} />
      {/* The switch ignores presses while the connection bar moves it. */}
      <PressGuard value={isConnectionLost}>
        <DeliverySwitch />
      </PressGuard>
    </View>
  );
}

/**
 * `names` takes the width that the logo and the actions leave, so a long name wraps instead of
 * pushing the buttons out. `branch` may wrap too, which moves the rank below a long branch name.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: Space.S12, padding: Space.S16},
  names: {flex: 1, minHeight: 52, justifyContent: 'center'},
  branch: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.S8},
  branchName: {flexShrink: 1},
  actions: {flexDirection: 'row', marginTop: Space.S4},
});
