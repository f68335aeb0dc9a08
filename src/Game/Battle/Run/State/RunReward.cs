using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Rules;

namespace Gildrun.Battle.Run;

/// <summary>What a run pays: all that was gathered in it, and what its world gives for a win or a try.</summary>
public static class RunReward
{
    const int FirstWorld = 1;

    public static OfferData Of(GameDataManager run, bool isWin, int worldID)
    {
        var reward = new OfferData();
        if (!run.Rules.PaysLoot) return reward;

        reward.AddOffer(run.m_GameReward);
        run.Rules.AddPrize(reward, worldID, isWin);
        reward.healthKit = 0;
        if (worldID <= FirstWorld && IsFirstResult()) reward.AddOffer(GachaManager.OpenGachaBox("FirstDrop"));
        if (!run.Rules.HasTokens) reward.season_event_token = 0;
        return reward;
    }

    /// <summary>Reads the tables that the pay will need, and changes nothing.</summary>
    public static void Rehearse()
    {
        DBHelper.GetPlayerLevel(DBHelper.CurrentGameData.level);
        DBHelper.GetList<DBPlayerEquipmentItem>();
    }

    /// <summary>What a world pays: all for a win, and a share for a try.</summary>
    public static void AddWorldReward(OfferData reward, int worldID, bool isWin)
    {
        if (DBHelper.GetWorldByIndex(worldID) is not { } world) return;

        foreach (var row in world.rewards) row.Normalize();
        int Amount(RewardType type) => world.rewards.Find(row => row.type == type)?.amount ?? 0;
        int Earned(RewardType type) => isWin ? Amount(type) : GameUtils.CalcNoClearReward(Amount(type));

        reward.AddOffer(new OfferData { gold = Earned(RewardType.gold), exp = Earned(RewardType.exp) });
        if (!isWin) return;
        reward.AddOffer(new OfferData { material = DBHelper.GetRandomMaterialEquipment(Amount(RewardType.material)) });
        reward.hero_material = Amount(RewardType.hero_material);
    }

    static bool IsFirstResult() => DBHelper.State.GetGamePlayCount(GameMode.StoryMode, FirstWorld) is { m_WinCount: 0, m_LoseCount: 0 };
}
