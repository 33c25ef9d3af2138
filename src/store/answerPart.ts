/** The type of what a server answer holds at a path: `AnswerPart<GetFramesQuery, ['my', 'frames', number]>`. */
export type AnswerPart<Answer, Path> = Path extends []
  ? NonNullable<Answer>
  : Path extends [infer Key, ...infer Rest]
    ? Key extends keyof NonNullable<Answer>
      ? AnswerPart<NonNullable<Answer>[Key], Rest>
      : never
    : never;
