/*
 * Shows the remote title and HTML description in the current language, and tracks both the sheet's
 * appearance and presses on its links. The owner holds the `visible` state, and the sheet asks it
 * to close through `onClose`.
 */
import {useEffect, useEffectEvent} from 'react';

import {navigate} from '@/base/navigate';
import {useRemoteConfigValue} from '@/config/remoteConfig';
import {currentLocale} from '@/i18n/i18n';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {ModalBottomSheet} from '@/ui/ModalBottomSheet';

import {useMetricBannerStatus} from './cancellation';
import {trackMetricPress, useMetricTracking} from './metricTracking';
import {useMetricPenaltyTrackingData} from './penalties';

/** Explains the penalty with texts from the remote settings. All links in them open the penalty policy. */
export function PenaltyInfoBottomSheet({visible, onClose}: {visible: boolean; onClose: () => void}) {
  const {title, description} = useRemoteConfigValue('penaltyInfo');
  const policyUrl = useRemoteConfigValue('penaltyPolicyUrl');
  const trackingData = useMetricPenaltyTrackingData();
  const {status: cancellationStatus} = useMetricBannerStatus();
  const {trackPenaltyBottomSheetImpress} = useMetricTracking();
  // An effect event calls the newest tracking function without being a dependency, so a new
  // function alone doesn't count as another impression.
  const trackImpress = useEffectEvent(trackPenaltyBottomSheetImpress);

  useEffect(() => {
    // The component stays mounted while hidden, so only a visible sheet counts. A change of status
    // while it is open tracks again.
    if (visible) trackImpress(cancellationStatus);
  }, [visible, cancellationStatus]);

  const openPolicy = () => {
    trackMetricPress('seePenaltyPolicyButton', trackingData);
    navigate('webview', {url: policyUrl});
    onClose();
  };
  return (
    <ModalBottomSheet visible={visible} title={title.message[currentLocale()]} onDismiss={onClose}>
      <HtmlDocument source={{html: description.message[currentLocale()]}} onOpenLink={openPolicy} />
    </ModalBottomSheet>
  );
}
