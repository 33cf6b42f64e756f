// What the site takes of the control kit to open something over a page. Import it on demand alone:
// it is too heavy for the first load.
export { MatDialog } from '@angular/material/dialog';
export { MatSnackBar } from '@angular/material/snack-bar';
