import * as v from '@badrap/valita';

import {number} from '@/base/shape';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Space} from '@/ui/tokens';

import {InfoCircleOutlineIcon} from './InfoCircleOutlineIcon';
import {CUSTOM_ACTION} from './messages';

/** A header button that the web page defines. */
export const customButton = v.object({
  /** Only "info" has an icon. Other types show nothing. */
  type: v.string().optional(),
  action: v.string().optional(),
  /** The address to open. */
  value: v.string().optional(),
  size: number().optional(),
});
export type CustomButton = v.Infer<typeof customButton>;

type Props = CustomButton & {onWebviewNavigate: (url: string) => void};

export const HeaderCustomButton = ({type, action, value, size, onWebviewNavigate}: Props) => (
  <TouchableOpacity
    hitSlop={Space.S12}
    onPress={() => {
      if (action === CUSTOM_ACTION.OPEN_WEBVIEW_URL && value) onWebviewNavigate(value);
    }}
    style={{marginRight: Space.S16}}
    accessibilityLabel={type}
    testID="header_custom_button"
  >
    {type === 'info' && <InfoCircleOutlineIcon size={size} />}
  </TouchableOpacity>
);
