/*
 * Asks why the user wants to delete the account and picks the next screen from the answer. Closing
 * a business leads to the prompt about closing a shop, unless the user is known to have none; the
 * other reasons lead to the verification. If no single branch is selected, a bottom sheet asks for
 * one first. The reason and the description live in this component and travel on as navigation
 * parameters.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Screen} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {BranchBottomSheet} from '@/shared/shop/BranchBottomSheet';
import {type BranchChoice, defaultBranch} from '@/store/branchOfBusiness';
import {useAppSelector} from '@/store/hooks';
import {ALL_BRANCHES} from '@/store/state/branch';
import {useRestaurant} from '@/store/useRestaurant';
import {AppButton} from '@/ui/AppButton';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import {Radio} from '@/ui/Radio';
import {FontSize, Space} from '@/ui/tokens';

import {FormPage} from '../../components/FormPage';
import {type DeletionParams, type DeletionReason, deletionReasons} from '../../deletion';

/** The second step of an account deletion: asks for the reason. */
const Reason: Screen = ({navigation}) => {
  // Its id can be ALL_BRANCHES, which names no single shop. The "next" handler then has to ask for
  // one.
  const branch = defaultBranch(useRestaurant());
  /** False until the shops are loaded. */
  const hasNoShop = useAppSelector(({chain}) => chain.value?.data.length === 0);
  const phoneNumber = useAppSelector(state => state.userSettings.value?.phoneNumber?.number);
  const [reason, setReason] = useState<DeletionReason>();
  const [description, setDescription] = useState('');
  // Set only by pressing "next", so the field shows no error before the user has tried to go on.
  const [lacksDescription, setLacksDescription] = useState(false);
  const [isChoosingBranch, setIsChoosingBranch] = useState(false);

  const openCloseStore = (choice: BranchChoice) => navigation.navigate('closeStorePrompt', {branch: choice});

  const next = () => {
    // The button is disabled without a reason; this check also narrows the type for the parameters
    // below.
    if (!reason) return;
    // An unloaded list is treated like one with shops, so the user doesn't slip past the prompt to
    // the deletion. Only a loaded list of length 0 lets this reason through to the verification.
    if (reason === 'CLOSE_BUSINESS' && !hasNoShop) {
      if (branch.id === ALL_BRANCHES) setIsChoosingBranch(true);
      else openCloseStore(branch);
      return;
    }
    // Only this reason needs a description; for the others it is sent on even if empty.
    if (reason === 'OTHER' && description === '') {
      setLacksDescription(true);
      return;
    }
    // A missing or empty phone number selects the password, since a code would have nowhere to go.
    const params: DeletionParams = {verifyType: phoneNumber ? 'OTP' : 'PASSWORD', reason, description};
    navigation.navigate('deleteUserVerify', params);
  };

  return (
    <FormPage
      footer={<AppButton disabled={!reason} onPress={next} testID="deleteUserReason_next" text={t('common.next')} />}
    >
      <AppText role="heading" fontSize="S18" fontWeight="Bold">
        {t('account.deleteUser.reasonTitle')}
      </AppText>
      <View role="radiogroup" style={styles.reasons}>
        {deletionReasons.map(each => (
          <Radio
            key={each}
            active={each === reason}
            onActive={() => {
              // Only the error is cleared: a description typed under one reason stays when the
              // user picks another.
              setReason(each);
              setLacksDescription(false);
            }}
            style={styles.reason}
            testID={`deleteUserReason_${each}`}
            text={t(`account.deleteUser.reason.${each}`)}
            textStyle={FontSize.S16}
          />
        ))}
      </View>
      {reason && (
        <FormTextField
          $errorMessage={lacksDescription ? t('account.deleteUser.requireDescription') : undefined}
          $label={t('account.deleteUser.reasonPlaceholder')}
          onChangeText={text => {
            setDescription(text);
            setLacksDescription(false);
          }}
          testID="deleteUserReason_description"
          value={description}
        />
      )}
      <BranchBottomSheet
        canSelectAll={false}
        onCloseModal={choice => {
          // The sheet closes with or without a choice. Without one, the user stays here with the
          // reason still selected.
          setIsChoosingBranch(false);
          if (choice) openCloseStore(choice);
        }}
        visible={isChoosingBranch}
      />
    </FormPage>
  );
};

export default Reason;

const styles = StyleSheet.create({reasons: {marginVertical: Space.S12}, reason: {paddingVertical: Space.S12}});
