/** The type of a part of a response: `ResponsePart<GetFramesQuery, ['my', 'frames', number]>` is one frame. */
export type ResponsePart<Answer, Path> = Path extends []
  ? NonNullable<Answer>
  : Path extends [infer Key, ...infer Rest]
    ? Key extends keyof NonNullable<Answer>
      ? ResponsePart<NonNullable<Answer>[Key], Rest>
      : never
    : never;
