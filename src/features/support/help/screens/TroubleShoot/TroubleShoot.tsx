/*
 * Lists the checks that matter on this platform and shows how each turned out, with a link to the
 * place where a failed one can be fixed. `useSelfCheck` owns the state: while it spins, all rows
 * show as running and the button is hidden; afterwards each row fills in as its own result
 * arrives. The banner appears once all listed checks have passed.
 */
import {StyleSheet, View} from 'react-native';

import {fireAndForget} from '@/base/fireAndForget';
import {facts} from '@/device/facts';
import {volume} from '@/device/volume';
import {t} from '@/i18n/i18n';
import {openAppStoreListing} from '@/shared/appStore/openAppStoreListing';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {Icon} from '@/ui/Icon';
import {openNotificationSettings} from '@/ui/openNotificationSettings';
import {ScrollView} from '@/ui/ScrollView';
import {Column, Gray, Green, Space} from '@/ui/tokens';

import {type Check, useSelfCheck} from '../../selfCheck';
import {Item} from './Item';

/**
 * The order here is the order of the rows. The hook runs `googleService` on all platforms, but
 * outside Android it passes without testing anything, so its row is left out.
 */
const visibleChecks: Check[] =
  facts.os === 'android'
    ? ['sound', 'notification', 'googleService', 'networking', 'versionApp']
    : ['sound', 'notification', 'networking', 'versionApp'];

/** Where the user can fix a problem. */
const fixes: {
  /**
   * Optional per check: `googleService` and `networking` have no entry, so their rows get no link.
   * `text` is limited to keys that exist under `troubleshooting`.
   */
  [Name in Check]?: {open: () => Promise<void>; text: 'soundSetting' | 'notificationSetting' | 'appstore'};
} = {
  sound: {open: volume.openSettings, text: 'soundSetting'},
  notification: {open: openNotificationSettings, text: 'notificationSetting'},
  versionApp: {open: openAppStoreListing, text: 'appstore'},
};

/** Checks why the device doesn't ring for new orders. */
export default function TroubleShoot() {
  const {isSpinning, results, run} = useSelfCheck();
  // The old results remain in place during the spinner, so they alone could show the banner too
  // early. A check without a result is undefined and counts as not passed, which keeps the banner
  // away until the slowest one is done.
  const isAllRight = !isSpinning && visibleChecks.every(name => results[name]);
  return (
    <ScrollView contentContainerStyle={styles.page} style={styles.screen} testID="troubleshooting_View">
      {isAllRight && (
        <View style={styles.banner}>
          <Icon color={Gray.white} height={20} name="CheckCircleOutline" width={20} />
          <AppText color={Gray.white} style={styles.bannerText}>
            {t('troubleshooting.noError')}
          </AppText>
        </View>
      )}
      {visibleChecks.map(name => {
        // Undefined for checks without a fix, which leaves out both `link` and `linkText` below.
        // The description falls to the failed text while a result is absent, but `Item` doesn't
        // show it then.
        const fix = fixes[name];
        return (
          <Item
            key={name}
            description={t(`troubleshooting.${name}.${results[name] ? 'success' : 'failed'}`, {
              version: facts.appVersion,
            })}
            link={fix && (() => fireAndForget(fix.open()))}
            linkText={fix && t(`troubleshooting.${fix.text}`)}
            result={isSpinning ? undefined : results[name]}
            title={t(`troubleshooting.${name}.title`)}
          />
        );
      })}
      {!isSpinning && (
        <AppButton
          onPress={run}
          style={styles.button}
          testID="troubleshooting_testButton"
          text={t('troubleshooting.runTest')}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {backgroundColor: Gray.white},
  page: {...Column.Form, paddingBottom: Space.S24},
  banner: {flexDirection: 'row', alignItems: 'center', gap: Space.S8, padding: Space.S16, backgroundColor: Green[600]},
  bannerText: {flexShrink: 1},
  button: {margin: Space.S16},
});
