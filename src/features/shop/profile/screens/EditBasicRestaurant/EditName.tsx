/*
 * Renders a name in three languages, for the shop and for its branch. EditName and EditBranch only
 * adapt their props and labels to NameFields, which does the work. The texts live in the parent;
 * the one local state decides whether the translation banner is shown.
 */
import {type Ref, useState} from 'react';
import type {TextInput} from 'react-native';

import {t} from '@/i18n/i18n';
import {AutoTranslate} from '@/shared/shop/AutoTranslate';
import {AppText} from '@/ui/AppText';
import {FormTextField} from '@/ui/FormTextField';
import type {Names} from './basicForm';

/**
 * The keys are those of Names, so one language key finds the text, the label and the test ID of a
 * field.
 */
const nameLabels = {
  primary: 'my_restaurant.name',
  thai: 'my_restaurant.name_th_placeholder',
  english: 'my_restaurant.name_en_placeholder',
} as const;

const branchLabels = {
  primary: 'my_restaurant.branch_placeholder',
  thai: 'my_restaurant.branch_th_placeholder',
  english: 'my_restaurant.branch_en_placeholder',
} as const;

type FieldsProps = {
  names: Names;
  labels: typeof nameLabels | typeof branchLabels;
  onChange: (language: keyof Names, text: string) => void;
  isInvalid: boolean;
  inputRef: Ref<TextInput>;
  /** The platform's translation into English. Undefined if the platform doesn't translate this shop. */
  translation?: string | null;
  editable?: boolean;
  testID: string;
};

/**
 * An undefined translation means no heading and no banner. An empty one means that the shop is
 * translated but has no text yet: the heading appears, the banner doesn't.
 */
function NameFields({names, labels, onChange, isInvalid, inputRef, translation, editable, testID}: FieldsProps) {
  const isShopTranslated = translation !== undefined;
  // Evaluated at mounting only. A translation that arrives later doesn't bring up the banner, and
  // once hidden it stays hidden until the fields mount again.
  const [showsTranslationBanner, setShowsTranslationBanner] = useState(Boolean(translation));
  const field = (language: keyof Names) => ({
    $clearable: true,
    $label: t(labels[language]),
    // Clearing takes the same path as typing, so the parent also registers it as a change.
    $onClearText: () => onChange(language, ''),
    editable,
    onChangeText: (text: string) => onChange(language, text),
    testID: `${testID}_${language}`,
    value: names[language],
  });
  return (
    <>
      {isShopTranslated && (
        <AppText fontSize="S16" fontWeight="Bold" role="heading">
          {t(labels.primary)}
        </AppText>
      )}
      <FormTextField
        {...field('primary')}
        ref={inputRef}
        $errorMessage={isInvalid ? t('common.required') : undefined}
      />
      <FormTextField {...field('thai')} />
      <FormTextField
        {...field('english')}
        onSubmitEditing={({nativeEvent}) => {
          // Compared on submit, not while typing: an unfinished text doesn't hide the banner, and
          // submitting the unchanged translation keeps it.
          if (nativeEvent.text !== translation) setShowsTranslationBanner(false);
        }}
      />
      {showsTranslationBanner && <AutoTranslate title={t('expat.autoTranslateBanner.name')} />}
    </>
  );
}

type NameProps = Pick<FieldsProps, 'translation' | 'editable'> & {
  name: Names;
  onChangeName: FieldsProps['onChange'];
  invalidName: boolean;
  nameInputRef: Ref<TextInput>;
};

/**
 * What remains in rest is translation and editable, which NameFields takes under the same names.
 */
export const EditName = ({name, onChangeName, invalidName, nameInputRef, ...rest}: NameProps) => (
  <NameFields
    {...rest}
    inputRef={nameInputRef}
    isInvalid={invalidName}
    labels={nameLabels}
    names={name}
    onChange={onChangeName}
    testID="editBasic_name"
  />
);

type BranchProps = Pick<FieldsProps, 'translation' | 'editable'> & {
  branch: Names;
  onChangeBranchName: FieldsProps['onChange'];
  invalidBranch: boolean;
  branchInputRef: Ref<TextInput>;
};

export const EditBranch = ({branch, onChangeBranchName, invalidBranch, branchInputRef, ...rest}: BranchProps) => (
  <NameFields
    {...rest}
    inputRef={branchInputRef}
    isInvalid={invalidBranch}
    labels={branchLabels}
    names={branch}
    onChange={onChangeBranchName}
    testID="editBasic_branch"
  />
);
