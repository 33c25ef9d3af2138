import {Refusal, type SentFile} from '../answers/types';
import {type Call, Reply} from './call';

/** Files that the app sent, loadable again at "files/<id>" for as long as the backend runs. */
export class KeptFiles {
  private readonly files = new Map<string, SentFile>();

  constructor(private readonly baseUrl: () => string) {}

  keep = (file: SentFile) => {
    // Above the numbers of the world's own pictures.
    const id = String(900_001 + this.files.size);
    this.files.set(id, file);
    return {id, url: `${this.baseUrl()}files/${id}`};
  };

  answer = ({params}: Call) => {
    const file = this.files.get(params.id ?? '');
    if (!file) {
      throw new Refusal(404, 'No such file');
    }
    // Only pictures are shown in place: a page that somebody sent must not run under the gateway's address.
    const isPicture = /^image\/(jpeg|png|gif|webp)$/.test(file.mimeType);
    return new Reply(200, file.data, {
      'Content-Type': isPicture ? file.mimeType : 'application/octet-stream',
      'X-Content-Type-Options': 'nosniff',
    });
  };
}
