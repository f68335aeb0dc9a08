/*
 * Works out which items each scene needs, as a table from the scene's name to names of things. All
 * starts with the hand-written lists of scenes.txt and then adds a list for each level that is a
 * map. The two sources treat unknown names differently: a word in scenes.txt that matches nothing
 * is a mistake, while a level's guesses are filtered silently against m_Names.
 */
using Gildrun.ContentBuilder.Check;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Bake;

/// <summary>What each scene needs from its first moment on: those of scenes.txt, and each level.</summary>
public sealed class Scenes(string content, Library library, IEnumerable<string> things)
{
    readonly HashSet<string> m_Names = [.. things];
    readonly Codes m_Codes = new(content);
    readonly Row[] m_Guns = [.. Row.Of(content, "DBEnemyWeapon")];

    public Dictionary<string, string[]> All()
    {
        var scenes = Listed();
        // A level with the name of a listed scene replaces that scene's list.
        foreach (var level in Level.All(content).Where(level => level.IsMap))
            scenes[level.Name] = [.. NeedsOf(level).Where(m_Names.Contains).Distinct()];
        return scenes;
    }

    /// <summary>Its ground, its props, and its enemies with their bullets.</summary>
    IEnumerable<string> NeedsOf(Level level)
    {
        string[] enemies = [.. m_Codes.FirstOf(level)];
        // A gun belongs to an enemy if its first name_code begins with the enemy's code, as
        // "bat_1" does for "bat". Each row must have a name_code, or First throws.
        var guns = m_Guns.Where(gun => enemies.Any(gun.Values("name_code").First().StartsWith));
        return
        [
            "Grounds/" + level.Map,
            "Props/" + library.Maps.Maps.GetValueOrDefault(level.Map)?.Theme.Name,
            .. enemies.Select(enemy => "Figures/" + enemy),
            .. guns.SelectMany(gun => gun.Values("data.bullet_prefab")).Select(bullet => "Effects/e_bullet_" + bullet),
        ];
    }

    /// <summary>scene NAME, then names of things.</summary>
    Dictionary<string, string[]> Listed()
    {
        Dictionary<string, string[]> scenes = [];
        string? scene = null;
        foreach (var line in TextLine.Of(Path.Combine(content, "scenes.txt")))
        {
            if (line.Words is ["scene", var name])
            {
                scene = name;
                // Naming a scene again starts its list anew.
                scenes[name] = [];
            }
            else if (scene is null) throw line.Mistake("a scene must be named first");
            else scenes[scene] = [.. scenes[scene].Union(line.Words.SelectMany(word => Named(word, line)))];
        }
        return scenes;
    }

    /// <summary>The things that a word means; * stands for any end.</summary>
    string[] Named(string word, TextLine line)
    {
        var meant = m_Names.Where(name => word.EndsWith('*') ? name.StartsWith(word[..^1]) : name == word);
        // Sorted by ordinal value, so the result doesn't depend on the order of the set or on the
        // machine's language.
        string[] found = [.. meant.Order(StringComparer.Ordinal)];
        return found.Length > 0 ? found : throw line.Mistake("nothing is called " + word);
    }
}
