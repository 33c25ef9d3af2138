/** The type of a part of a response: `ResponsePart<GetFramesQuery, ['my', 'frames', number]>` is one frame. */
export type ResponsePart<Response, Path> = Path extends []
  ? NonNullable<Response>
  : Path extends [infer Key, ...infer Rest]
    ? Key extends keyof NonNullable<Response>
      ? ResponsePart<NonNullable<Response>[Key], Rest>
      : never
    : never;
