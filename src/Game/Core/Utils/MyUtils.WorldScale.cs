using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Core;

public static partial class MyUtils
{
    public static int GetBestWorldNumber() => Math.Min(UserData.GetBestWorld(), GameUtils.GetMaxWorldConfig());

    public static float GetBestWorldScale() => GetWorldScaleChallenge(UserData.GetBestWorld());

    /// <summary>How strong a world's enemies are, whatever the player has lost there.</summary>
    public static float GetWorldScaleChallenge(int world) => ScaledWorld(world)?.data?.enemy_scale ?? 1;

    /// <summary>How strong a world's enemies are: in a world where players get stuck, each loss moves that toward a floor.</summary>
    public static float GetWorldScale(int world)
    {
        if (ScaledWorld(world) is not { } row) return 1;

        var config = GameConfigManager.getInstance();
        float scale = row.data?.enemy_scale ?? 1;
        var floors = Json.Read<Dictionary<string, float>>(config.CF_STUCK_CHAPTER);
        if (floors is null || !floors.TryGetValue($"chap_{row.index}", out float floor)) return scale;

        int losses = DBHelper.State.GetLoseCountByChap(row.index);
        return MathF.Max(floor, Maths.Lerp(scale, floor, config.CF_DECREASE_DIFFICULT_BY_LOSE * losses));
    }

    static DBWorldConfig? ScaledWorld(int world) => DBHelper.GetWorldByIndex(Math.Min(world, GameUtils.GetMaxWorldConfig()));
}
