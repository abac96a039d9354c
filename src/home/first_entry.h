#pragma once

// Asks for everything that the home screen shows after a login. The answers go to the models.
void SendFirstEntryRequests();
