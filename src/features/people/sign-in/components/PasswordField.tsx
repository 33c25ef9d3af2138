/*
 * Wraps the form's text field with an eye icon that switches between hidden and readable text.
 */
import {type ComponentProps, useState} from 'react';

import {t} from '@/i18n/i18n';
import {FormTextField} from '@/ui/FormTextField';
import {Icon} from '@/ui/Icon';
import {Gray} from '@/ui/tokens';

import {useAppHidden} from '../useAppHidden';

/**
 * `secureTextEntry` is left out because the field works it out itself. Other props can replace the
 * defaults set before the spread, such as `autoComplete`.
 */
type Props = Omit<ComponentProps<typeof FormTextField>, 'secureTextEntry'> & {showTestID?: string};

/** Can show the password, but hides it in the system's list of open apps. */
export function PasswordField({showTestID, ...field}: Props) {
  // Holds only the user's choice. Hiding the app doesn't change it, so a shown password is
  // readable again afterwards.
  const [isShown, setIsShown] = useState(false);
  const isAppHidden = useAppHidden();
  return (
    <FormTextField
      autoCapitalize="none"
      autoComplete="current-password"
      autoCorrect={false}
      textContentType="password"
      {...field}
      $endIcon={
        <Icon name={isShown ? 'Eye' : 'EyeClose'} width={24} height={24} color={Gray[500]} testID={showTestID} />
      }
      $endIconLabel={t(isShown ? 'login.hidePassword' : 'login.showPassword')}
      $onPressEndIcon={() => setIsShown(!isShown)}
      secureTextEntry={!isShown || isAppHidden}
    />
  );
}
