import type { HttpParameterCodec } from '@angular/common/http';

/**
 * For every list of parameters that the programme API reads: the HTTP client's own encoding leaves
 * a "+" as it is, and the API would read a blank in its place.
 */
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
