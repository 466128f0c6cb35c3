import { type Call, escapeHtml, page, publicRoute, type RouteHandlers, throwApiError } from './api';

interface ContactMessage {
  readonly email?: string;
  readonly message?: string;
  readonly subjectId?: number;
}
/** Messages to the agency, and the airlines' check-in pages. */
const contactForm: RouteHandlers = {
  'POST /api/v1/meta/contact/SendMessageToInfo': ({ body }: Call<ContactMessage>) => {
    if (!body.email?.includes('@') || !body.message?.trim() || !(Number(body.subjectId) > 0))
      throwApiError('ErrorCodeAll', 'InputInvalidError');
    return {};
  },
  // Some airlines take the passenger from the URL, others from a form
  'GET /pages/checkin/*': publicRoute(({ path, query }) => {
    const airline = escapeHtml(path.split('/').at(-1) ?? '');
    const style =
      '<style>body{font:17px/1.5 system-ui;margin:24px}input,button{font:inherit;display:block;width:100%;margin:8px 0 16px;padding:8px}</style>';
    if (query.get('pnr'))
      return page(airline, `${style}<h1>${airline}</h1><p>${escapeHtml(query.get('surname') ?? '')}`);
    const field = (name: string, label: string) => `<label>${label}<input name="${name}" autocomplete="off"></label>`;
    return page(
      airline,
      `${style}<h1>${airline} check-in</h1><p id="who"></p><form>${field('pnr', 'PNR')}${field('firstName', 'Ad / Name')}${field('surname', 'Soyad / Surname')}<button type="submit">Check-in</button></form>
<script>
  const given = new URLSearchParams(location.hash.slice(1));
  if (given.get('surname')) {
    document.forms[0].remove();
    document.getElementById('who').textContent = given.get('surname') + ' ' + given.get('ticketNo');
  }
</script>`,
    );
  }),
};
export default contactForm;
