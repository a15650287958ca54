/**
 * Adds up what `read` finds in each row; none give 0.
 */
export const sum = <Row>(rows: Row[], read: (row: Row) => number): number =>
  rows.reduce((total, row) => total + read(row), 0)
