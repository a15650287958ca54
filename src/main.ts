// The styles come with the app's code instead of before it, so the start picture is seen at once.
void import('./start')
