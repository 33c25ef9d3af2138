/*
 * Lets the user confirm or correct the names of the shop and its branch, each in a main form plus
 * Thai and English. Both sets live in the state of the page, while `NameFields` shows one set and
 * hands back a changed copy. `confirm` looks for a missing main name, first of the shop and then
 * of the branch, and calls `save` only if there is none. After the save, the next page depends on
 * whether the shop already has delivery hours.
 */
import {type Ref, useRef, useState} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {navigate} from '@/base/navigate';
import type {ScreenProps} from '@/base/screen';
import {t} from '@/i18n/i18n';
import {getDeliveryHours} from '@/shared/shop/openingHours';
import type {Business} from '@/store/business';
import {sendBusinessInformation} from '@/store/operations/shopSettings';
import {useRestaurant} from '@/store/useRestaurant';
import {AppText} from '@/ui/AppText';
import {FormPage} from '@/ui/FormPage';
import {FormTextField} from '@/ui/FormTextField';
import {LinkButton} from '@/ui/LinkButton';
import {Saving} from '@/ui/Saving';
import {Space} from '@/ui/tokens';
import {StepTitle} from '../../steps/StepTitle';
import {trackOnboardingBasicInfo} from '../../steps/trackers';
import {useSaveAndContinue} from '../../steps/useSaveAndContinue';
import {useStep} from '../../steps/useStep';

/**
 * Always strings, since the text fields and the checks for missing names compare with an empty
 * text.
 */
type Names = {primary: string; thai: string; english: string};

/**
 * A shop without a branch gets three empty texts. The result no longer tells whether there is a
 * branch, so `isBranchRequired` looks at the shop itself.
 */
const namesOf = (names: Business['businessInformation']['name'] | null | undefined): Names => ({
  primary: names?.primary ?? '',
  thai: names?.thai ?? '',
  english: names?.english ?? '',
});

/** The first step: asks for the names of the shop and its branch. */
export default function BasicInfo({navigation}: ScreenProps) {
  const shop = useRestaurant();
  // Reads the shop at the first render only, so a later update of the shop doesn't overwrite what
  // the user has typed.
  const [name, setName] = useState(() => namesOf(shop?.businessInformation.name));
  const [branch, setBranch] = useState(() => namesOf(shop?.businessInformation.branch));
  // One value is enough, since `confirm` stops at the first missing name.
  const [missing, setMissing] = useState<'name' | 'branch'>();
  const nameField = useRef<TextInput>(null);
  const branchField = useRef<TextInput>(null);
  useStep();

  // Sends all three languages of both names. Those that the user never opened go along as they
  // came from the shop, or as empty texts.
  const [save, isSaving] = useSaveAndContinue(
    ({id, businessInformation}) => [
      {part: 'names', request: sendBusinessInformation({id, name, branch}, businessInformation)},
    ],
    () => {
      trackOnboardingBasicInfo.next();
      // Skips the page for delivery hours if the shop has some already.
      const next = getDeliveryHours(shop).length > 0 ? 'onboardingAutoCall' : 'onboardingDeliveryTime';
      // The user may have left the page during the save, and shouldn't be moved from there.
      if (navigation.isFocused()) navigate(next);
    },
  );
  // The branch object itself decides, not its texts: a branch with an empty main name is required,
  // while null isn't.
  const isBranchRequired = Boolean(shop?.businessInformation.branch);
  // Only the main names can be missing. The Thai and English ones are optional, and their fields
  // may not even be open.
  const confirm = () => {
    if (name.primary === '') {
      setMissing('name');
      nameField.current?.focus();
    } else if (isBranchRequired && branch.primary === '') {
      setMissing('branch');
      branchField.current?.focus();
    } else if (shop) {
      // Does nothing without a shop, as there would be no id to save under.
      save();
    }
  };
  return (
    <FormPage button={t('onboarding.basicInfo.save')} onPress={confirm} testID="onboarding_basicinfo_save">
      <StepTitle title={t('onboarding.basicInfo.confirmInfo')} description={t('onboarding.basicInfo.description')} />
      <NameFields
        ref={nameField}
        isMissing={missing === 'name'}
        labels={[t('onboarding.basicInfo.name'), t('onboarding.basicInfo.nameTh'), t('onboarding.basicInfo.nameEn')]}
        linkID="onboarding_businessinfo_seemore"
        names={name}
        onChange={names => {
          setName(names);
          // Removes only the error of this section. An edit of the Thai or English name removes it
          // too, and the next `confirm` checks the main name again.
          if (missing === 'name') setMissing(undefined);
        }}
        testID="onboarding_business_name"
        title={t('onboarding.basicInfo.nameInfo')}
      />
      <NameFields
        ref={branchField}
        isMissing={missing === 'branch'}
        labels={[
          t('onboarding.basicInfo.branch'),
          t('onboarding.basicInfo.branchTh'),
          t('onboarding.basicInfo.branchEn'),
        ]}
        linkID="onboarding_branchinfo_seemore"
        names={branch}
        onChange={names => {
          setBranch(names);
          if (missing === 'branch') setMissing(undefined);
        }}
        testID="onboarding_branch_name"
        title={t('onboarding.basicInfo.branchInfo')}
      />
      <Saving visible={isSaving} />
    </FormPage>
  );
}

type FieldsProps = {
  /** For the first field. */
  ref: Ref<TextInput>;
  title: string;
  /** Labels for the name itself, the Thai and the English name. */
  labels: [name: string, thai: string, english: string];
  names: Names;
  /**
   * Gets the full set with one language changed, so the page can store it as it is.
   */
  onChange: (names: Names) => void;
  isMissing: boolean;
  /**
   * For the main field. The others add their language, as in `onboarding_branch_name_thai`.
   */
  testID: string;
  linkID: string;
};

/**
 * Shows the main name and, after a press on the link, the other two languages. Its own state is
 * only whether they are open, and nothing closes them again. The texts themselves belong to the
 * page.
 */
function NameFields({ref, title, labels, names, onChange, isMissing, testID, linkID}: FieldsProps) {
  const [isOpened, setIsOpened] = useState(false);
  // Called as a function, not used as a component: a component defined in here would be new at
  // each render, and its field would lose the focus at each letter. Only the main field gets the
  // ref and the error, as spreading `false` adds no props.
  const field = (language: keyof Names, label: string) => (
    <FormTextField
      $clearable
      $label={label}
      $onClearText={() => onChange({...names, [language]: ''})}
      autoCorrect={false}
      onChangeText={text => onChange({...names, [language]: text})}
      testID={language === 'primary' ? testID : `${testID}_${language}`}
      value={names[language]}
      {...(language === 'primary' && {ref, $errorMessage: isMissing ? t('onboarding.basicInfo.error') : undefined})}
    />
  );
  return (
    <View style={styles.section}>
      <AppText role="heading" fontSize="S16" fontWeight="Bold">
        {title}
      </AppText>
      {field('primary', labels[0])}
      {isOpened ? (
        <>
          {field('thai', labels[1])}
          {field('english', labels[2])}
        </>
      ) : (
        <LinkButton
          endIcon="DownArrow"
          onPress={() => setIsOpened(true)}
          style={styles.link}
          testID={linkID}
          text={t('onboarding.basicInfo.otherLanguage')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: {gap: Space.S12},
  link: {alignSelf: 'flex-end'},
});
