/*
 * Compares the two lists of a JSON file with EnemyNameCode and BossNameCode in both directions,
 * and answers one error text per mismatch. Both comparisons are run to their end before Of
 * returns.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gildrun.Data;

/// <summary>Levels name an enemy by its number in enemy-codes.json, and the game reads that number as a member of an enum.</summary>
static class EnemyCodeCheck
{
    /// <summary>
    /// Members numbered 0 or 10000 may be absent from the file.
    /// </summary>
    const int NoEnemy = 10000;

    public static IEnumerable<string> Of(string file)
    {
        using var reader = new JsonTextReader(File.OpenText(file));
        var codes = JObject.Load(reader);
        return [.. Compare<EnemyNameCode>(codes["enemies"]!), .. Compare<BossNameCode>(codes["bosses"]!)];

        IEnumerable<string> Compare<TCode>(JToken list) where TCode : struct, Enum
        {
            // Keyed by printed name; two members sharing a number would print alike and make
            // ToDictionary throw.
            var known = Enum.GetValues<TCode>().ToDictionary(code => $"{code}", code => Convert.ToInt32(code));
            foreach (var one in list)
            {
                string code = $"{one["code"]}";
                // Remove leaves only the names that the file lacks for the second loop. It also
                // means that a code listed twice is reported at its second place.
                if (!known.Remove(code, out int number)) yield return Mistake(one, $"{typeof(TCode).Name} lacks {code}");
                else if (number != (int?)one["number"]) yield return Mistake(one, $"{typeof(TCode).Name} gives {code} the number {number}");
            }
            foreach (var (code, number) in known)
                if (number is not (0 or NoEnemy)) yield return Mistake(list, $"{code} is missing, which is number {number} of {typeof(TCode).Name}");
        }

        string Mistake(JToken place, string reason) => $"{file}({((IJsonLineInfo)place).LineNumber}): error: {reason}";
    }
}
