import {AppText} from '@/ui/AppText';
import {Red} from '@/ui/tokens';

/** The name of a part of the form, and beside it what is wrong there. */
export const Heading = ({text, error}: {text: string; error?: string | false}) => (
  <AppText fontSize="S16" fontWeight="Bold">
    {text}
    {error && <AppText color={Red[600]}>{` ${error}`}</AppText>}
  </AppText>
);
