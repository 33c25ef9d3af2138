/*
 * Matches the wallet's registration state with the entries of a remote setting and shows the entry
 * found, with a badge if one is due. The status is fetched again through `useRefetchOnFocus`, so
 * the banner can change or vanish when the user returns to the home. Showing it and pressing it
 * are both tracked with the same data. A press also marks the badge as seen before the wallet's
 * page opens.
 */
import {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import {useDigitalWalletBannerEnabled} from '@/config/flags';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import type {RemoteValues} from '@/config/remoteKeys/all';
import {useDigitalWalletStatus} from '@/features/popups/toasts/useDigitalWalletStatus';
import {currentLocale, t} from '@/i18n/i18n';
import {useAppDispatch} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Radius, Red, Space} from '@/ui/tokens';

import {RemoteBadge} from '../badges/RemoteBadge';
import {markBadgeSeen, useRemoteBadge} from '../badges/remoteBadge';
import {trackImpressDigitalWalletBanner, trackPressDigitalWalletBanner} from '../homeTracker';
import {useRefetchOnFocus} from '../useRefetchOnFocus';

const BADGE = 'digitalWalletBanner';

/**
 * Reports the texts in both languages, whichever is on the screen. `bannerShowLanguage` tells
 * which one the user saw.
 */
const trackingData = ({key, title, description}: RemoteValues['digitalWalletBannerConfig'][number]) => ({
  bannerStatus: key,
  bannerShowLanguage: currentLocale(),
  bannerTitleTH: title.th,
  bannerSubTitleTH: description.th,
  bannerTitleEN: title.en,
  bannerSubTitleEN: description.en,
});

/**
 * Shows the state of the shop's registration for the digital wallet, if the remote setting has a text for this state.
 */
export function DigitalWalletBanner() {
  const dispatch = useAppDispatch();
  const isEnabled = useDigitalWalletBannerEnabled();
  const wallet = useDigitalWalletStatus();
  // As usual in RTK Query, `currentData` is empty while the result for a new argument loads,
  // whereas `data` would still hold the former result.
  const registrationState = wallet.currentData;
  // If the flag is off, no entry matches, so one check for a missing `banner` covers the flag, an
  // unknown state and a state without a text.
  const banner = useRemoteConfigValue('digitalWalletBannerConfig').find(
    ({key}) => isEnabled && key === registrationState,
  );
  const badge = useRemoteBadge(BADGE);
  const locale = currentLocale();

  // RTK Query throws on a refetch of a query that hasn't started, hence the check first. `unwrap`
  // turns a failed request into a rejected promise, which the caller can notice.
  useRefetchOnFocus(async () => wallet.isUninitialized || wallet.refetch().unwrap());

  // Counts one impression per entry, not per render: a change from one state to another is tracked
  // again. This relies on the setting returning the same objects between renders.
  useEffect(() => {
    if (banner) trackImpressDigitalWalletBanner(trackingData(banner));
  }, [banner]);

  // Has to stay below the hooks, which must run in the same order at each render, with or without
  // a banner.
  if (!banner) return null;
  const open = () => {
    // Isn't awaited, so storing the badge doesn't delay the page.
    if (badge) fireAndForget(dispatch(markBadgeSeen(BADGE)));
    trackPressDigitalWalletBanner(trackingData(banner));
    navigate('corvipayDigitalWallet');
  };
  return (
    <TouchableOpacity
      onPress={open}
      style={[styles.card, {backgroundColor: banner.bgColor ?? Gray.white}]}
      testID={BADGE}
    >
      <Image source={{uri: banner.imageUrl}} style={styles.picture} />
      <View style={styles.row}>
        <View style={styles.texts}>
          <View style={styles.title}>
            <AppText fontWeight="Medium" color={banner.title.color ?? Gray[700]} style={styles.shrinks}>
              {banner.title[locale]}
            </AppText>
            {badge && <RemoteBadge badge={badge} text={t('common.newBadge')} color={Red[600]} />}
          </View>
          <AppText color={banner.description.color ?? Gray[550]}>{banner.description[locale]}</AppText>
        </View>
        <Icon name="RightArrow" width={14} height={14} color={Gray[550]} />
      </View>
    </TouchableOpacity>
  );
}

/**
 * `overflow` clips the picture, which reaches the edges, to the card's round corners.
 */
const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Gray[100],
    borderRadius: Radius.R8,
    boxShadow: '0 1px 4px #0000000F',
  },
  picture: {width: '100%', height: 80, resizeMode: 'cover'},
  row: {flexDirection: 'row', alignItems: 'center', gap: Space.S12, padding: Space.S12},
  texts: {flex: 1},
  title: {flexDirection: 'row', alignItems: 'center', gap: Space.S4},
  shrinks: {flexShrink: 1},
});
