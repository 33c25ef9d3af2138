/*
 * Shows one or two boxes side by side, each with a logo, a label and a button that copies an
 * address. The order address comes from the share state and the review address from the current
 * restaurant, so the two can arrive at different times. A press is tracked first, then the address
 * goes to the clipboard, and a toast confirms it if the device reported no failure.
 */
import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';

import {clipboard} from '@/device/clipboard';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {alertIfDeviceFails} from '@/ui/alertIfDeviceFails';
import {Icon} from '@/ui/Icon';
import {KelvraLogo} from '@/ui/KelvraLogo';
import {actionsToast} from '@/ui/operations/toast';
import {RoamlyLogo} from '@/ui/RoamlyLogo';
import {FontSize, Frame, Gray, Orange, Space} from '@/ui/tokens';
import {useIsWide} from '@/ui/useIsWide';

import {trackCopyLink} from '../../share/shareTracker';

/**
 * Links to the shop's page on Roamly, where customers order, and on Kelvra, where they review it. Not every shop has a
 * page on Kelvra.
 */
export function ShareLink() {
  const deliveryLink = useAppSelector(({share}) => share.value.url);
  // A missing restaurant, missing business information or an empty address all lead to the same
  // result: the review box is left out.
  const reviewLink = useRestaurant()?.businessInformation?.kelvraUrl;
  return (
    <View style={styles.section}>
      <AppText fontWeight="Bold" fontSize="S16" role="heading">
        {t('share.linkTitle')}
      </AppText>
      <View style={styles.row}>
        <LinkBox logo={<RoamlyLogo />} label={t('share.delivery_link')} link={deliveryLink} event="copyLinkDelivery" />
        {reviewLink ? (
          <LinkBox logo={<KelvraLogo />} label={t('share.review_link')} link={reviewLink} event="copyLinkKelvra" />
        ) : null}
      </View>
    </View>
  );
}

type BoxProps = {
  logo: ReactNode;
  label: string;
  link?: string | null;
  /** Name of the tracking event, and part of the test id. */
  event: Parameters<typeof trackCopyLink>[0];
};

function LinkBox({logo, label, link, event}: BoxProps) {
  const dispatch = useAppDispatch();
  const isWide = useIsWide();
  // The delivery box is drawn even without an address. A press on it is then still tracked, but
  // the clipboard keeps its content and no toast appears.
  const copy = async () => {
    trackCopyLink(event);
    if (!link) return;
    // The result is a pair with the failure in second place. Without the check below, the toast
    // would report a copy that did not happen.
    const [, failure] = await alertIfDeviceFails(clipboard.copy(link));
    if (!failure) dispatch(actionsToast.show(t('share.copyToClipboard'), <Icon name="Link" color={Gray.white} />));
  };
  return (
    <View style={[styles.box, isWide && styles.wideBox]}>
      <View style={styles.label}>
        {logo}
        <AppText>{label}</AppText>
      </View>
      <AppButton
        mode="secondary"
        size="small"
        startIcon={<Icon name="Link" width={16} height={16} color={Orange[600]} />}
        text={t('share.copyLink')}
        onPress={copy}
        textStyle={FontSize.S14}
        testID={`share_${event}`}
      />
    </View>
  );
}

/**
 * With flex 1, two boxes get equal widths and a single box fills the row. In a box the label
 * stands above the button, or beside it in the wide layout.
 */
const styles = StyleSheet.create({
  section: {gap: Space.S12},
  row: {flexDirection: 'row', gap: Space.S16},
  box: {...Frame, flex: 1, alignItems: 'center', justifyContent: 'space-between', gap: Space.S12, padding: Space.S12},
  wideBox: {flexDirection: 'row'},
  label: {flexDirection: 'row', alignItems: 'center', gap: Space.S8},
});
