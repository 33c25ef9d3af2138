import {Refusal, type SentFile} from '../answers/types';
import {type Call, Reply} from './call';

/** Files that the app uploaded. It can load them at "files/<id>" until the backend stops. */
export class KeptFiles {
  private readonly files = new Map<string, SentFile>();

  constructor(private readonly baseUrl: () => string) {}

  keep = (file: SentFile) => {
    // No built-in picture has such an id. The menu finds both kinds of pictures by id.
    const id = String(900_001 + this.files.size);
    this.files.set(id, file);
    return {id, url: `${this.baseUrl()}files/${id}`};
  };

  answer = ({params}: Call) => {
    const file = this.files.get(params.id ?? '');
    if (!file) {
      throw new Refusal(404, 'No such file');
    }
    // Only send pictures with their own type, so that browsers download all other files: an uploaded web page must not
    // run under the backend's address.
    const isPicture = /^image\/(jpeg|png|gif|webp)$/.test(file.mimeType);
    return new Reply(200, file.data, {
      'Content-Type': isPicture ? file.mimeType : 'application/octet-stream',
      'X-Content-Type-Options': 'nosniff',
    });
  };
}
