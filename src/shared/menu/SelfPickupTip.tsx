/*
 * Offers two tips that lead restaurants to self-pickup: first to the contract, then to switching
 * the service on. Both show nothing while their data is loading and a retry line if loading
 * failed. `Tip` draws the box for both and remembers whether it was closed.
 */
import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useShopServices} from '@/shared/shop/useShopServices';
import {useIsFetchoGPEnabled, useLoadContracts} from '@/store/gpContracts';
import {useIsMart} from '@/store/mart';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {TryAgainLine} from '@/ui/TryAgainLine';
import {Gray, Orange, Radius, Space} from '@/ui/tokens';

import {useIsPickupEligible} from './pickup';

/** Recommends self-pickup to restaurants without a contract for it, or offers a retry if the contracts didn't load. */
export function PickupGpActivateTip() {
  const isMart = useIsMart();
  /** Undefined until the contracts have loaded. */
  const hasContract = useIsFetchoGPEnabled();
  // Truthy only when there is something to retry, and then it is the function to call.
  const retry = useLoadContracts();
  // Must come before the retry line: marts never get this tip, so they shouldn't be asked to
  // reload contracts for it.
  if (isMart || hasContract) return null;
  if (retry) return <TryAgainLine onPress={retry} />;
  // Only false means that there is no contract. Treating undefined the same way would flash the
  // tip at restaurants that have one.
  const isLoading = hasContract === undefined;
  return isLoading ? null : <Tip>{t('menu.fetchoMenuChannelTips.joinGP')}</Tip>;
}

/** Tells restaurants with a contract that self-pickup is off, or offers a retry if the setting didn't load. */
export function PickupAvailabilityActivateTip() {
  const isPickupEligible = useIsPickupEligible();
  const {services, load, hasFailed} = useShopServices(isPickupEligible);
  if (hasFailed) return <TryAgainLine onPress={load} />;
  // Missing services mean that the setting is still loading, so nothing is claimed about it yet.
  if (!isPickupEligible || !services || services.pickupAvailable) return null;
  // The template string keeps the space before the link, which JSX would drop at the line break.
  return (
    <Tip>
      {`${t('menu.fetchoMenuChannelTips.enableService')} `}
      <AppText color={Orange[600]} fontWeight="Bold" onPress={() => navigate('omxService')} role="link">
        {t('menu.fetchoMenuChannelTips.enable')}
      </AppText>
    </Tip>
  );
}

function Tip({children}: {children: ReactNode}) {
  // Lives in the component only, so a closed tip appears again after it is mounted anew. Each tip
  // is closed on its own.
  const [isClosed, setIsClosed] = useState(false);
  if (isClosed) return null;
  return (
    <View style={styles.tip}>
      <AppText style={styles.text}>{children}</AppText>
      <TouchableOpacity accessibilityLabel={t('common.close')} hitSlop={12} onPress={() => setIsClosed(true)}>
        <Icon name="CloseRegular" width={16} height={16} color={Gray[500]} />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  tip: {
    flexDirection: 'row',
    gap: Space.S8,
    padding: Space.S12,
    borderWidth: 1,
    borderColor: Orange[600],
    borderRadius: Radius.R8,
    backgroundColor: Orange[10],
  },
  text: {flex: 1},
});
