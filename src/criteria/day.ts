// While imports move over
export * from '@/core/day';
