import { readEnvironment } from '@core/startup/environment';

export const environment = readEnvironment(document);
