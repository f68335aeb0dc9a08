using Gildrun.Data;

namespace Gildrun.Services;

/// <summary>Shows a player one thing of a list after the other, and none again before he has seen them all. A restart changes nothing.</summary>
sealed class InTurn(string key)
{
    const char Comma = ',';

    /// <summary>The first that he has not seen; empty when there is none at all.</summary>
    public string Next(List<string> all) => all.Except(Seen()).Concat(all).FirstOrDefault("");

    /// <summary>The next one has been shown.</summary>
    public void Count(List<string> all)
    {
        string[] seen = all.Except(Seen()).Any() ? Seen() : [];
        UserData.SetDataString(key, string.Join(Comma, [.. seen, Next(all)]));
    }

    string[] Seen() => UserData.GetDataString(key).Split(Comma, StringSplitOptions.RemoveEmptyEntries);
}
