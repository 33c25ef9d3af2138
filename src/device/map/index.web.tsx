export {DrawnMap as PinMap} from './DrawnMap';
