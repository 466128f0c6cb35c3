import type { CallOverride, ReceivedCall } from './controlCalls';
import type { Sms } from './outbox';

const secret = /password|cardnumber|^ccv$|cvv|expiration|cardtoken|passportno|citizenno|externalkey|token|^value$/i;
const maskSecrets = (value: unknown): string =>
  JSON.stringify(
    value,
    (name, inner) =>
      secret.test(name) && (typeof inner === 'string' || typeof inner === 'number') && inner ? '•••' : inner,
    1,
  ) ?? '';
const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);

const buttons: readonly [title: string, path: string, order: object][] = [
  ['End all sessions', 'end', {}],
  ['Go down for 5 seconds', 'down', { seconds: 5 }],
  ['Next call waits 3 seconds', 'next', { delay: 3000 }],
  ['Next call fails', 'next', { status: 500, type: 'ErrorCodeAll', name: 'UnknownError' }],
  ['Next call gets HTML', 'next', { reply: 'html' }],
  ['Next call gets an empty reply', 'next', { reply: 'empty' }],
  ['Next reply gets lost', 'next', { reply: 'none' }],
  ['Next flight is gone', 'order', { what: 'fareGone' }],
  ['Next fare rises by 10 %', 'order', { what: 'priceUp', value: 10 }],
  ['Ten minutes later', 'clock', { minutes: 10 }],
  ['A day later', 'clock', { days: 1 }],
  ['Start anew', 'reset', {}],
];

export const renderControlPage = (
  calls: readonly ReceivedCall[],
  switches: readonly CallOverride[],
  messages: readonly Sms[],
) => `
<style>
  body { font: 15px/1.5 system-ui, sans-serif; max-width: 960px; margin: 0 auto; padding: 16px; color: #2b2b33 }
  button { font: inherit; margin: 0 8px 8px 0; padding: 6px 12px; border: 1px solid #c8c8d0; border-radius: 6px; background: #fff; cursor: pointer }
  button:hover { background: #f2f2f6 } input { font: inherit; padding: 6px; width: 22em; max-width: 100%; border: 1px solid #c8c8d0; border-radius: 6px }
  td, th { text-align: left; vertical-align: top; padding: 4px 12px 4px 0 } pre { font-size: 12px; white-space: pre-wrap; overflow-wrap: anywhere; margin: 4px 0 }
  code { background: #f2f2f6; padding: 1px 4px; border-radius: 4px } .bad { color: #c8102e }
</style>
<h1>Lormo sandbox</h1>
<p>Change how the travel API behaves. “Next call” means the next one to this path:
<input id="path" aria-label="Path" placeholder="any path, or /v1/flight/booking/search"></p>
<p>${buttons.map(([title, path, order]) => `<button data-path="${path}" data-order="${escapeHtml(JSON.stringify(order))}">${title}</button>`).join('')}</p>
${switches.length ? `<p>Waiting: <code>${switches.map((one) => escapeHtml(JSON.stringify(one))).join('</code> <code>')}</code></p>` : ''}
${
  messages.length
    ? `<p>SMS codes: ${messages
        .slice(-3)
        .reverse()
        .map(({ phone, code }) => `<b>${code}</b> to +${phone}`)
        .join(', ')}</p>`
    : ''
}
<h2>Last calls</h2>
<table><tr><th>Time<th>Call<th>Status<th>Sent before</tr>
${calls
  .map(
    (one) => `<tr><td>${one.at.slice(11, 19)}<td><details><summary>${one.method} ${escapeHtml(one.path)}</summary>
<pre>${escapeHtml(maskSecrets(one.headers))}\n${escapeHtml(one.query)}\n${escapeHtml(maskSecrets(one.body))}</pre></details>
<td class="${(one.status ?? 0) < 400 ? '' : 'bad'}">${one.status ?? '…'}<td>${one.repeat ? `${one.repeat} ×` : ''}</tr>`,
  )
  .join('\n')}
</table>
<h2>For tests</h2>
<p>The buttons post JSON to these addresses. Tests that share one sandbox send the header <code>sandbox-key</code> with a
name of their own, with each call: travellers, switches and records of that name are then theirs alone. Without it, an
order reaches everybody; its member <code>key</code> (a name, or a session's id) aims it at one.</p>
<table>
<tr><td><code>POST /sandbox/next</code><td>the next call: <code>path</code> (may end in *), <code>times</code>, <code>delay</code> in ms; <code>status</code>, <code>type</code>, <code>name</code>, <code>message</code> of an error; or <code>reply</code>: "html", "empty", "none" (the work is done, the reply lost)</tr>
<tr><td><code>POST /sandbox/down</code><td>cut every connection for <code>seconds</code></tr>
<tr><td><code>POST /sandbox/end</code><td>end the sessions</tr>
<tr><td><code>POST /sandbox/traveller</code><td>change who has the <code>email</code>: <code>change</code> {password, UserDetail {…} …}</tr>
<tr><td><code>POST /sandbox/order</code><td>what shall happen next: <code>{ what, about, value, times }</code>; each area says what it knows, such as <code>fareGone</code>, <code>priceUp</code>, <code>seatGone</code>, <code>roomGone</code></tr>
<tr><td><code>POST /sandbox/clock</code><td>put the time forward by <code>minutes</code>, <code>hours</code>, <code>days</code>: reservations run out</tr>
<tr><td><code>POST /sandbox/reset</code><td>forget everything of a test's key; without a key, of all</tr>
<tr><td><code>GET /sandbox/bookings</code><td>what was held, reserved and bought, with what is still owed</tr>
<tr><td><code>GET /sandbox/ledger</code><td>all money and points that moved, and <code>faults</code>: whoever paid twice or too little</tr>
<tr><td><code>GET /sandbox/outbox</code><td>the SMS codes, the newest last</tr>
<tr><td><code>GET /sandbox/calls?path=</code><td>what was received, only cards masked, with the number of earlier identical calls</tr>
<tr><td><code>GET /sandbox/events</code><td>the analytics events</tr>
</table>
<script>
  for (const button of document.querySelectorAll('button')) button.onclick = async () => {
    const order = JSON.parse(button.dataset.order);
    if (button.dataset.path === 'next' && path.value) order.path = path.value;
    await fetch('/sandbox/' + button.dataset.path, { method: 'POST', body: JSON.stringify(order) });
    location.reload();
  };
</script>`;
