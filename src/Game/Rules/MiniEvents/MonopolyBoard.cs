using System.Globalization;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Rules;

/// <summary>The ring of the dice board, as it was laid out for one page: a lucky slot keeps its prize for as long.</summary>
public sealed class MonopolyBoard
{
    public const int MONOPOLY_SLOT_COUNT = 20;

    readonly List<MonopolyPlace> m_Places;

    MonopolyBoard(List<MonopolyPlace> places) => m_Places = places;

    public IReadOnlyList<MonopolyPlace> Places => m_Places;

    public MonopolyPlace this[int slot] => m_Places[Wrap(slot)];

    /// <summary>Null, and an error, when the table makes no whole board.</summary>
    public static MonopolyBoard? Lay()
    {
        var rows = DBHelper.GetListMonopolySpins();
        if (rows.Count >= MONOPOLY_SLOT_COUNT)
        {
            var places = rows.Take(MONOPOLY_SLOT_COUNT).Select(PlaceOf).ToList();
            if (places.TrueForAll(place => place.Type != MonopolySlotType.Lucky || place.Rewards.Count > 0)) return new MonopolyBoard(places);
        }
        Log.Error("The dice board's table has too few slots, or a lucky one without a prize");
        return null;
    }

    public static int Wrap(int slot) => (slot + MONOPOLY_SLOT_COUNT) % MONOPOLY_SLOT_COUNT;

    /// <summary>Throws the die until it may stop there: a jackpot is reached only by a lucky roll, unless there is nothing else.</summary>
    public int Throw(int from)
    {
        bool mayWin = Dice.Range(1, 101) <= Rate("monopoly_jackpot_rate", 0.01m) * 100;
        bool hasOther = MonopolyUtils.GetPossibleFaces().Any(face => !IsJackpot(from + face));
        int thrown;
        do thrown = MonopolyUtils.GetRandomDiceNumber();
        while (!mayWin && hasOther && IsJackpot(from + thrown));
        return thrown;
    }

    /// <summary>Where a surprise slot leads: one step on, or one back.</summary>
    public static SpinMoveDirection DrawStep() =>
        Math.Round(Numbers("monopoly_special_rate", "0.5|0.5").FirstOrDefault(), 3) * 100 > Dice.Range(1, 101)
            ? SpinMoveDirection.Forward
            : SpinMoveDirection.Backward;

    static MonopolyPlace PlaceOf(DBMiniEventMonopolySpin row)
    {
        var type = Enums.Named<MonopolySlotType>(row.slot_type);
        bool isDrawn = type == MonopolySlotType.Lucky && row.rewards.Count > 0;
        return new MonopolyPlace(type, isDrawn ? [Dice.Pick(row.rewards)] : row.rewards);
    }

    static decimal Rate(string key, decimal usual) => Numbers(key, $"{usual.ToString(CultureInfo.InvariantCulture)}").FirstOrDefault();

    static List<decimal> Numbers(string key, string usual) => RateList.Read(DBHelper.GetConfigString(key, usual));

    bool IsJackpot(int slot) => this[slot].Type == MonopolySlotType.Jackpot;
}

/// <summary>One slot of the dice board, and what it grants to who stops there.</summary>
public sealed record MonopolyPlace(MonopolySlotType Type, List<ItemRewardDataConfig> Rewards);
