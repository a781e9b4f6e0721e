#pragma once

/// Adds the windows and views of rewards and chests to the classes that files may name.
void AddRewardsClasses();
