/*
 * Reports a completed campaign registration to tracking and shows a confirmation. From there the
 * user either closes the screen or goes on to the approved campaigns. Both tracking calls send the
 * same `registration`, which is derived from the route's params.
 */
import {useEffect, useMemo} from 'react';
import {StyleSheet, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {campaignRegisterTracker} from '@/shared/campaigns/campaignRegisterTracker';
import {AppButton} from '@/ui/AppButton';
import {CloseButton} from '@/ui/CloseButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Images} from '@/ui/images/Images';
import {Message} from '@/ui/Message';
import {Gray, Space} from '@/ui/tokens';
import {useLeaveScreen} from '@/ui/useLeaveScreen';

/** `sourceId`: id of the announcement. */
type Params = {source?: string; sourceId?: string | number; campaignId?: string | number; isRejoin?: boolean};

/** Confirms that the shop has signed up for a campaign. */
const CampaignRegisterResult: Screen<Params | undefined> = ({route: {params}}) => {
  const leave = useLeaveScreen();
  // Renames `source` and turns the id into a text: `{source: 'news', sourceId: 5}` becomes
  // `{sourceScreen: 'news', sourceId: '5'}`, and a missing id becomes "". The memo keeps the
  // object the same between renders. Without it, the effect below would report the registration
  // again after each render.
  const registration = useMemo(() => {
    const {source, sourceId = '', ...rest} = params ?? {};
    return {...rest, sourceScreen: source, sourceId: String(sourceId)};
  }, [params]);

  useEffect(() => campaignRegisterTracker.trackRegisterCompleted(registration), [registration]);

  const seeCampaigns = () => {
    campaignRegisterTracker.trackSeeMyCampaignButtonClick(registration);
    // "approved" is one of the keys in `campaignPaths`; an unknown one would open the eligible
    // campaigns.
    navigate('omxCampaign', {page: 'approved'});
  };

  return (
    <CustomSafeAreaView hasHeader={false} style={styles.page}>
      <CloseButton onPress={leave} style={styles.close} />
      <View style={styles.message}>
        <Images.ChecklistSuccess height={160} width={240} />
        <Message
          title={t('campaign.registerResult.success.title')}
          text={t('campaign.registerResult.success.description')}
        />
      </View>
      <AppButton
        onPress={seeCampaigns}
        style={styles.button}
        text={t('campaign.registerResult.success.seeMyCampaign')}
      />
    </CustomSafeAreaView>
  );
};

/**
 * The negative margin of `close` cancels the padding of the page, so the button sits at the edge.
 */
const styles = StyleSheet.create({
  page: {backgroundColor: Gray.white, padding: Space.S16},
  close: {margin: -Space.S16},
  message: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: Space.S8},
  button: {alignSelf: 'center', width: '100%', maxWidth: 480},
});

export default CampaignRegisterResult;
