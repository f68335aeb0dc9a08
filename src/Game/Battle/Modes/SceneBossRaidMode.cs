/*
 * Answers a request to open the boss raid with its lock text as a toast.
 */
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>One boss after another.</summary>
public static class SceneBossRaidMode
{
    public static void Open() => Toast.Show(GameFeaturesUtils.GetLockText(GameFeature.BossRaid));
}
