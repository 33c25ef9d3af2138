/*
 * Renders two growing text fields whose texts belong to the parent; each keystroke goes straight
 * to the matching setter.
 */
import {t} from '@/i18n/i18n';
import type {FormTextFieldProps} from '@/ui/FormTextField';
import {GrowingField} from '@/ui/GrowingField';

type Props = {
  ownerMessage: string;
  information: string;
  setOwnerMessage: (text: string) => void;
  setInformation: (text: string) => void;
};

/** Two texts of the shop for its customers. */
export const EditComment = ({ownerMessage, information, setOwnerMessage, setInformation}: Props) => (
  <>
    <Message
      $label={t('my_restaurant.owner_message')}
      onChangeText={setOwnerMessage}
      testID="editBasic_ownerMessage"
      value={ownerMessage}
    />
    <Message
      $label={t('my_restaurant.memo')}
      onChangeText={setInformation}
      testID="editBasic_information"
      value={information}
    />
  </>
);

/**
 * The defaults stand before the spread, so a caller can override them. Without them the keyboard
 * might change the shop's wording.
 */
const Message = (props: FormTextFieldProps) => <GrowingField autoCapitalize="none" autoCorrect={false} {...props} />;
