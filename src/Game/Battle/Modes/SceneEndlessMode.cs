using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>The tower's battle, floor after floor.</summary>
public static class SceneEndlessMode
{
    public static void Open() => Toast.Show(GameFeaturesUtils.GetLockText(GameFeature.EndlessMode));
}
