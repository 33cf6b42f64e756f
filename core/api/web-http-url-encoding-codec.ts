import type { HttpParameterCodec } from '@angular/common/http';

/** Encodes "+" too: the HTTP client leaves it as it is, and the API reads it as a blank. */
export class WebHttpUrlEncodingCodec implements HttpParameterCodec {
  encodeKey(key: string): string {
    return encodeURIComponent(key);
  }

  encodeValue(value: string): string {
    return encodeURIComponent(value);
  }

  decodeKey(key: string): string {
    return decodeURIComponent(key);
  }

  decodeValue(value: string): string {
    return decodeURIComponent(value);
  }
}
