using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>How far the player has come, read once for any number of unlock conditions.</summary>
public readonly record struct PlayerProgress(int Level, int BestWorld, int PlayCount)
{
    public static PlayerProgress Read() => new(DBHelper.CurrentGameData.level, UserData.GetBestWorld(), UserData.GetPlayStoryModeCount());
}
