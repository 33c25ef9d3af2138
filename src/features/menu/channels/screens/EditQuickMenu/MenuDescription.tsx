/*
 * Shows the Thai and English description fields of one item. The texts belong to the parent: each
 * edit goes out through `onChange` and comes back in `item`. Only whether the English field is
 * open is kept here. The parent also gets a ref to each field and hears when its return key is
 * pressed, so it can move the focus across items.
 */
import {type Ref, useState} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {useComboPromotionMultichannelEnabled} from '@/config/flags';
import {t} from '@/i18n/i18n';
import type {FormTextFieldProps} from '@/ui/FormTextField';
import {GrowingField} from '@/ui/GrowingField';
import {LinkButton} from '@/ui/LinkButton';
import {Space} from '@/ui/tokens';
import {Section} from '../../../editor/screens/EditMenu/Section';
import type {QuickMenuFormItem} from '../../state/editQuickMenuPage';

type Props = {
  item: QuickMenuFormItem;
  /**
   * Gets only the fields that change; the caller merges them into the item. A description is
   * replaced as a whole object, so anything stored beside its `value` is dropped on an edit.
   */
  onChange: (change: Partial<QuickMenuFormItem>) => void;
  primaryField: Ref<TextInput>;
  onSubmitPrimary: () => void;
  /**
   * Holds no field while the English description is hidden, so the caller must be ready for an
   * empty ref.
   */
  englishField: Ref<TextInput>;
  onSubmitEnglish: () => void;
};

/** The description of the item in Thai and English. */
export function MenuDescription({item, onChange, primaryField, onSubmitPrimary, englishField, onSubmitEnglish}: Props) {
  // With this feature flag the English field is always there and the link that toggles it
  // disappears.
  const alwaysShowsEnglish = useComboPromotionMultichannelEnabled();
  // Starts closed for each item, even if it already has an English text. Hiding the field doesn't
  // clear the text, since that is stored in `item`.
  const [isEnglishOpen, setIsEnglishOpen] = useState(false);
  return (
    <Section title={t('menu.menu_description')}>
      <View style={styles.fields}>
        <DescriptionField
          ref={primaryField}
          $hintMessage={t('addQuickMenu.hintDescription.th')}
          $label={`${t('menu.menu_description')} ${t('field_lang.thai')}`}
          onChangeText={value => onChange({primaryDescription: {value}})}
          onSubmitEditing={onSubmitPrimary}
          testID={`editQuickMenu_${item.id}_description`}
          value={item.primaryDescription.value}
        />
        {!alwaysShowsEnglish && (
          <LinkButton
            endIcon={isEnglishOpen ? 'UpArrow' : 'DownArrow'}
            onPress={() => setIsEnglishOpen(!isEnglishOpen)}
            style={styles.link}
            text={t(isEnglishOpen ? 'menu.hide_en_menu_description' : 'menu.add_en_menu_description')}
          />
        )}
        {(alwaysShowsEnglish || isEnglishOpen) && (
          <DescriptionField
            ref={englishField}
            $hintMessage={t('addQuickMenu.hintDescription.en')}
            $label={`${t('menu.menu_description')} ${t('field_lang.english')}`}
            onChangeText={value => onChange({englishDescription: {value}})}
            onSubmitEditing={onSubmitEnglish}
            testID={`editQuickMenu_${item.id}_englishDescription`}
            value={item.englishDescription.value}
          />
        )}
      </View>
    </Section>
  );
}

/** A text field whose return key moves to the next field. */
const DescriptionField = (props: FormTextFieldProps) => (
  <GrowingField returnKeyType="next" submitBehavior="blurAndSubmit" {...props} />
);

const styles = StyleSheet.create({
  fields: {gap: Space.S12, paddingTop: Space.S8},
  link: {alignSelf: 'flex-end'},
});
