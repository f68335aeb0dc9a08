using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Check;

/// <summary>Does a bake hold all that code and tables ask for? It reads only the packs' indexes,
/// so a changed table costs no painting.</summary>
public sealed class NameCheck(string content, string baked)
{
    public void Run() => ContentException.ThrowIfAny(new Asked(content).Missing(Things().Select(thing => thing.Name)));

    /// <summary>What is there and neither asked.txt, a table nor a level names. Templates are not read, and code puts some names together.</summary>
    public string[] Idle()
    {
        var asked = new Asked(content);
        foreach (var burst in Library.Load(content).Effects.Bursts.Values)
            asked.Add(burst.Showers.Select(shower => "Effects/" + shower.Fx), burst.Name);
        foreach (var level in Level.All(content).Where(level => level.IsMap)) asked.Add(["Grounds/" + level.Map], level.Name);
        return asked.Idle(Things());
    }

    IEnumerable<(string Name, string Key)> Things() =>
        [.. Packed(Baker.ArtPack), .. Packed(Baker.SoundPack), .. Texts().Select(name => (name, name))];

    IEnumerable<(string, string)> Packed(string pack) =>
        PackFile.Index(Path.Combine(baked, pack)).Select(entry => (entry.Name, pack + entry.Start));

    IEnumerable<string> Texts() =>
        from file in Directory.GetFiles(Path.Combine(content, "texts"), "*.json")
        from text in new JsonFile(file).Root.EnumerateObject()
        select $"Texts/{Path.GetFileNameWithoutExtension(file)}/{text.Name}";
}
