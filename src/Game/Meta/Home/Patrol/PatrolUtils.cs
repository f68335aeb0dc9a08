using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Meta.Home;

/// <summary>The patrol, which earns while the player is away: its table, its badge, and the terms of the quick one.</summary>
public static partial class PatrolUtils
{
    const string IsUnlockKey = "patrol_unlock";
    const int UsualGoldPerHour = 3000, UsualExpPerHour = 1200;

    static PatrolData Data => DBHelper.State.patrol_data;

    /// <summary>The quick patrols of each kind that the player's clan adds to his day.</summary>
    public static int ClanBonusPatrolTime => (int)DBHelper.GetOwnClanPrivilege(ClanPrivilege.AdditionalQuickPatrol);

    /// <summary>What the quick patrol for an ad adds to gold and experience.</summary>
    public static float AdBonus => Math.Max(0, UserSegmentManager.GetUserSegmentMonetizeAction().m_ResourceBonus_Patrol);

    public static int StaminaCost => DBHelper.GetConfigInt("quick_patrol_stamina", 15);

    public static int RubyCost => DBHelper.GetConfigInt("quick_patrol_ruby", 150);

    /// <summary>Whether rubies take the place of stamina, as they can for one whose stamina never ends.</summary>
    public static bool PaysInRubies => DBHelper.CurrentGameData.stamina.type == DBStamina.Unlimited
        && DBHelper.GetConfigInt("allow_unlimited_stamina_quick_patrol", 1) < 1;

    /// <summary>The first yes starts the patrol's clock.</summary>
    public static bool IsUnlockPatrol()
    {
        if (!GameFeaturesUtils.IsUnlockedFeature(GameFeature.Patrol)) return false;
        if (UserData.GetDataInt(IsUnlockKey) > 0) return true;

        DBHelper.ResetPatrolProperty();
        UserData.SetDataInt(IsUnlockKey, 1);
        return true;
    }

    /// <summary>Gives a new day its quick patrols.</summary>
    public static void CheckPatrol()
    {
        if (DBHelper.IsNewPatrolDay()) DBHelper.ResetQuickPatrol();
    }

    public static bool ShouldShowNoti() => IsUnlockPatrol() && (DBHelper.CanGetPatrol() || CountFreeQuickPatrols() > 0);

    /// <summary>The quick patrols that cost an ad at most, and no skip token.</summary>
    public static int CountFreeQuickPatrols() => !GameFeaturesUtils.IsUnlockedFeature(GameFeature.QuickPatrol) ? 0
        : (QLAdUtils.TakesToken ? 0 : GetQuickPatrolsLeft(QuickPatrolType.Ad)) + (CanPayInStamina && GetStaminaPrice() == 0 ? 1 : 0);

    /// <summary>Whether the player has the stamina for a quick patrol, which he may rather keep for his battles.</summary>
    public static bool TemptsWithQuickPatrol() => IsUnlockPatrol() && GameFeaturesUtils.IsUnlockedFeature(GameFeature.QuickPatrol)
        && CanPayInStamina && DBHelper.CurrentGameData.stamina.value >= GetStaminaPrice();

    static bool CanPayInStamina => GetQuickPatrolsLeft(QuickPatrolType.Stamina) > 0 && !PaysInRubies;

    public static int GetQuickPatrolsLeft(QuickPatrolType type) =>
        Math.Max(0, DBHelper.GetQuickPatrolTimeLeft(type) + ClanBonusPatrolTime);

    /// <summary>The price of the next quick patrol; a clan makes the day's first cheaper.</summary>
    public static int GetStaminaPrice()
    {
        if (Data.quick_patrol_time_stamina > 0) return StaminaCost;

        int price = StaminaCost - (int)DBHelper.GetOwnClanPrivilege(ClanPrivilege.FirstQuickPatrolStaminaReduce);
        float share = DBHelper.GetOwnClanPrivilege(ClanPrivilege.FirstQuickPatrolStaminaReduce_Percent);
        return Math.Max(0, price - (int)(share * price));
    }

    /// <summary>What a collection would pay now; null before the first full hour.</summary>
    public static OfferData? GetWaitingReward() =>
        GetPatrolConfig().GetPatrolReward(DBHelper.GetPatrolLevel(), DBHelper.GetPatrolBonusRate());

    /// <summary>What a quick patrol pays, without the bonus of an ad.</summary>
    public static OfferData? GetQuickReward() =>
        GetPatrolConfig().GetPatrolReward(DBHelper.GetQuickPatrolLevel(), DBHelper.GetPatrolBonusRate());

    /// <summary>Worked out at each call, since it follows the best world.</summary>
    public static PatrolConfig GetPatrolConfig()
    {
        int world = UserData.GetBestWorld();
        var gold = GoldByHours();
        var exp = BaseList("patrol_base_exp", hours => hours * UsualExpPerHour);
        var material = BaseList("patrol_base_material", hours => hours);
        var equipment = BaseList("patrol_base_equipment", hours => hours is 16 or 20 or 24 ? 1 : 0);
        var heroMaterial = BaseList("patrol_base_hero_material", hours => hours);
        var fn_exp = MyUtils.ParseConfigFunc("fn_patrol_exp", "exp + (exp*(world-1)*0.1)", "exp", "world");
        var fn_material = MyUtils.ParseConfigFunc("fn_patrol_material", "material", "material", "world");
        var fn_hero_material = MyUtils.ParseConfigFunc("fn_patrol_hero_material", "hero_material", "hero_material");

        var rows = Enumerable.Range(1, Math.Max(0, DBHelper.GetMaxPatrolLevel())).Select(hours => new PatrolConfigData(
            gold(hours), (int)fn_exp.Invoke(exp(hours), world), (int)fn_material.Invoke(material(hours), world),
            equipment(hours), (int)fn_hero_material.Invoke(heroMaterial(hours))));
        return new PatrolConfig(DBHelper.GetQuickPatrolLevel(), [.. rows]);
    }

    /// <summary>The gold that a patrol of that many hours brings, before any bonus.</summary>
    public static int GetPatrolGold(int hours) => GoldByHours()(hours);

    static Func<int, int> GoldByHours()
    {
        var gold = BaseList("patrol_base_gold", hours => hours * UsualGoldPerHour);
        var fn_gold = MyUtils.ParseConfigFunc("fn_patrol_gold", "gold + (gold*(world-1)*0.1)", "gold", "world");
        return hours => (int)fn_gold.Invoke(gold(hours), UserData.GetBestWorld());
    }

    /// <summary>A tuned list by hours, in which the built-in value stands in for every hour that it lacks.</summary>
    static Func<int, int> BaseList(string key, Func<int, int> usual)
    {
        var tuned = DBHelper.GetConfigString(key) == "" ? [] : DBHelper.GetConfigIntList(key, "", '|');
        return hours => hours >= 1 && hours <= tuned.Count ? tuned[hours - 1] : usual(hours);
    }
}
