using Gildrun.Startup;

namespace Gildrun.Meta.Equipment;

/// <summary>The way to the hero and his gear.</summary>
public static class SceneEquipment
{
    public static void Open() => SceneConfig.LoadScene(SceneConfig.SCENE_HOME, showLoading: true);
}
