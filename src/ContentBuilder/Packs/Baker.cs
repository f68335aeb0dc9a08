/*
 * Turns the content folder into the files that the game loads. The run goes from loading and
 * checking, through listing the items of both packs, to the slow writing into the target folder.
 * The early steps write nothing themselves, so a mistake they throw on leaves earlier output
 * untouched.
 */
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
        var library = Library.Load(content);
        var codes = new Codes(content);
        var levels = Level.All(content);
        ArtCheck.Run(library, codes, levels);

        // Listing is quick and finds most mistakes, so it all comes before the long work.
        Item[] art = new Pictures(content, library).All();
        Item[] audio = [.. Sounds.All(content)];
        PackFile.RefuseDoubledNames(art);
        PackFile.RefuseDoubledNames(audio);

        int folded = Folding.Write(levels, target);
        var pictures = 0;
        var sounds = 0;
        using var progress = new Progress();
        // Invoke returns only when both packs are done, so both counts are set before they are
        // printed. The two writers run side by side and report to the same progress.
        Parallel.Invoke(
            () => pictures = PackFile.Write(Path.Combine(target, ArtPack), art, Recipe.OfArt, progress),
            () => sounds = PackFile.Write(Path.Combine(target, SoundPack), audio, Recipe.OfSound, progress));
        // Overwriting lets the bake run again into a target that already has the file.
        File.Copy(Lettering.PlainFile, Path.Combine(target, Path.GetFileName(Lettering.PlainFile)), overwrite: true);
        // The icon is optional: without a "ui/app" picture the bake goes on and writes none.
        if (library.Art.Icons.TryGetValue("ui/app", out var sign)) WindowsIcon.Write(sign, Path.Combine(target, WindowsIcon.FileName));
        Console.WriteLine($"made {pictures} pictures, {sounds} sounds and {folded} levels in {watch.Elapsed.TotalSeconds:0.0} s");
    }
}
