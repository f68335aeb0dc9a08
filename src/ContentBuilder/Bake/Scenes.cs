using Gildrun.ContentBuilder.Check;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>What each scene needs from its first moment on: scenes.txt names the lasting ones;
/// each level needs its ground, its props, and its enemies with their bullets.</summary>
public sealed class Scenes(string content, Library library, IEnumerable<string> things)
{
    readonly HashSet<string> m_Names = [.. things];

    public Dictionary<string, string[]> All()
    {
        var scenes = Lasting();
        var codes = new Codes(content);
        var bullets = Row.Of(content, "DBEnemyWeapon")
            .Select(r => (Owner: r.Values("name_code").First(), Bullets: r.Values("data.bullet_prefab")
                .Select(b => "Effects/e_bullet_" + b).ToArray())).ToArray();
        foreach (var level in Level.All(content).Where(l => l.IsMap))
        {
            var enemies = codes.FirstOf(level).ToArray();
            IEnumerable<string> all = [
                "Grounds/" + level.Map, library.Maps.Maps.TryGetValue(level.Map, out var map) ? "Props/" + map.Theme.Name : "",
                .. enemies.Select(e => "Figures/" + e), .. bullets.Where(b => enemies.Any(b.Owner.StartsWith)).SelectMany(b => b.Bullets)];
            scenes[level.Name] = [.. all.Where(m_Names.Contains).Distinct()];
        }
        return scenes;
    }

    /// <summary>scene NAME, then names of things; * stands for any end.</summary>
    Dictionary<string, string[]> Lasting()
    {
        var scenes = new Dictionary<string, List<string>>();
        List<string>? scene = null;
        foreach (var line in TextLine.Of(Path.Combine(content, "scenes.txt"))) line.Do(() =>
        {
            if (line.Words[0] == "scene") scene = scenes[line.Words[1]] = [];
            else foreach (var word in line.Words) (scene ?? throw new FormatException("a scene must be named first")).AddRange(Named(word));
        });
        return scenes.ToDictionary(s => s.Key, s => s.Value.Distinct().ToArray());
    }

    string[] Named(string word)
    {
        string[] found = word.EndsWith('*')
            ? [.. m_Names.Where(n => n.StartsWith(word[..^1])).Order(StringComparer.Ordinal)] : m_Names.Contains(word) ? [word] : [];
        return found.Length > 0 ? found : throw new FormatException("nothing is called " + word);
    }
}
