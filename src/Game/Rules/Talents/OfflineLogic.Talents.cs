/*
 * Buys talents, either the one a status has drawn or several in a row. Both ways check the number
 * and the price first, then raise the level with RaiseTalent, pay with PayTalent and finish once
 * with CloseTalentPurchases. The stored upgrade number moves only in that last step, and
 * NextTalentNumber is read from it, so it stays the same throughout a run of purchases.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Services;
using static Gildrun.Meta.Offers.LimitedOfferUtils;

namespace Gildrun.Rules;

// Buying talents. The new power is stored but not announced, as the screen reveals the talent only later.
public static partial class OfflineLogic
{
    /// <summary>Buys the talent that the status drew. A status whose purchase has been made is refused without a word.</summary>
    public static UpgradeResponse DoUpgrade(UpgradeStatus status) => Operation(gameData =>
    {
        if (status.nextUpgrade is not { } drawn || DBHelper.GetUpgradePrice(status.number) is not { } price)
            return Refuse<UpgradeResponse>(ErrorCode.UPGRADE_NO_UPGRADES);
        // A purchase moves the next number on, which is how a used status is recognised: after
        // number 7 is bought the next is 8, and a status for 7 is turned away.
        if (status.number != NextTalentNumber) return Refuse<UpgradeResponse>(ErrorCode.NONE);

        var offer = DBHelper.GetAdUpgradeData(gameData, nameof(GameFeature.Talent));
        // CheckUpgradeStatus marks the free offer as shown, and a free purchase needs that mark.
        if (status.can_free_ad_upgrade && !offer.isShowingAdUpgrade) return Refuse<UpgradeResponse>(ErrorCode.NONE);
        if (!status.can_free_ad_upgrade && LacksTalentPrices<UpgradeResponse>(gameData, [price]) is { } refusal) return refusal;

        var talent = RaiseTalent(drawn.upgrade_name);
        // Cleared before the closing step, because the check made there may mark a new offer for
        // the next talent.
        if (status.can_free_ad_upgrade) offer.SetShowAdUpgrade(false);
        else
        {
            PayTalent(gameData, price, talent);
            offer.CountPaidUpgrade();
        }
        CloseTalentPurchases(gameData, [talent], purchases: 1);
        return new() { success = 1, data = new UpgradeData { player_upgrade = talent } };
    });

    /// <summary>Makes the next purchases in a row, or none of them. A purchase that finds no talent left is not paid.</summary>
    public static UpgradeMultipleResponse DoUpgradeMultiple(List<DBUpgradePrice>? upgradeables) => Operation(gameData =>
    {
        if (upgradeables is not [_, ..]) return Refuse<UpgradeMultipleResponse>(ErrorCode.UPGRADE_NO_UPGRADES);
        // The numbers must run on from the next one without a gap: if that is 7, then 7, 8, 9
        // pass, but 8, 9 or 7, 9 do not.
        if (!upgradeables.Select(row => row.number).SequenceEqual(Enumerable.Range(NextTalentNumber, upgradeables.Count)))
            return Refuse<UpgradeMultipleResponse>(ErrorCode.NONE);
        // Checks the prices as one sum, since the loop pays without checking again.
        if (LacksTalentPrices<UpgradeMultipleResponse>(gameData, upgradeables) is { } refusal) return refusal;

        var raised = new UpgradeMultipleData();
        int purchases = 0;
        foreach (var price in upgradeables)
        {
            // Drawn anew in each round, because the raise before it may have brought a talent to
            // its last level.
            if (DrawTalent(price) is not { } drawn) break;

            var talent = RaiseTalent(drawn.upgrade_name);
            // A talent drawn twice is listed once and keeps its level from before the first raise:
            // going from 3 to 5, its old value is 3.
            if (raised.old_values.TryAdd(talent.upgrade_name, talent.level - 1)) raised.player_upgrade.Add(talent);
            PayTalent(gameData, price, talent);
            purchases++;
        }
        if (purchases > 0) CloseTalentPurchases(gameData, raised.player_upgrade, purchases);
        return new() { success = 1, data = raised };
    });

    static DBPlayerUpgrade RaiseTalent(string name)
    {
        var talent = DBHelper.GetPlayerUpgrade(name)
            ?? new DBPlayerUpgrade { uid = PlayerRow.NewUid(), playerUid = DBHelper.GetPlayerId(), upgrade_name = name };
        talent.level++;
        DBHelper.AddNewItem(talent);
        return talent;
    }

    /// <summary>
    /// Expects the price to be checked and the talent already raised, so that the logs carry the
    /// new level. A row with a ruby price takes no gold, just as LacksTalentPrices reckons it; a
    /// rune comes on top for every fifth number.
    /// </summary>
    static void PayTalent(DBGameData gameData, DBUpgradePrice price, DBPlayerUpgrade talent)
    {
        const string Location = "talent_upgrade";
        string name = talent.upgrade_name;
        (string, object?)[] about =
            [("item_rarity", price.number), ("item_id", name), ("item_name_code", name), ("item_level", talent.level)];
        if (NeedsRune(price.number))
        {
            int held = gameData.data.rune;
            gameData.data.rune--;
            GameTracking.TrackAssetDecrease(gameData, "rune", Location, GameTracking.Change(1, held, held - 1, about));
        }
        if (price.ruby_price > 0) DBHelper.DecreaseRuby(gameData, price.ruby_price, Location, Details(about));
        else DBHelper.DecreaseGold(gameData, price.price, Location, Details(about));
    }

    /// <summary>
    /// The list must not be empty, or Max throws.
    /// </summary>
    static void CloseTalentPurchases(DBGameData gameData, List<DBPlayerUpgrade> talents, int purchases)
    {
        // Must be read before the stored number changes. Numbers count from zero: with 6 stored
        // the next is 7, so two purchases make 9 learned and 8 stored.
        int learned = NextTalentNumber + purchases;
        int topLevel = talents.Max(talent => talent.level);
        UserData.SetUpgradeNumber(learned - 1);
        talents.ForEach(TaskCreator.AddTaskPlayerUpgrade);
        GameUtils.CalcPowerHero(isNoti: false, doSaveGameData: false);

        RecordTrigger(gameData, TriggerType.UpgradeTalent, topLevel);
        // Looks at the talent after those just bought, so it must follow SetUpgradeNumber. The
        // extra trigger comes when that one needs a rune the player lacks, though the level
        // suffices.
        if (CheckUpgradeStatus().error_code == ErrorCode.UPGRADE_NOT_ENOUGH_RUNE)
            RecordTrigger(gameData, TriggerType.UpgradeTalentSeri, topLevel);
        Deeds.Record(Deed.UpgradeTalent, purchases);
        Deeds.Record(Deed.ReachTalent, learned);
        QLGameLog.SetFirebaseUserProperty(UserProperty.TALENT_UPGRADED, $"{learned}");
        QLGameLog.LogEvent(QLGameLogCode.talent_upgrade);
    }
}
