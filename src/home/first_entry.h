#pragma once

// Asks for everything that the home screen shows after a login. The answers go to the models.
void SendFirstEntryRequests();
// After a new level: what it may have opened.
void RequestOpenedFeatures();
// At every other entry: what counts on in the server while a battle runs.
void SendEntryRequests();
