/*
 * Collects the answers by scanning the feature folders, so a new feature needs no registration.
 * Features without the file are skipped, but a file without a default export stops the search with
 * an error.
 */
import {existsSync, readdirSync} from 'node:fs';
import {join} from 'node:path';

/** Returns the default exports of all files `answers/<feature>/<file>`. */
export function findAnswers<T>(file: 'rest.ts' | 'graphql.ts'): T[] {
  const folder = join(__dirname, '../answers');
  return readdirSync(folder)
    .map(feature => join(folder, feature, file))
    .filter(path => existsSync(path))
    .map(path => {
      const answers: {default?: T} = require(path);
      if (!answers.default) {
        throw new Error(`${path} has no default export`);
      }
      return answers.default;
    });
}
