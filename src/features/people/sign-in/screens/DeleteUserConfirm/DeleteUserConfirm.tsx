/*
 * Shows the user's name, phone number and email with the deletion policy, and leads on to the
 * choice of a reason. The policy's text takes a detour through the store: the load dispatches a
 * request, and the page reads the result from the state. The body and the footer depend on the
 * loading state separately, so after a failure the page offers a retry and the way forward
 * together.
 */
import {StyleSheet, View} from 'react-native';

import {formatPhoneNumberDisplay} from '@/base/phone';
import type {Screen} from '@/base/screen';
import {useLoad} from '@/base/useLoad';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppText} from '@/ui/AppText';
import {HtmlDocument} from '@/ui/HtmlDocument';
import {Gray, Space} from '@/ui/tokens';
import {WaitingPage} from '@/ui/WaitingPage';
import {ConfirmFooter} from '../../components/ConfirmFooter';
import {FormPage} from '../../components/FormPage';
import {actionsUserDeletion} from '../../operations/userDeletion';
import {toLocalPhoneNumber} from '../../toLocalPhoneNumber';

/**
 * Defined outside the component, so that each render passes the same object.
 */
const policyStyles = {
  li: {color: Gray[550]},
  ul: {color: Gray[550], marginTop: Space.S4, marginBottom: Space.S8, paddingLeft: Space.S16},
};

/** The first step of an account deletion: shows the account and the deletion policy. */
const ConfirmDeleteUser: Screen = ({navigation}) => {
  const dispatch = useAppDispatch();
  // Can be undefined. The name is then blank, while the email falls back to "-", as it also does
  // for an empty string.
  const settings = useAppSelector(state => state.userSettings.value);
  const policy = useAppSelector(state => state.userDeletion.value);
  const [load, hasFailed, isLoading] = useLoad(() => dispatch(actionsUserDeletion.getUserDeletionPolicy()));

  // The store doesn't keep a policy without text.
  const isLoadedPolicyEmpty = policy === undefined && !isLoading && !hasFailed;
  // A policy already in the store counts as loaded even while a request runs or after one has
  // failed. With no policy, no running request and no failure, the page shows an empty document
  // instead of waiting on.
  const isLoaded = policy !== undefined || isLoadedPolicyEmpty;
  const phone = formatPhoneNumberDisplay(toLocalPhoneNumber(settings?.phoneNumber?.number ?? '-'));
  return (
    <FormPage
      footer={
        // While the policy loads, the user can't confirm it. If it fails to load, the deletion is still possible.
        (isLoaded || hasFailed) && (
          <ConfirmFooter
            onNext={() => navigation.navigate('deleteUserReason')}
            testID="deleteUserConfirm"
            checkboxText={t('account.deleteUser.accept')}
          />
        )
      }
    >
      <Row label={t('account.deleteUser.name')} value={settings?.name} />
      <Row label={t('account.deleteUser.phone')} value={phone} />
      <Row label={t('account.deleteUser.email')} value={settings?.email || '-'} />
      {isLoaded ? (
        <HtmlDocument source={{html: policy ?? ''}} tagsStyles={policyStyles} />
      ) : (
        <WaitingPage hasFailed={hasFailed} retry={load} />
      )}
    </FormPage>
  );
};

export default ConfirmDeleteUser;

/**
 * The label keeps a fifth of the width and the value takes the rest. Without a value the label
 * still shows.
 */
const Row = ({label, value}: {label: string; value?: string | null}) => (
  <View style={styles.row}>
    <AppText color={Gray[550]} style={styles.label}>
      {label}
    </AppText>
    <AppText fontWeight="Medium" style={styles.value}>
      {value}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', paddingVertical: Space.S4},
  label: {width: '20%'},
  value: {flex: 1},
});
