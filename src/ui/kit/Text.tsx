import {AppText, type AppTextProps} from '../AppText';
import {Gray} from '../tokens';

/** `AppText` in the kit's lighter gray. */
export const Text = ({color = Gray[700], ...rest}: AppTextProps) => <AppText {...rest} color={color} />;
