using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>Decides what a chest holds. The first result is the free one.</summary>
public static class WheelDraw
{
    public const int MostResults = 5;

    /// <summary>
    /// An evolution first if there is one, then further levels of what the hero holds, each with the level that it brings, and the
    /// filler for what is missing.
    /// </summary>
    public static List<PerkModel> GetResult(IReadOnlyList<PerkModel> pool, PerkModel? filler)
    {
        var evolved = pool.Where(perk => perk.IsEvolved).ToList();
        var plain = pool.Where(perk => !perk.IsEvolved).Select(AtHeldLevel).OfType<PerkModel>().ToList();
        List<PerkModel> results = [];
        while (results.Count < MostResults && evolved.Count + plain.Count > 0)
            results.Add(evolved.Count > 0 && (results.Count == 0 || plain.Count == 0) ? TakeEvolution(evolved) : TakeLevel(plain));

        while (filler is not null && results.Count < MostResults) results.Add(filler.Clone());
        return results;
    }

    public static List<PerkModel> GetFiveResultGold(IReadOnlyList<PerkModel> pool) =>
        pool.Count == 0 ? [] : [.. Enumerable.Range(0, MostResults).Select(_ => Dice.Pick(pool).Clone())];

    static PerkModel? AtHeldLevel(PerkModel perk)
    {
        if (PerkUtils.Held(perk.m_PerkName) is not { IsMaxed: false } held) return null;

        var copy = perk.Clone();
        copy.currentStacking = held.currentStacking;
        return copy;
    }

    static PerkModel TakeEvolution(List<PerkModel> evolved)
    {
        var form = Dice.Pick(evolved);
        evolved.Remove(form);
        return form.Clone();
    }

    static PerkModel TakeLevel(List<PerkModel> plain)
    {
        var perk = Dice.Pick(plain);
        perk.currentStacking++;
        if (perk.IsMaxed) plain.Remove(perk);
        return perk.Clone();
    }
}
