export {appendFile} from './index.web';
