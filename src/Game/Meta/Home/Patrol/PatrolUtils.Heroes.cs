using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Home;

// The heroes who go along, and their places.
public static partial class PatrolUtils
{
    const string AdditionalSlotsKey = "additional_patrol_slots";
    const int FreeSlots = 3;

    /// <summary>Their name codes, in the order of their places.</summary>
    public static IReadOnlyList<string> Deployed => Data.list_hero_patrol;

    public static int MaxSlots => GameConfigManager.instance.CF_MAX_PATROL_DEPLOY;

    public static int OpenSlots => Math.Min(FreeSlots + Math.Max(0, GetAdditionalSlot()), MaxSlots);

    public static int GetAdditionalSlot() => UserData.GetDataInt(AdditionalSlotsKey);

    public static bool CheckBoughtAdditionalPatrolSlots() => GetAdditionalSlot() > 0;

    public static void SetAdditionalSlot(int increase) =>
        UserData.SetDataInt(AdditionalSlotsKey, Math.Max(0, GetAdditionalSlot()) + increase);

    /// <summary>What one hero adds, as a fraction; one without a star counts as having one.</summary>
    public static float GetBonusOf(HeroModel hero) => GameUtils.GetPatrolBonusByRarity((int)hero.m_Rarity)
        + GameConfigManager.instance.CF_PATROL_RATE_EACH_STAR * Math.Max(1, hero.m_Evolve);

    public static List<HeroModel> GetDeployedHeroes() => [.. Deployed.Select(DBHelper.GetOwnedHero).OfType<HeroModel>()];

    /// <summary>Sends the first hero out, once; drops whoever is gone; and has the bonus follow the heroes' stars.</summary>
    public static void CheckValidity()
    {
        bool isFirst = DBHelper.State.first_Patrol_hero < 1;
        DBHelper.State.first_Patrol_hero = 1;
        if (isFirst && Deployed.Count == 0) Data.list_hero_patrol.Add(DBHelper.StartingHero);

        int gone = Data.list_hero_patrol.RemoveAll(nameCode => DBHelper.GetOwnedHero(nameCode) is null);
        if (isFirst || gone > 0 || SumOfBonuses() != Data.bonus_patrol_rate) CalcBonusPatrolRate();
    }

    /// <summary>Sends a hero out, in the place of another if that one is out. False when there is no place for him.</summary>
    public static bool Deploy(string nameCode, string? replaced = null)
    {
        int staying = Deployed.Count(other => other != replaced);
        if (staying >= OpenSlots || Deployed.Contains(nameCode) || DBHelper.GetOwnedHero(nameCode) is null) return false;

        if (replaced is not null) Data.list_hero_patrol.Remove(replaced);
        Data.list_hero_patrol.Add(nameCode);
        CalcBonusPatrolRate();
        return true;
    }

    public static void Withdraw(string nameCode)
    {
        if (Data.list_hero_patrol.Remove(nameCode)) CalcBonusPatrolRate();
    }

    public static void CalcBonusPatrolRate()
    {
        Data.bonus_patrol_rate = SumOfBonuses();
        DBHelper.SaveGameData();
        TaskCreator.AddTaskUpdateGameData();
    }

    static float SumOfBonuses() => Math.Max(0, GetDeployedHeroes().Aggregate(0f, (sum, hero) => sum + GetBonusOf(hero)));
}
