import { Deployment, readDeployment } from '@core/startup/deployment';

export const environment: Deployment = readDeployment(document);
