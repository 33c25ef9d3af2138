import {placeholder} from '@/ui/placeholder';

export default placeholder('CreateMultiChannel');
