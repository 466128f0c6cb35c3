/** Over the whole app: what is said in passing. The phone draws its own popups. */
export { Notice as AlertHost } from './Notice';
