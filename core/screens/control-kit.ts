// The parts of Angular Material that open overlays. Import this file dynamically: it is too large
// for the first load.
export { MatDialog } from '@angular/material/dialog';
export { MatSnackBar } from '@angular/material/snack-bar';
