/*
 * Requests the deletion with the password that the user types, next to the email address of the
 * account. The keyboard's submit key and the button run the same guarded task, so they share one
 * progress state. Its outcome is either a general failure message, an error at the field or the
 * return after an accepted request.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';

import {execPromise} from '@/base/execPromise';
import {showFailure} from '@/base/showFailure';
import {useOneAtATime} from '@/base/useOneAtATime';
import {t} from '@/i18n/i18n';
import {isServerUnavailable} from '@/services/graphql/errors';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Saving} from '@/ui/Saving';
import {Gray, Space} from '@/ui/tokens';
import {type DeletionParams, returnAfterDeletionRequest} from '../../deletion';
import {actionsUserDeletion} from '../../operations/userDeletion';

/** Requests the account's deletion with the password, for accounts without a phone number. */
export function VerifyPassword({reason, description}: DeletionParams) {
  const dispatch = useAppDispatch();
  // Only shown, so that the user knows which account's password is meant. The request doesn't
  // include it.
  const email = useAppSelector(state => state.userSettings.value?.email);
  // Kept in this component's state alone, and passed on only with the request.
  const [password, setPassword] = useState('');
  const [isWrong, setIsWrong] = useState(false);

  const [submit, isSubmitting] = useOneAtATime(async () => {
    // The failure comes back as a value instead of an exception, which lets the branches below
    // sort it. The result itself isn't needed.
    const [, failure] = await execPromise(
      dispatch(actionsUserDeletion.deleteUserByPassword({password, reason, description})),
    );
    // The order matters: a lost connection is a failure too, and would otherwise be reported as a
    // wrong password. For example, a dropped request ends here, while a refused password goes on
    // to the field's error.
    if (isServerUnavailable(failure)) showFailure(failure);
    else if (failure) setIsWrong(true);
    else dispatch(returnAfterDeletionRequest());
  });

  return (
    <View role="form" style={styles.view}>
      <AppText role="heading" fontSize="S18" fontWeight="Bold" textAlign="center">
        {t('account.deleteUser.password.title')}
      </AppText>
      <View>
        <AppText color={Gray[650]} textAlign="center">
          {t('account.deleteUser.password.description')}
        </AppText>
        <AppText fontWeight="Medium" textAlign="center">
          {email}
        </AppText>
      </View>
      <FormTextField
        $errorMessage={isWrong ? t('account.deleteUser.password.errorMessage') : undefined}
        $label={t('account.deleteUser.password.placeholder')}
        autoCapitalize="none"
        autoComplete="current-password"
        autoCorrect={false}
        onChangeText={setPassword}
        onSubmitEditing={() => submit()}
        secureTextEntry
        testID="deleteUserVerify_password"
        textContentType="password"
        value={password}
      />
      <AppButton
        onPress={() => submit()}
        testID="deleteUserVerify_submit"
        text={t('account.deleteUser.password.button')}
      />
      <Saving isSending visible={isSubmitting} />
    </View>
  );
}

const styles = StyleSheet.create({view: {gap: Space.S12}});
