import '@/app/begin';
