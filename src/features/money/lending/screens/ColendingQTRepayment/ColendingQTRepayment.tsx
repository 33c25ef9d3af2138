/*
 * Shows the repayment page below the configured site address in a web view, with the app's header
 * taken away.
 */
import {useLayoutEffect} from 'react';
import {StyleSheet} from 'react-native';
import {SafeAreaView} from 'react-native-safe-area-context';

import type {Screen} from '@/base/screen';
import {OMXWebview} from '@/shared/web-page/OMXWebview';
import {useAppSelector} from '@/store/hooks';
import {Gray} from '@/ui/tokens';

/** The web page for repayments to the platform's own lender. It has its own header. */
const ColendingQTRepayment: Screen = ({navigation}) => {
  const siteUrl = useAppSelector(({config}) => config.value?.omxConfig.colendingUrl);
  // Without the header, the `top` edge of the `SafeAreaView` below is what keeps the page clear of
  // the status bar, so change the two together.
  useLayoutEffect(() => navigation.setOptions({header: () => null}), [navigation]);
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <OMXWebview testID="colending_qt_repayment" url={siteUrl ? `${siteUrl}/colending/repayment` : ''} />
    </SafeAreaView>
  );
};

export default ColendingQTRepayment;

const styles = StyleSheet.create({page: {flex: 1, backgroundColor: Gray.white}});
