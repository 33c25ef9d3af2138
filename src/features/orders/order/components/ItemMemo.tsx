import {t} from '@/i18n/i18n';
import {AppText} from '@/ui/AppText';
import {Gray, Orange} from '@/ui/tokens';

type Text = string | null | undefined;

/** Shows what the customer has written about a dish: `translated` with `original` below it, or only `memo`. */
export function ItemMemo({memo, original, translated}: {memo?: Text; original?: Text; translated?: Text}) {
  if (original && translated) {
    return (
      <>
        <AppText fontSize="S16" fontWeight="Bold" color={Orange[700]}>
          {`*${translated} `}
          <AppText fontSize="S12" color={Gray[550]}>{`(${t('order.expat.autoTranslate')})`}</AppText>
        </AppText>
        <AppText color={Gray[700]}>{original}</AppText>
      </>
    );
  }
  return memo ? (
    <AppText fontSize="S16" fontWeight="Bold" color={Orange[700]}>
      {`*${memo}`}
    </AppText>
  ) : null;
}
