using Gildrun.Data;

namespace Gildrun.Meta.Offers;

/// <summary>What a monthly card of the shop pays, and what it adds while it runs.</summary>
public sealed record MonthlyCardModelConfig(
    int m_PurchaseRewardRuby, int m_DailyRewardRuby, float m_Bonus_PatrolEarning, int m_Bonus_QuickPatrols, int m_Bonus_MaxStamina,
    float m_Bonus_S_Grade_Chance);

/// <summary>The player's monthly cards: the two of the shop, which are named like their type, and any other by its name.</summary>
public static class MonthlyCardUtils
{
    public const string PetPass = "PetPass";

    static readonly MonthlyCardType[] s_Types = Enum.GetValues<MonthlyCardType>();

    static MonthlyCardUserData Cards => DBHelper.State.monthly_card_data;

    /// <summary>
    /// Writes down which cards have ended, and puts the named ones among them aside. No rule waits for that. A wrong clock may have ended a
    /// card too soon, and then it comes back.
    /// </summary>
    public static void UpdateMonthlyCardStatus()
    {
        foreach (var type in s_Types) GetMonthlyCard(type).UpdateStatus();
        var named = Cards.m_OtherMonthlyCard.Concat(Cards.m_EndedCards).DistinctBy(card => card.m_MonthlyCardNamecode)
            .ToLookup(card => card.UpdateStatus());
        Cards.m_OtherMonthlyCard = [.. named[MonthlyCardStatus.Purchased]];
        Cards.m_EndedCards = [.. named[MonthlyCardStatus.Unpurchased]];
        DBHelper.SaveGameData();
    }

    public static MonthlyCardModel GetMonthlyCard(MonthlyCardType type) =>
        type == MonthlyCardType.SuperMonthlyCard ? Cards.m_SuperMonthlyCard : Cards.m_MonthlyCard;

    public static MonthlyCardModel? GetMonthlyCardByName(string name) =>
        TypeOf(name) is { } type ? GetMonthlyCard(type) : Cards.m_OtherMonthlyCard.Find(card => card.m_MonthlyCardNamecode == name);

    /// <summary>Starts the card's thirty days. The caller saves.</summary>
    public static MonthlyCardModel UnlockCustomCard(string name)
    {
        var card = GetMonthlyCardByName(name);
        if (card is null)
        {
            card = new MonthlyCardModel(name);
            Cards.m_OtherMonthlyCard.Add(card);
        }
        card.Unlock();
        return card;
    }

    public static bool IsRunning(string name) => GetMonthlyCardByName(name)?.IsRunning() == true;

    public static bool CanClaimDailyReward(MonthlyCardModel? card) => card is not null && card.IsRunning() && card.CanClaim();

    public static bool CanClaimDailyReward(string name) => CanClaimDailyReward(GetMonthlyCardByName(name));

    public static bool CanReClaimDailyReward(MonthlyCardModel? card) => card is not null && card.IsRunning() && card.CanReclaim();

    /// <summary>This form also asks whether second claims are switched on for the card.</summary>
    public static bool CanReClaimDailyReward(string name) =>
        DBHelper.GetConfigInt($"cf_card_{name}_reclaim_ad", 1) > 0 && CanReClaimDailyReward(GetMonthlyCardByName(name));

    public static bool HasDailyReward() => s_Types.Any(type => CanClaimDailyReward($"{type}"));

    public static bool ShouldShowNoti() => s_Types.Any(type => CanClaimDailyReward($"{type}") || CanReClaimDailyReward($"{type}"));

    public static MonthlyCardModelConfig GetMonthlyCardConfig(MonthlyCardType type) => type == MonthlyCardType.SuperMonthlyCard
        ? new(
            DBHelper.GetConfigInt("super_monthly_card_purchase_reward", 1200),
            DBHelper.GetConfigInt("super_monthly_card_daily_reward", 300),
            DBHelper.GetConfigFloat("super_monthly_card_bonus_patrol_earnings", 0.1f),
            DBHelper.GetConfigInt("super_monthly_card_bonus_quick_patrols", 3),
            DBHelper.GetConfigInt("super_monthly_card_bonus_max_stamina", 20),
            DBHelper.GetConfigFloat("super_monthly_card_bonus_s_grade_chance", 2))
        : new(
            DBHelper.GetConfigInt("monthly_card_purchase_reward", 500),
            DBHelper.GetConfigInt("monthly_card_daily_reward", 150),
            DBHelper.GetConfigFloat("monthly_card_bonus_patrol_earnings", 0.05f),
            DBHelper.GetConfigInt("monthly_card_bonus_quick_patrols", 1),
            m_Bonus_MaxStamina: 0,
            m_Bonus_S_Grade_Chance: 0);

    public static List<ItemRewardDataConfig> GetPurchasedReward(string name) =>
        TypeOf(name) is { } type ? Rubies(GetMonthlyCardConfig(type).m_PurchaseRewardRuby) : Listed("pet_pass_purchase_reward");

    public static List<ItemRewardDataConfig> GetDailyReward(string name) =>
        TypeOf(name) is { } type ? Rubies(GetMonthlyCardConfig(type).m_DailyRewardRuby) : Listed("pet_pass_daily_reward");

    public static int GetBonusMaxStamina() => (int)Bonus(card => card.m_Bonus_MaxStamina);

    /// <summary>A patrol's gold and experience are multiplied by one plus this.</summary>
    public static float GetBonusPatrolEarning() => Bonus(card => card.m_Bonus_PatrolEarning);

    public static int GetBonusQuickPatrol() => (int)Bonus(card => card.m_Bonus_QuickPatrols);

    /// <summary>The special chest's guarantee comes so many times sooner.</summary>
    public static float GetBonusSGradeChance() => Math.Max(1, Bonus(card => card.m_Bonus_S_Grade_Chance));

    static float Bonus(Func<MonthlyCardModelConfig, float> of)
    {
        if (DBHelper.GetGameData() is null) return 0;

        float sum = 0;
        foreach (var type in s_Types)
        {
            if (GetMonthlyCard(type).IsRunning()) sum += of(GetMonthlyCardConfig(type));
        }
        return sum;
    }

    static MonthlyCardType? TypeOf(string name) => Enum.TryParse(name, out MonthlyCardType type) ? type : null;

    static List<ItemRewardDataConfig> Rubies(int amount) => [new() { item_type = nameof(RewardType.ruby), amount = amount }];

    static List<ItemRewardDataConfig> Listed(string key) => Json.Read<List<ItemRewardDataConfig>>(DBHelper.GetConfigString(key)) ?? [];
}
