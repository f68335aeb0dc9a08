using System.Diagnostics;
using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Check;
using Gildrun.ContentBuilder.Levels;
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Synth;

namespace Gildrun.ContentBuilder.Packs;

/// <summary>Makes everything that the game loads. The game's build runs it; nothing of its output is committed.</summary>
public sealed class Baker(string content, string target)
{
    public const string ArtPack = "art.pack", SoundPack = "sound.pack";

    public void All()
    {
        var watch = Stopwatch.StartNew();
        var (library, codes, levels) = (Library.Load(content), new Codes(content), Level.All(content));
        ArtCheck.Run(library, codes, levels);

        int folded = Folding.Write(levels, target), pictures = 0, sounds = 0;
        Parallel.Invoke(
            () => pictures = PackFile.Write(Path.Combine(target, ArtPack), new Pictures(content, library).All(), Recipe.OfArt),
            () => sounds = PackFile.Write(Path.Combine(target, SoundPack), [.. Sounds.All(content)], Recipe.OfSound));
        File.Copy(Lettering.PlainFile, Path.Combine(target, Path.GetFileName(Lettering.PlainFile)), true);
        Console.WriteLine($"made {pictures} pictures, {sounds} sounds and {folded} levels in {watch.Elapsed.TotalSeconds:0.0} s");
    }
}
