using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The question before gear, stones or pets are gone that the player would miss.</summary>
static class Farewell
{
    const int MostNames = 4;

    /// <summary>Names the dearest, with what makes each of them so. Where nothing is missed, the answer is yes at once.</summary>
    /// <param name="cost">What becomes of them.</param>
    /// <param name="verb">The word of the button that asks.</param>
    public static Task<bool> AskAsync(IReadOnlyCollection<Possession> missed, string cost, string verb)
    {
        if (missed.Count == 0) return Task.FromResult(true);

        var lines = missed.OrderByDescending(thing => thing.IsSpecial)
            .ThenByDescending(thing => thing.IsWorn)
            .ThenByDescending(thing => thing.Rarity)
            .ThenByDescending(thing => thing.Level)
            .Take(MostNames)
            .Select(Describe)
            .ToList();
        if (missed.Count > MostNames) lines.Add(Texts.Of("Common/and_more", missed.Count - MostNames));
        return PopupGiveUp.AskAsync($"{string.Join('\n', lines)}\n\n{cost}", verb);
    }

    /// <summary>The same before all that he has saved up goes into something that he does not use.</summary>
    /// <param name="prices">Those of 0 are left out.</param>
    public static Task<bool> AskToSpendAsync(string question, string verb, params Price[] prices)
    {
        var spent = prices.Where(price => price.Amount > 0).Select(price => price.ToReward().GetNameAndCount());
        return PopupGiveUp.AskAsync($"{string.Join('\n', spent)}\n\n{question}", verb, keep: Texts.Of("Common/cancel"));
    }

    static string Describe(Possession thing)
    {
        string grade = Texts.Of($"ItemRarity/{(ItemRarity)thing.Rarity}");
        List<string> merits = [thing.IsSpecial ? $"{grade} S" : grade];
        if (thing.IsRaised) merits.Add(Texts.Of("Common/level_number", thing.Level!));
        if (thing.IsTrained) merits.Add(Texts.Of("Pet/trained"));
        if (thing.IsWorn) merits.Add(Texts.Of(thing.IsPet ? "Pet/with_you" : "Equipment/equipped"));
        return $"<b>{Texts.Of(thing.Term)}</b>\n{string.Join(" · ", merits)}";
    }
}
