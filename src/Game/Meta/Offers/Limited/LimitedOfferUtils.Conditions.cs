using System.Globalization;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Shop;
using Gildrun.Rules;

namespace Gildrun.Meta.Offers;

// The language of a row's "trigger" and "condition": pieces such as "LoseSeri|>=|2", all joined by _AND_ or all by _OR_.
public static partial class LimitedOfferUtils
{
    /// <summary>What joins the pieces; the names stand in the texts.</summary>
    public enum CombineType { _OR_, _AND_ }

    /// <summary>One piece of a condition.</summary>
    public sealed record CompareModel(string CompareName, string CompareSignature, string CompareValue);

    /// <param name="isCondition">The names stand for the player as he is now, and not for his recorded deeds.</param>
    public static bool CheckTriggers(string triggerFunc, bool isCondition)
    {
        if (triggerFunc == "") return true;

        var joint = triggerFunc.Contains(nameof(CombineType._AND_)) ? CombineType._AND_ : CombineType._OR_;
        var pieces = triggerFunc.Split([$"{joint}", "#"], StringSplitOptions.None);
        return joint == CombineType._AND_ ? pieces.All(Holds) : pieces.Any(Holds);

        bool Holds(string piece) => CheckTrigger(piece, isCondition);
    }

    /// <summary>An empty piece fails.</summary>
    public static bool CheckTrigger(string triggerFunc, bool isCondition) =>
        ParseCompareFunc(triggerFunc) is { } model && CheckCompareModel(DBHelper.GetGameData(), model, isCondition);

    public static CompareModel? ParseCompareFunc(string compareFunc) => compareFunc.Split('|') switch
    {
        [""] => null,
        [var name] => new(name, ">", "0"),
        [var name, var value] => new(name, "=", value),
        [var name, var sign, var value] => new(name, sign, value),
        var parts => new(parts[0], "", ""),
    };

    public static bool CheckCompareModel(DBGameData? gameData, CompareModel model, bool isCondition)
    {
        string value = GetTriggerValue(gameData, model.CompareName, isCondition);
        if (value == "") return false;
        if (model.CompareValue == "") return true;

        return model.CompareSignature != "=" && float.TryParse(value, CultureInfo.InvariantCulture, out float number)
            ? ShopOfferUtils.Compare(number, ShopOfferUtils.Real(model.CompareValue), model.CompareSignature)
            : value == model.CompareValue;
    }

    /// <summary>Empty for a deed that was never done, and for an unknown name.</summary>
    public static string GetTriggerValue(DBGameData? gameData, string triggerName, bool isCondition)
    {
        if (gameData is null) return "";

        return isCondition
            ? GetConditionValue(gameData, triggerName)
            : gameData.data.limited_offer_data.trigger_limited_offer.GetValueOrDefault(triggerName, "");
    }

    public static string GetConditionValue(DBGameData gameData, string conditionName) =>
        Enum.IsDefined(typeof(ConditionType), conditionName) ? $"{ValueOf(gameData, Enum.Parse<ConditionType>(conditionName))}" : "";

    static object ValueOf(DBGameData gameData, ConditionType condition) => condition switch
    {
        ConditionType.LevelAccount => gameData.level,
        ConditionType.LoseSeri => gameData.data.count_seri_lose,
        ConditionType.WinSeri => gameData.data.count_seri_win,
        ConditionType.BestChapter => UserData.GetBestWorld(),
        ConditionType.AdsCount => gameData.data.ad_watched,
        ConditionType.RubyRemain => gameData.ruby,
        ConditionType.RubySpent => gameData.data.ruby_spent,
        ConditionType.GoldRemain => gameData.gold,
        ConditionType.GoldSpent => gameData.data.gold_spent,
        ConditionType.EquipmentSlot => DBHelper.GetPlayerEquipment().CountEquippedSlots(),
        ConditionType.BoughtOffer => CountBoughtOffers(gameData),
        ConditionType.ClaimPatrolCount => gameData.data.patrol_data.CountTotalClaim(),
        ConditionType.NotEnoughRune => OfflineLogic.NextTalentNeedsRune,
        ConditionType.NotEnoughtEquipmentMaterial => CountPiecesShortOfMaterial(gameData),
        _ => "",
    };

    static int CountBoughtOffers(DBGameData gameData) =>
        DBHelper.GetListShopItemsByCategories([nameof(ShopCategory.HomeOffers), nameof(ShopCategory.LimitedOffer)])
            .Sum(row => DBHelper.GetShopBuy(gameData, row.name_code));

    // Not by the check of an upgrade, which counts an offer of a free level as shown.
    static int CountPiecesShortOfMaterial(DBGameData gameData) => DBHelper.GetListEquippedItems().Count(piece =>
        piece is not null && MyUtils.GetMaterial(gameData, piece.GetTypeString()) < DBHelper.GetEquipmentUpgradeByLevel(piece.m_Level).material);
}
