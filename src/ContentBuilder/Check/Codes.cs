/*
 * Reads the enemy and boss lists once and answers three questions from them: which figures a level
 * starts with, which of its numbers are unknown, and what clips and bones each behaviour needs.
 * The constructor indexes codes by kind and number, and the level queries look there. Castings
 * goes back to the JSON itself and joins each entry with the clips of its component.
 */
using System.Text.Json;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Check;

/// <summary>Who is who among enemies and bosses, and what their behaviour plays: enemy-codes.json.</summary>
public sealed class Codes
{
    /// <summary>The key by which a level names a figure, and the list that has its number.</summary>
    static readonly (string Key, string List)[] s_Kinds = [("EnemyClass", "enemies"), ("BossClass", "bosses")];

    /// <summary>
    /// Unknown lets this number pass without an entry in the lists, just as it does 0.
    /// </summary>
    const int NoEnemy = 10000;

    readonly JsonFile m_File;
    /// <summary>
    /// The kind is part of the key, so an enemy and a boss may share a number. Numbers are compared
    /// as their JSON text: 7 and "7" are the same, 7.0 is another.
    /// </summary>
    readonly Dictionary<(string Key, string Number), string> m_ByNumber = [];

    public Codes(string content)
    {
        m_File = new(Path.Combine(content, "enemy-codes.json"));
        foreach (var (key, list) in s_Kinds)
            foreach (var one in Member(m_File.Root, list).EnumerateArray())
                if (!m_ByNumber.TryAdd((key, Member(one, "number").ToString()), Member(one, "code").ToString()))
                    throw m_File.Mistake(one, "this number is taken");
    }

    /// <summary>The figures that a level needs from its first moment on.</summary>
    public IEnumerable<string> FirstOf(Level level) => s_Kinds
        .SelectMany(kind => level.FirstValues(kind.Key).Select(number => m_ByNumber.GetValueOrDefault((kind.Key, $"{number}"))))
        .OfType<string>()
        .Distinct();

    /// <summary>The numbers in a level that nobody has.</summary>
    public IEnumerable<string> Unknown(Level level) =>
        from kind in s_Kinds
        from number in level.Values(kind.Key)
        where number.ToString() != "0" && number.ToString() != $"{NoEnemy}" && !m_ByNumber.ContainsKey((kind.Key, number.ToString()))
        select $"{level.Source.Where(number)}: there is no {kind.Key} {number}";

    public IEnumerable<Casting> Castings() => s_Kinds.SelectMany(kind => Member(m_File.Root, kind.List).EnumerateArray()).Select(CastingOf);

    Casting CastingOf(JsonElement one)
    {
        var behaviour = Member(one, "component").ToString();
        // The component decides what counts as a boss here, not the list that the entry stands in.
        var isBoss = Member(m_File.Root, "bossClasses").TryGetProperty(behaviour, out var boss);
        // A boss class carries its own clips and bones; other behaviours find their clips under
        // the shared "clips" and ask for no bones.
        var clips = isBoss ? Member(boss, "clips") : Member(Member(m_File.Root, "clips"), behaviour);
        string[] bones = isBoss ? [.. Member(boss, "bones").EnumerateArray().Select(element => element.ToString())] : [];
        // A JSON null stays null and means a clip without an event to wait for.
        var signals = clips.EnumerateObject().ToDictionary(member => member.Name, member => member.Value.GetString());
        return new(Member(one, "code").ToString(), behaviour, m_File.Where(one), signals, bones);
    }

    JsonElement Member(JsonElement of, string name) =>
        of.TryGetProperty(name, out var value) ? value : throw m_File.Mistake(of, $"\"{name}\" is missing");
}
