// Import this before the service, so that its dairies are in the time zone of this machine, like the browser that opens the app.
process.env.TIME_ZONE ??= Intl.DateTimeFormat().resolvedOptions().timeZone;
