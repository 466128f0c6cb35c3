/** Only toasts: phones show native alerts. */
export { Toast as AlertHost } from './Toast';
