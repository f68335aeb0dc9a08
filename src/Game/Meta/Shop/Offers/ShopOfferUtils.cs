using System.Globalization;
using Gildrun.Data;
using Gildrun.Meta.Quests;
using Gildrun.Rules;
using Gildrun.Services;

namespace Gildrun.Meta.Shop;

/// <summary>The conditions under which a row of the shop is on offer, and the window of time in which it stays.</summary>
public static partial class ShopOfferUtils
{
    /// <summary>The condition of a row that only points at the shop, and never opens by itself.</summary>
    public const string Suggest = "Suggest";

    const string LevelMark = "Lvl", ChapterMark = "Chap";

    // Those of two letters come first, so that ">=" is never read as ">".
    static readonly string[] compare_op = [">=", "<=", ">", "<", "="];

    static int AccountLevel => DBHelper.CurrentGameData.level;

    public static bool Compare(float a, float b, string op) => op switch
    {
        ">" => a > b,
        ">=" => a >= b,
        "<" => a < b,
        "<=" => a <= b,
        "=" => a == b,
        _ => false,
    };

    /// <summary>Whether the player meets a row's condition, whatever its window says.</summary>
    public static bool CheckCondition(DBShopItem item) => item.cond_type switch
    {
        "Spent" => CheckSpend(item.a_cond, item.e_cond),
        "Level" => CheckLevelHero(item.a_cond, item.e_cond),
        "LevelAccount" => CheckLevelAccount(item.a_cond, item.e_cond),
        "BestChapter" => CheckBestChapter(item.a_cond, item.e_cond),
        "LoseChapter" => CheckLoseChapter(item.a_cond, item.e_cond),
        "Achievement" => CheckAchievement(item.a_cond, item.e_cond),
        OfferFuseMgr.FUSE_OFFER_COND => OfferFuseMgr.CanShowShopOffer(item),
        Suggest => AccountLevel >= DBHelper.GetConfigInt("shop_shard_level_show", 4),
        _ => false,
    };

    /// <summary>"usd>=10".</summary>
    public static bool CheckSpend(string condition) =>
        SplitAtOperator(condition) is var (_, op, value) && Compare(DBHelper.State.usd_spent, Real(value), op);

    public static bool CheckSpend(string a_cond, string e_cond) => (a_cond == "" || CheckSpend(a_cond)) && !CheckSpend(e_cond);

    /// <summary>"Hero_Ninja>=5"; all is empty for any other form.</summary>
    public static (string prefix, string hero, int level, string op) ParseLevelHero(string condition) =>
        SplitAtOperator(condition) is var (left, op, value) && left.Split('_', 2) is [var prefix, var hero]
            ? (prefix, hero, Number(value), op)
            : ("", "", 0, "");

    /// <summary>It needs both conditions, and the player must own the heroes that they name.</summary>
    public static bool CheckLevelHero(string a_cond, string e_cond) => HeroMeets(a_cond) == true && HeroMeets(e_cond) == false;

    /// <summary>"Lvl5" to "Lvl10", both included.</summary>
    public static bool CheckLevelAccount(string a_cond, string e_cond) => IsWithin(AccountLevel, LevelMark, a_cond, e_cond);

    /// <summary>"Chap5" to "Chap10", both included.</summary>
    public static bool CheckBestChapter(string a_cond, string e_cond) => IsWithin(UserData.GetBestWorld(), ChapterMark, a_cond, e_cond);

    /// <summary>"Chap3:2" holds after two defeats in chapter 3, and for who has come further; "Lvl5" from that level on.</summary>
    public static bool CheckLoseChapter(string a_cond, string e_cond)
    {
        if (HasOutgrown(e_cond)) return false;
        if (a_cond.Contains(LevelMark)) return AccountLevel >= Number(a_cond, LevelMark);
        if (!a_cond.Contains(ChapterMark) || a_cond.Split(':') is not [var place, var losses, ..]) return true;

        var state = DBHelper.State;
        int chapter = Number(place, ChapterMark);
        return UserData.GetBestWorld() > chapter
            || MonetizationManager.getInstance().m_EnableOfferAfterEndless && state.endless_data.local_high_score.floor > chapter
            || state.GetGamePlayCount(GameMode.StoryMode, chapter).m_LoseCount >= Number(losses);
    }

    public static bool CheckAchievement(string a_cond, string e_cond) =>
        AchievementUtils.CheckAchievementSuccess(a_cond) && !AchievementUtils.CheckAchievementSuccess(e_cond);

    public static bool IsHeroOffer(DBShopItem item) => DBHelper.GetListGachaBox(item.box).Exists(row => row.item == "Shard");

    public static bool IsSkinOffer(DBShopItem item) => DBHelper.GetListGachaBox(item.box).Exists(row => row.item == "Skin");

    public static List<DBShopItem> GetHomeMenuOffer() =>
        DBHelper.GetListShopItemsByCategory(ShopCategory.HomeOffers).FindAll(ShopUtils.CanShowMenuOfferItem);

    /// <summary>A number as the tables write it; 0 for anything else.</summary>
    internal static float Real(string text) => float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out float real) ? real : 0;

    static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;

    static int Number(string text, string mark) => Number(text.Replace(mark, ""));

    static (string Left, string Op, string Value)? SplitAtOperator(string condition) =>
        Array.Find(compare_op, condition.Contains) is { } op && condition.Split(op, 2) is [var left, var value] ? (left, op, value) : null;

    static bool? HeroMeets(string condition)
    {
        var (prefix, name, level, op) = ParseLevelHero(condition);
        return prefix != "" && DBHelper.GetDBPlayerHeroByNameCode(name) is { } hero ? Compare(hero.level, level, op) : null;
    }

    static bool IsWithin(int reached, string mark, string from, string to) =>
        from == "" || reached >= Number(from, mark) && (to == "" || reached <= Number(to, mark));

    static bool HasOutgrown(string end)
    {
        if (end.Contains(LevelMark)) return Number(end, LevelMark) is >= 1 and var level && AccountLevel >= level;

        return end.Contains(ChapterMark) && end.Split(':') is [var place, _, ..]
            && Number(place, ChapterMark) is >= 1 and var chapter && UserData.GetBestWorld() >= chapter;
    }
}
