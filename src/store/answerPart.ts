/** The type of a part of a response: `AnswerPart<GetFramesQuery, ['my', 'frames', number]>` is one frame. */
export type AnswerPart<Answer, Path> = Path extends []
  ? NonNullable<Answer>
  : Path extends [infer Key, ...infer Rest]
    ? Key extends keyof NonNullable<Answer>
      ? AnswerPart<NonNullable<Answer>[Key], Rest>
      : never
    : never;
