/*
 * Reads the environment from the page once, when first imported.
 */
import { readEnvironment } from '@core/programme/environment';

export const environment = readEnvironment(document);
