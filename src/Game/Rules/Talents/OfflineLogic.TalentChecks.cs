using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Rules;

// Which talent comes next, and what it costs. The player does not choose: the price's row does, or else chance.
public static partial class OfflineLogic
{
    /// <summary>Every fifth talent costs a rune, and no ad pays for it.</summary>
    internal const int TalentsPerRune = 5;

    public static bool NextTalentNeedsRune => NeedsRune(NextTalentNumber);

    static int NextTalentNumber => Math.Max(0, UserData.GetUpgradeNumber() + 1);

    /// <summary>Draws anew each time. An offer of a free talent counts as shown from this check on.</summary>
    public static UpgradeStatus CheckUpgradeStatus()
    {
        int number = NextTalentNumber;
        var status = new UpgradeStatus { number = number, require_rune = NeedsRune(number), error_code = ErrorCode.UPGRADE_NO_UPGRADES };
        if (DBHelper.GetUpgradePrice(number) is not { } price || DBHelper.GetGameData() is not { } gameData) return status;

        status.price_gold = price.price;
        status.price_ruby = price.ruby_price;
        status.nextUpgrade = DrawTalent(price);
        if (status.nextUpgrade is null) return status;

        var offer = DBHelper.GetAdUpgradeData(gameData, nameof(GameFeature.Talent));
        offer.CheckNewDay();
        status.error_code = LacksTalentPrices<BaseResponse>(gameData, [price])?.error_code ?? ErrorCode.NONE;
        status.can_upgrade = status.error_code == ErrorCode.NONE;
        status.can_free_ad_upgrade = number % TalentsPerRune != 0 && gameData.level >= price.unlock_level && gameData.gold < price.price
            && offer.IsFreeAdUpgradeAvailable();
        if (status.can_free_ad_upgrade) offer.SetShowAdUpgrade(true);
        return status;
    }

    /// <summary>The next few purchases, as far as the player's level, runes, gold and rubies carry.</summary>
    public static UpgradeMultipleStatus GetListUpgradeable()
    {
        var gameData = DBHelper.CurrentGameData;
        var status = new UpgradeMultipleStatus { number = UserData.GetUpgradeNumber() };
        foreach (int number in Enumerable.Range(NextTalentNumber, Math.Max(0, DBHelper.GetConfigInt("max_quick_upgrade_talent", 5))))
        {
            status.number = number;
            int runes = status.price_rune + (NeedsRune(number) ? 1 : 0);
            if (runes > gameData.data.rune || DBHelper.GetUpgradePrice(number) is not { } row || gameData.level < row.unlock_level) break;
            if (gameData.gold - status.price_gold < row.price || gameData.ruby - status.price_ruby < row.ruby_price) break;

            status.upgradeList.Add(row);
            status.price_rune = runes;
            status.price_gold += row.price;
            status.price_ruby += row.ruby_price;
        }
        return status;
    }

    /// <summary>The next level of one of the talents that still have one. A list that is left out is the stored one.</summary>
    public static DBUpgrade? GetNextRandomUpgrade(
        List<DBUpgrade>? listUpgrade = null, List<DBUpgrade>? uniqueUpgrade = null, List<DBPlayerUpgrade>? playerUpgrades = null)
    {
        var open = (uniqueUpgrade ?? DBHelper.GetUniqueUpgrades())
            .Select(first => NextLevelOf(first, listUpgrade, playerUpgrades))
            .OfType<DBUpgrade>()
            .ToList();
        return open.Count > 0 ? Dice.Pick(open) : null;
    }

    /// <inheritdoc cref="GetNextRandomUpgrade"/>
    public static DBUpgrade? ForceRandomUpgrade(
        List<DBUpgrade>? listUpgrade = null, List<DBUpgrade>? uniqueUpgrade = null, List<DBPlayerUpgrade>? playerUpgrades = null) =>
        GetNextRandomUpgrade(listUpgrade, uniqueUpgrade, playerUpgrades);

    /// <summary>The next level of that talent, or none at its last; a name that no talent has leaves it to chance.</summary>
    public static DBUpgrade? GetForceUpgrade(
        string name_code, List<DBUpgrade>? listUpgrade = null, List<DBUpgrade>? uniqueUpgrade = null,
        List<DBPlayerUpgrade>? playerUpgrades = null) =>
        (uniqueUpgrade ?? DBHelper.GetUniqueUpgrades()).Find(row => row.upgrade_name == name_code) is { } first
            ? NextLevelOf(first, listUpgrade, playerUpgrades)
            : ForceRandomUpgrade(listUpgrade, uniqueUpgrade, playerUpgrades);

    static bool NeedsRune(int number) => number > 0 && number % TalentsPerRune == 0;

    static DBUpgrade? DrawTalent(DBUpgradePrice price) =>
        (string.IsNullOrEmpty(price.force) ? null : GetForceUpgrade(price.force)) ?? GetNextRandomUpgrade();

    static DBUpgrade? NextLevelOf(DBUpgrade first, List<DBUpgrade>? levels, List<DBPlayerUpgrade>? owned)
    {
        string name = first.upgrade_name;
        if ((owned ?? DBHelper.GetListPlayerUpgrades()).Find(row => row.upgrade_name == name) is not { } talent) return first;

        return (levels ?? DBHelper.GetListUpgrades()).Find(row => row.upgrade_name == name && row.level == talent.level + 1);
    }

    /// <summary>The refusal for purchases that the player cannot make together, or null when he can.</summary>
    static T? LacksTalentPrices<T>(DBGameData gameData, List<DBUpgradePrice> prices) where T : BaseResponse, new()
    {
        if (prices.Exists(row => gameData.level < row.unlock_level)) return Refuse<T>(ErrorCode.UPGRADE_NOT_ENOUGH_LEVEL);

        int runesShort = prices.Count(row => NeedsRune(row.number)) - gameData.data.rune;
        if (runesShort > 0)
            return new T { error_code = ErrorCode.UPGRADE_NOT_ENOUGH_RUNE, resourceType = RewardType.rune, resourceNeed = runesShort };

        long goldShort = prices.Where(row => row.ruby_price < 1).Sum(row => (long)row.price) - gameData.gold;
        if (goldShort > 0) return new T { error_code = ErrorCode.UPGRADE_NOT_ENOUGH_GOLD, gold_need = int.CreateSaturating(goldShort) };

        return LacksRuby<T>(gameData, prices.Sum(row => row.ruby_price));
    }
}
