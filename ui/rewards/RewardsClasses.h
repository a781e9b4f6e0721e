#pragma once

/// Registers the windows and views of rewards and chests, so that files can name them.
void RegisterRewardsClasses();
