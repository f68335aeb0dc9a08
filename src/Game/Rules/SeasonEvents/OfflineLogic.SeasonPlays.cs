/*
 * Draws weighted prizes for the festival's two pure games of chance, and holds the draw and
 * payment steps that the slot machine uses too. A public method builds a FestivalFee, in tokens or
 * one ad, and hands it to Spin or TurnWheel, which draw first, then pay, log and keep the prizes.
 * Since the draw comes before the payment, a refusal leaves tokens, ads and play counters
 * untouched.
 */
using Gildrun.Config;
using Gildrun.Data;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Net;
using Gildrun.Services;

namespace Gildrun.Rules;

// What all games of the festival share, and the two that only draw: the lucky spin and the wheel of fortune.
public static partial class OfflineLogic
{
    const string SpinPlace = "season_event_spin", WheelPlace = "season_event_wheel_of_fortune";

    static SeasonEventData Festival => DBHelper.GetSeasonEventData();

    static string? FestivalCode => SeasonEventUtils.GetSeasonEventConfigModel()?._EventCode;

    public static SeasonEventSpinResponse SpinSeasonEvent() => SpinSeasonEventMany(1);

    public static SeasonEventSpinResponse SpinSeasonEventMany(int quan) => Spin(new(quan, SpinPlace));

    /// <summary>The caller has shown the ad.</summary>
    public static SeasonEventSpinResponse SpinSeasonEventByAd() => Spin(FestivalFee.Ad($"{SpinPlace}_ad"));

    public static SeasonEventWheelOfFortuneResponse PlayWheelOfFortuneSeasonEvent() => PlayWheelOfFortuneSeasonEventMany(1);

    public static SeasonEventWheelOfFortuneResponse PlayWheelOfFortuneSeasonEventMany(int quan) => TurnWheel(new(quan, WheelPlace));

    /// <inheritdoc cref="SpinSeasonEventByAd"/>
    public static SeasonEventWheelOfFortuneResponse PlayWheelOfFortuneSeasonEventByAd() => TurnWheel(FestivalFee.Ad($"{WheelPlace}_ad"));

    static SeasonEventSpinResponse Spin(FestivalFee fee) => Operation(gameData =>
    {
        // An empty draw fails this pattern, so an unpayable fee and an unwinnable game are refused
        // alike. The reward_id names just the first prize, while data combines all of them.
        if (Draw(SeasonEventItemType.Spin, fee) is not [var first, ..] drawn) return Refuse<SeasonEventSpinResponse>(ErrorCode.NONE);

        PayFestival(gameData, fee);
        QLGameLog.LogEvent(QLGameLogCode.get_season_event_spin_reward, ("location", SpinPlace));
        return new() { success = 1, reward_id = first.item_id, data = Keep(PrizeOf(drawn), gameData, fee.Place) };
    });

    static SeasonEventWheelOfFortuneResponse TurnWheel(FestivalFee fee) => Operation(gameData =>
    {
        if (Draw(SeasonEventItemType.WheelOfFortuneReward, fee) is not [var first, ..] drawn)
            return Refuse<SeasonEventWheelOfFortuneResponse>(ErrorCode.NONE);

        PayFestival(gameData, fee);
        QLGameLog.LogEvent(QLGameLogCode.get_season_event_wheel_of_fortune_reward, ("location", WheelPlace));
        return new() { success = 1, reward_id = first.item_id, data = Keep(PrizeOf(drawn), gameData, fee.Place) };
    });

    /// <summary>A prize for each play that the fee pays for; none when it cannot be paid, or nothing can be won.</summary>
    static List<DBSeasonEventItem> Draw(SeasonEventItemType game, FestivalFee fee) => CanPay(fee) ? Draw(game, fee.Plays) : [];

    static List<DBSeasonEventItem> Draw(SeasonEventItemType game, int count)
    {
        var rows = DBHelper.GetDBSeasonEventItem(FestivalCode, game);
        var drawn = new List<DBSeasonEventItem>(count);
        while (drawn.Count < count)
        {
            // One failed pick empties the whole batch, so the caller gets exactly count prizes or
            // none and cannot charge ten plays for seven prizes. Picked rows stay in the list, so
            // a prize can repeat.
            if (Dice.PickByWeight(rows, row => row.data.spin_rate) is not { } row) return [];
            drawn.Add(row);
        }
        return drawn;
    }

    /// <summary>
    /// Without the test for at least one play, a count of 0 or -3 would pass against any token
    /// balance. With 5 tokens, 5 plays pass and 6 do not.
    /// </summary>
    static bool CanPay(FestivalFee fee) =>
        fee.Plays > 0 && (fee.IsAd ? Festival.season_event_spin_ad > 0 : Festival.season_event_token >= fee.Plays);

    /// <summary>
    /// Checks no balance itself, so it must follow a Draw that returned prizes. A fee of ten tokens
    /// raises both counters by 10, an ad by 1.
    /// </summary>
    static void PayFestival(DBGameData gameData, FestivalFee fee)
    {
        if (fee.IsAd) Festival.season_event_spin_ad--;
        else DBHelper.DecreaseSeasonEventToken(gameData, fee.Plays, fee.Place);
        Festival.total_spin_time = Amounts.Add(Festival.total_spin_time, fee.Plays);
        Festival.today_spin = Amounts.Add(Festival.today_spin, fee.Plays);
    }

    static OfferData PrizeOf(DBSeasonEventItem row) => ItemRewardDataConfig.ConvertListRewardConfigToOfferData(row.item_data);

    static OfferData PrizeOf(IEnumerable<DBSeasonEventItem> rows) => GameUtils.CombineOfferDataAllInOne(rows.Select(PrizeOf))!;

    /// <summary>What a visitor gives for his plays: a token for each, or one of the day's ads for one.</summary>
    readonly record struct FestivalFee(int Plays, string Place, bool IsAd = false)
    {
        /// <summary>
        /// Plays stays at 1 because PayFestival takes a single ad, whatever the count.
        /// </summary>
        public static FestivalFee Ad(string place) => new(1, place, IsAd: true);
    }
}
