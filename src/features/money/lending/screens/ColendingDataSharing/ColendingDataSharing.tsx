/*
 * Loads the data-sharing consent into the store and passes it to `ConsentPage`, together with the
 * callbacks for accepting it and for loading it again. Both requests use `dataSharingKey`, so the
 * consent that is read and the one that is accepted belong together. The page itself doesn't
 * navigate after accepting.
 */
import {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {useLoad} from '@/base/useLoad';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {appLogo} from '@/ui/pictures/logo';
import {Gray, Radius, Space} from '@/ui/tokens';

import {ConsentPage} from '../../consent/ConsentPage';
import {consentKeys} from '../../consentKeys';
import {actionsCoLending} from '../../operations/coLending';
import {ArrowRight, BankLogo} from '../../pictures';
import {trackColendingDataSharingPage} from '../../trackers';

const {dataSharingKey} = consentKeys;

/** Asks whether the platform may give the shop's data to the bank. */
export default function ColendingDataSharing() {
  const dispatch = useAppDispatch();
  const consent = useAppSelector(({coLending}) => coLending.dataSharingConsent.value);

  const [load, , isLoading] = useLoad(() => execPromise(dispatch(actionsCoLending.update(dataSharingKey))));
  useEffect(() => trackColendingDataSharingPage.impress(), []);

  // The id comes from `ConsentPage` with the press, so it isn't read from the store here. Awaiting
  // the dispatch makes `isAccepting` cover the whole request.
  const [accept, isAccepting] = useOneAtATime(async (consentId: number) => {
    trackColendingDataSharingPage.click('accept');
    await dispatch(actionsCoLending.set(consentId, dataSharingKey));
  });

  // `retry` is left out during a load, so the user can't start a second one on top of it.
  return (
    <ConsentPage
      consent={consent}
      isAccepting={isAccepting}
      onAccept={accept}
      picture={
        <View style={styles.logos}>
          <Image source={appLogo} style={styles.logo} />
          <ArrowRight />
          <View style={styles.bank}>
            <BankLogo size={48} />
          </View>
        </View>
      }
      retry={isLoading ? undefined : load}
      title={t('coLending.onboarding.dataSharing.title')}
    />
  );
}

/**
 * Both logos take up 70 by 70 with the same rounding. The bank's own picture is only 48, so its
 * tile supplies the rest and a border.
 */
const styles = StyleSheet.create({
  logos: {flexDirection: 'row', alignItems: 'center', gap: Space.S12},
  logo: {width: 70, height: 70, borderRadius: Radius.R16},
  bank: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 70,
    height: 70,
    borderWidth: 1,
    borderColor: Gray[100],
    borderRadius: Radius.R16,
  },
});
