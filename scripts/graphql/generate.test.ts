import {existsSync, readFileSync} from 'node:fs';
import {join} from 'node:path';

import {persistedQueryHashes} from '../../src/services/graphql/hashes.generated';
import {canonicalText} from './canonicalText';
import {readDocuments} from './documents';
import {generate} from './generate';

const {operations, fragments} = readDocuments(join(__dirname, '../../src/services/graphql/documents'));

const textOf = (name: string) => {
  const operation = operations.find(candidate => candidate.name?.value === name);
  if (!operation) throw new Error(`There is no operation "${name}"`);
  return canonicalText(operation, fragments);
};

test('the generated files are up to date (if not, run `npm run graphql`)', () => {
  const stale = [...generate()].filter(([file, text]) => !existsSync(file) || readFileSync(file, 'utf8') !== text);
  expect(stale.map(([file]) => file)).toEqual([]);
});

test('the hashes are those that the gateway knows', () => {
  expect(textOf('adStatus')).toBe(`query adStatus($userId: Int!, $businessId: Int!) {
  my(userId: $userId) {
    adStatus(businessId: $businessId) {
      adStatus
      showAdCredit
      __typename
    }
    __typename
  }
}`);
  expect(textOf('getAnnouncement')).toMatch(
    /^fragment AnnouncementFields on InboxMessageDTO {\n[^}]*\n {2}__typename\n}\nquery /,
  );
  // The gateway already knows these hashes. The operations contain long lines, nested fragments, unions, aliases and
  // directives.
  expect(persistedQueryHashes).toMatchObject({
    adStatus: 'b91b185a841de4ee68ab3fcbc7ead9cee8828a1ce38dede82d7edd14154e85d4',
    getAnnouncement: 'a67a2a1fd6b0014ca0beb0e561adab8110e0b9b609b38ef6072f2124f1674628',
    reportCampaignList: 'e7a775ca0abcb1cba9d433c6e4cd701cff158642de1a475d5739e3ce52a5e660',
    updateFoodOrderItemV2: '83cafc69e085ffb06aaa11e98cf3a2bc0e78f3ad8b43f672f6f569dbd2251f41',
    getBusiness: 'd3256f94e8b14065d2049d280eced1df7969309eddafd67b17ba11ccac5b46bc',
    getMenuItemById: '80ae86202116bb62549e706de4c7f917321ad920e11bb5cbe852e75311d3e261',
  });
});
