#pragma once

// The count that the player chooses in the purchase and exchange dialogs.
class CountPicker {};
