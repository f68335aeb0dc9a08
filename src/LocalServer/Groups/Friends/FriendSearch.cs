using Gildrun.LocalServer.People;

namespace Gildrun.LocalServer.Groups;

/// <summary>Players by a part of their name or by one of their ids; without a text, some whom one could ask.</summary>
static class FriendSearch
{
    const int LongestText = 64, MostPlayers = 100, MostPeople = 60;

    public static List<JsonNode> Find(Call call)
    {
        string text = call.Request.Query("text").Trim();
        if (text.Length > LongestText) return [];

        string own = call.Account.Uid;
        var known = call.Store.Friends.Of(own).ToDictionary(row => row.OtherThan(own));
        var found = text.Length > 0 ? Named(call, text) : Suggested(call).Where(other => !known.ContainsKey(other.Uid));
        return [.. found.Select(other => other.ToFriend(own, known.GetValueOrDefault(other.Uid)))];
    }

    static IEnumerable<Someone> Named(Call call, string text)
    {
        var people = Town.At(call.Now).Where(person => person.Name.Contains(text, StringComparison.OrdinalIgnoreCase)
            || person.Uid == text || text.Equals(person.GameId, StringComparison.OrdinalIgnoreCase));
        return call.Store.Accounts.Search(text, call.Account, MostPlayers).Select(Someone.Of).Concat(people.Select(Someone.Of));
    }

    /// <summary>Real players first, and of both those near the own level.</summary>
    static IEnumerable<Someone> Suggested(Call call)
    {
        var people = Town.At(call.Now).OrderBy(person => Math.Abs(person.Level - call.Account.Level)).Take(MostPeople);
        return call.Store.Accounts.NearLevel(call.Account, MostPlayers).Select(Someone.Of).Concat(people.Select(Someone.Of));
    }
}
