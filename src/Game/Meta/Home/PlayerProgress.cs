using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>How far the player has come, read once for any number of unlock conditions.</summary>
public readonly record struct PlayerProgress(int Level, int BestWorld, int PlayCount)
{
    /// <summary>While there is no player, a beginner's: the home still counts its times down when his data is being cleared.</summary>
    public static PlayerProgress Read() => new(DBHelper.GetGameData()?.level ?? 0, UserData.GetBestWorld(), UserData.GetPlayStoryModeCount());

    public bool HasReached(int world, int level) => BestWorld >= world && Level >= level;
}
