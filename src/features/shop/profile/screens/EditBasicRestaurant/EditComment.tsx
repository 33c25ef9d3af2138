import {useState} from 'react';

import {t} from '@/i18n/i18n';
import {FormTextField, type FormTextFieldProps} from '@/ui/FormTextField';

type Props = {
  ownerMessage: string;
  information: string;
  setOwnerMessage: (text: string) => void;
  setInformation: (text: string) => void;
};

/** What the shop tells its customers. */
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

/** Grows with its text. */
function Message(props: FormTextFieldProps) {
  const [height, setHeight] = useState(40);
  return (
    <FormTextField
      multiline
      $inputStyle={{height}}
      autoCapitalize="none"
      autoCorrect={false}
      onContentSizeChange={({nativeEvent}) => setHeight(Math.max(44, nativeEvent.contentSize.height))}
      {...props}
    />
  );
}
