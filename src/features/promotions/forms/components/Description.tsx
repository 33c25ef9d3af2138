import {useState} from 'react';

import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {TouchableOpacity} from '@/ui/TouchableOpacity';
import {Gray, Orange} from '@/ui/tokens';

/** The items of a combo or a bundle, one per line. Staff can expand a long list. */
export function Description({text, testID}: {text: string; testID?: string}) {
  const [isExpanded, setIsExpanded] = useState(false);
  if (!text) return null;
  return (
    <>
      <AppText color={Gray[550]} numberOfLines={isExpanded ? 10 : 2} testID={testID}>
        {text}
      </AppText>
      {text.split(/[\r\n]+/).length > 2 && (
        <TouchableOpacity hitSlop={10} onPress={() => setIsExpanded(!isExpanded)}>
          <AppText color={Orange[600]}>{t(isExpanded ? 'common.seeLess' : 'common.seeMore')}</AppText>
        </TouchableOpacity>
      )}
    </>
  );
}
