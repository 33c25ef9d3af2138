import {useState} from 'react';
import {useWindowDimensions, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {navigate} from '@/base/navigate';
import type {Screen} from '@/base/screen';
import {facts} from '@/device/facts';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {Space} from '@/ui/tokens';
import {useLeaveWhenOver} from '@/ui/useLeaveWhenOver';
import {usePreventLeaving} from '@/ui/usePreventLeaving';

import {ConsentButton} from '../../components/ConsentButton';
import {FormPage} from '../../components/FormPage';
import {Header} from '../../components/Header';
import {PictureBand} from '../../components/PictureBand';
import {TermsPicture} from '../../components/pictures';
import {goToNextConsent} from '../../consentChain';
import {actionsTermCondition} from '../../operations/termCondition';
import {useHideInsightToast} from '../../useHideInsightToast';
import TermsWebview from '../TermsWebview/TermsWebview';

/**
 * Delay between a press on a link and the screen that shows its page. The web view needs this time to cancel its own
 * loading of the link.
 */
const LINK_DELAY_MS = facts.os === 'android' ? 500 : 100;

const openLink = (url: string) =>
  void setTimeout(() => navigate('omxWebview', {url, headerRightShown: false}), LINK_DELAY_MS);

/** Asks the user to accept the terms of use whenever they have changed. */
const TermsCondition: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  const consentId = useAppSelector(state => state.termsCondition.value?.latestConsent?.id);
  const {height: windowHeight} = useWindowDimensions();
  const [pageHeight, setPageHeight] = useState(0);
  const [isTextShown, setIsTextShown] = useState(false);
  const allowLeaving = usePreventLeaving();
  useHideInsightToast();

  const leave = () => {
    // Staff have to work: don't ask again before the next start of the app, even if no answer reaches the server.
    dispatch(actionsTermCondition.putOff());
    allowLeaving();
    goToNextConsent('termsCondition', navigation);
  };
  useLeaveWhenOver(() => dispatch(actionsTermCondition.isAccepted()), leave);
  const accept = () => {
    if (consentId) fireAndForget(dispatch(actionsTermCondition.set(consentId)));
    leave();
  };

  return (
    <FormPage
      banner={
        <PictureBand>
          <TermsPicture height={172} width={258} />
        </PictureBand>
      }
      footer={
        <ConsentButton
          isTextShown={isTextShown}
          onPress={accept}
          onSkip={leave}
          testID="termsCondition_accept"
          text={t('settings.termsCondition.accepted')}
        />
      }
      hasHeader={false}
      top={<Header title={t('settings.termsCondition.title')} />}
      width={500}
    >
      <AppText fontSize="S16" fontWeight="Bold" style={{marginBottom: Space.S8}}>
        {t('settings.termsCondition.subtitle')}
      </AppText>
      {/* Half the window's height until the page reports its own height. In browsers it never does. */}
      <View style={{height: pageHeight || windowHeight / 2}}>
        <TermsWebview
          onLoadNewUrl={openLink}
          onShown={setIsTextShown}
          scrollEnabled={false}
          setWebViewHeight={setPageHeight}
        />
      </View>
    </FormPage>
  );
};

export default TermsCondition;
