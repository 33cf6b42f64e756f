import { webAddress } from './web-address';

it.each([
  ['www.acme.example', 'https://www.acme.example'],
  [' acme.example:8080/shop?a=b.c ', 'https://acme.example:8080/shop?a=b.c'],
  ['//acme.example', 'https://acme.example'],
  ['http://acme.example', 'http://acme.example'],
  ['/contact/a.b', '/contact/a.b'],
  ['mailto:info@acme.example', 'mailto:info@acme.example'],
  ['javascript:alert(1)', 'javascript:alert(1)'],
  ['', ''],
])('the partner address "%s" leads to "%s"', (text, address) => {
  expect(webAddress(text)).toBe(address);
});
