using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The question before gear, stones or pets are gone that the player would miss.</summary>
static class Farewell
{
    const int MostNames = 3;

    /// <summary>Names them, with what makes each of them dear. Where nothing is missed, the answer is yes at once.</summary>
    /// <param name="cost">What becomes of them.</param>
    /// <param name="verb">The word of the button that asks.</param>
    public static Task<bool> AskAsync(IReadOnlyCollection<Possession> missed, string cost, string verb)
    {
        if (missed.Count == 0) return Task.FromResult(true);

        string names = string.Join('\n', missed.Take(MostNames).Select(Describe));
        return PopupGiveUp.AskAsync($"{names}{(missed.Count > MostNames ? "…" : "")}\n\n{cost}", verb);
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
