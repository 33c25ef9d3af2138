/*
 * Edits the group's name in `ui.editMenuGroupPage` and, if names are translated, offers a button
 * to the page with the English name. Typing only changes the name. Leaving the field starts the
 * translation, whose result arrives in the same state.
 */
import {useRef} from 'react';
import {StyleSheet, type TextInput, View} from 'react-native';

import {MAX_GROUP_NAME_LENGTH, MAX_MART_GROUP_NAME_LENGTH} from '@/base/constants/limits';
import {navigate} from '@/base/navigate';
import {t} from '@/i18n/i18n';
import {useAppDispatch, useAppSelector} from '@/store/hooks';
import {useIsMart} from '@/store/mart';
import {FormTextField} from '@/ui/FormTextField';
import {Space} from '@/ui/tokens';
import {OtherLanguageButton} from '../../../editor/components/OtherLanguageButton';
import {MenuLanguagesKind} from '../../../editor/menuLanguagesKind';
import {eventEditMenuGroupPage} from '../../state/editMenuGroupPage';

type Props = {
  /** Whether staff can't rename the group, since a promotion finds it by its name. */
  isLocked: boolean;
  /** Undefined if the platform doesn't translate the names of the shop. */
  translate?: (name: string) => Promise<void>;
  isTranslating: boolean;
};

/** The name of the group, and a button to its English name. */
export function MenuGroupName({isLocked, translate, isTranslating}: Props) {
  const dispatch = useAppDispatch();
  // Lets the button blur the field. This hides the keyboard and also runs `onBlur`, so a newly
  // typed name gets translated.
  const field = useRef<TextInput>(null);
  const isMart = useIsMart();
  // `previousPrimaryName` starts as the name the group was opened with. Leaving the field with
  // that same name requests no translation, and the button is disabled while the two names differ,
  // as the English name may then belong to the old one.
  const {primaryName, previousPrimaryName, englishName, autoEnglishName} = useAppSelector(
    ({ui}) => ui.editMenuGroupPage,
  );
  const name = primaryName.value;
  // The new field object has no `errorMessage`, so a message from an earlier save goes away at the
  // next keystroke. `previousPrimaryName` stays as it is, which is how `onBlur` notices the
  // change.
  const change = (value: string) => dispatch(eventEditMenuGroupPage.setEditMenuGroupPage({primaryName: {value}}));
  // For a locked group, the button still opens the page with the English name, but
  // `isEnglishDisabled` is passed along.
  return (
    <>
      <View style={styles.name}>
        <FormTextField
          ref={field}
          $clearable
          $errorMessage={primaryName.errorMessage}
          $hintMessage={t('menugroup.name_placeholder')}
          $label={t('menugroup.group_name')}
          $maxLength={isMart ? MAX_MART_GROUP_NAME_LENGTH : MAX_GROUP_NAME_LENGTH}
          $onClearText={() => change('')}
          editable={!isLocked}
          onBlur={() => name !== previousPrimaryName && void translate?.(name)}
          onChangeText={change}
          testID="editMenuGroup_name"
          value={name}
        />
      </View>
      {translate && (
        <OtherLanguageButton
          disabled={previousPrimaryName !== name}
          hideKeyboardCallback={() => field.current?.blur()}
          loading={isTranslating}
          onPress={() =>
            navigate('otherLanguagesName', {
              key: MenuLanguagesKind.MenuGroup,
              english: englishName.value,
              autoEnglish: autoEnglishName,
              isEnglishDisabled: isLocked,
            })
          }
          translated={englishName.value !== ''}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({name: {paddingHorizontal: Space.S16}});
