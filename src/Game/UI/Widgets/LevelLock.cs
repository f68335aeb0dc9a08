using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>Shows its lock to a player who is below a level when the screen opens.</summary>
public sealed class LevelLock : Component
{
    public int level_unlock;

    [Child] SceneObject iconLock = null!;

    protected override void OnStart() => iconLock.SetActive(DBHelper.CurrentGameData.level < level_unlock);
}
