using Gildrun.Data;
using Gildrun.Net;

namespace Gildrun.Meta.Offers;

/// <summary>Offers for ads that come one at a time: each is retired for good when it is earned or its window has shut.</summary>
/// <param name="Key">Under it is stored the start of the window.</param>
/// <param name="Candidates">The names that the player qualifies for, the next one first.</param>
sealed record AdOfferQueue(
    string Key, Func<DBUserProperty, OfferAdHeroData> RecordOf, Func<IEnumerable<string>> Candidates, Func<OfferWindow> Window)
{
    /// <summary>Empty for none.</summary>
    public string Current => RecordOf(DBHelper.State).current_ad_hero_offer;

    /// <summary>Keeps the current offer or goes on to the next, and answers whether one is open.</summary>
    public bool Check()
    {
        if (Current == "") Advance();
        if (Current != "" && !Window().Check(Key)) Advance();
        return Current != "" && Window().Check(Key);
    }

    public double SecondsLeft() => Current == "" ? 0 : Window().SecondsLeft(Key);

    /// <summary>Retires the current offer, and chooses the next if there is one.</summary>
    public void Advance()
    {
        var state = DBHelper.State;
        string before = Current;
        Retire(state);
        RecordOf(state).current_ad_hero_offer = Candidates().FirstOrDefault(name => !state.offer_ad_hero_used.Contains(name), "");
        if (Current == before) return;

        DBHelper.SaveGameData();
        TaskCreator.AddTaskUpdateGameData();
    }

    /// <summary>The caller saves.</summary>
    public void Retire(DBUserProperty state)
    {
        var record = RecordOf(state);
        string name = record.current_ad_hero_offer;
        if (name != "" && !state.offer_ad_hero_used.Contains(name)) state.offer_ad_hero_used.Add(name);
        record.current_ad_hero_offer = "";
        record.current_hero_offer_ad_watched = 0;
        state.offer_time.Remove(Key);
    }
}
