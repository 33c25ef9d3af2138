/*
 * Renders a secondary button bar with a plus icon, whose text, action and test id come from the
 * parent.
 */
import {ButtonBar} from '@/ui/ButtonBar';
import {Icon} from '@/ui/Icon';
import {Orange} from '@/ui/tokens';

type Props = {text: string; onPress: () => void; testID: string};

export const AddButton = ({text, onPress, testID}: Props) => (
  <ButtonBar
    mode="secondary"
    onPress={onPress}
    startIcon={<Icon name="Add" width={20} height={20} color={Orange[600]} />}
    testID={testID}
    text={text}
  />
);
