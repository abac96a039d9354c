#pragma once

// Ends every model that holds one account's data, so that the next login begins without it.
void DestroyAccountModels();
