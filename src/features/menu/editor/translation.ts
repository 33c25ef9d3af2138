import {execPromise} from '@/base/execPromise';
import {getGraphqlSdk} from '@/services/graphql/sdk';
import type {GetTranslationQueryVariables} from '@/services/graphql/types.generated';
import {getExpatTranslationEnabled} from '@/shared/shop/expatTranslation';
import {baseApi} from '@/store/baseApi';
import {useUserId} from '@/store/currentReaders';
import {toQueryResult} from '@/store/toQueryResult';

type Translation = {english?: string | null};

export const translationApi = baseApi.injectEndpoints({
  endpoints: build => ({
    getMenuTranslation: build.query<Translation, GetTranslationQueryVariables>({
      queryFn: variables =>
        toQueryResult(async () => (await getGraphqlSdk().getTranslation(variables)).my?.lookUpDict ?? {english: ''}),
    }),
  }),
});

/**
 * Returns a function that loads the English translation of a name on the menu. Its result is empty if there is none, or
 * if the shop has no translations.
 */
export function useTranslation() {
  const userId = useUserId();
  const [lookUp, {isFetching: isLoading}] = translationApi.useLazyGetMenuTranslationQuery();
  const getEnglishTranslation = async (input: string): Promise<string> => {
    if (!userId || !getExpatTranslationEnabled()) return '';
    const [translation] = await execPromise(lookUp({userId, input}).unwrap());
    return translation?.english ?? '';
  };
  return {getEnglishTranslation, isLoading};
}
