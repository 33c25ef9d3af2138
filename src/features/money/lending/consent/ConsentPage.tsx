import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {t} from '@/i18n/i18n';
import type {UserConsent} from '@/store/userConsent';
import {AppButton} from '@/ui/AppButton';
import {CustomSafeAreaView} from '@/ui/CustomSafeAreaView';
import {Column, Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';

import {ConsentDocument} from './ConsentDocument';

type Props = {
  consent?: UserConsent;
  /** Loads the consent again. `undefined` shows a spinner instead of the retry button. */
  retry?: () => void;
  title: string;
  /** Shown above the document. */
  picture: ReactNode;
  isAccepting: boolean;
  onAccept: (consentId: number) => void;
};

/** Shows a consent of the bank. The user can accept it after reading its document to the end. */
export function ConsentPage({consent, retry, title, picture, isAccepting, onAccept}: Props) {
  // The document that the user has read to the end. Each version of a consent has its own link, and has to be read.
  const [readLink, setReadLink] = useState<string>();
  const {id, link} = consent?.latestConsent ?? {};
  const isRead = Boolean(link) && readLink === link;
  return (
    <CustomSafeAreaView style={styles.page}>
      <View style={styles.picture}>{picture}</View>
      <View style={styles.document}>
        {link ? (
          <ConsentDocument key={link} onRead={() => setReadLink(link)} title={title} url={link} />
        ) : (
          <WaitingPage hasFailed={Boolean(retry)} retry={retry} />
        )}
      </View>
      <AppButton
        disabled={!id || !isRead || isAccepting}
        onPress={() => id && onAccept(id)}
        style={styles.button}
        testID="consent_accept"
        text={t('coLending.onboarding.dataSharing.register')}
      />
    </CustomSafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: {gap: Space.S16, padding: Space.S16, backgroundColor: Gray.white},
  picture: {alignItems: 'center'},
  document: {...Column.Form, flex: 1},
  button: {alignSelf: 'center', width: '100%', maxWidth: 608},
});
