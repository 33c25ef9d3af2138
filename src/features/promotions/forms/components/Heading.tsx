import {AppText} from '@/ui/AppText';
import {Red} from '@/ui/tokens';

/** The title of a part of a form, with its error beside it. */
export const Heading = ({text, error}: {text: string; error?: string | false}) => (
  <AppText fontSize="S16" fontWeight="Bold">
    {text}
    {error && <AppText color={Red[600]}>{` ${error}`}</AppText>}
  </AppText>
);
