/*
 * Loads a folder's effects and bursts in three passes. All files are read first, so a name may be
 * used before the file that defines it; then effects take over what they inherit through "like";
 * last, the lines of bursts become showers, which need the finished effects for their tints. A
 * shower with an unknown effect fails here, so Burst.Draw can look effects up directly.
 */
using Gildrun.ContentBuilder.Paint;
using Gildrun.ContentBuilder.Text;

namespace Gildrun.ContentBuilder.Effects;

/// <summary>All effects of a folder.</summary>
public sealed class FxBook
{
    readonly HashSet<Fx> m_Complete = [];

    public Dictionary<string, Fx> Effects { get; } = [];
    public Dictionary<string, Burst> Bursts { get; } = [];

    /// <summary>The names of what each file holds.</summary>
    public Dictionary<string, List<string>> Files { get; } = [];

    /// <param name="known">The colours and drawings of the folders above.</param>
    public static FxBook Load(string folder, ArtReader known)
    {
        var book = new FxBook();
        var shared = new ArtReader(known);
        foreach (string file in ArtFile.In(folder, "*.fx"))
            new FxFile(book, ArtFile.KnownTo(file, shared), Path.GetFileNameWithoutExtension(file)).Read(file);

        foreach (var fx in book.Effects.Values) book.Complete(fx);
        foreach (var burst in book.Bursts.Values)
            burst.Showers.AddRange(burst.Lines.Select(line => line.Read(() => Shower.Read(line, book.Named(line.Words[0])))));
        return book;
    }

    Fx Named(string name) => Effects.GetValueOrDefault(name) ?? throw new FormatException("unknown effect " + name);

    /// <summary>"like OTHER" begins with the other's shapes; "colour=value" gives any effect colours of its own.</summary>
    void Complete(Fx fx)
    {
        // Marked before the model is followed, so a shared model is completed once and a circle of
        // "like" ends instead of recursing forever.
        if (!m_Complete.Add(fx)) return;
        if (fx.Head.After("like") is { } name)
        {
            var model = fx.Head.Read(() => Named(name));
            // The model goes first, so that it already holds the lines and colours of its own
            // model when they are taken from it.
            Complete(model);
            fx.Lines.InsertRange(0, model.Lines);
            fx.Art = model.Art;
        }
        // Comes last because taking the model's Art would otherwise discard the effect's own
        // colours.
        fx.Head.Do(fx.TakeOwnColors);
    }

    sealed class FxFile(FxBook book, ArtReader art, string name) : ArtFile(art)
    {
        protected override void Take(TextLine line)
        {
            switch (line.Words[0])
            {
                case "fx": Body = Add(book.Effects, line, new Fx(line, Art)).Lines.Add; break;
                case "burst": Body = Add(book.Bursts, line, new Burst(line)).Lines.Add; break;
                default: base.Take(line); break;
            }
        }

        T Add<T>(Dictionary<string, T> kind, TextLine head, T effect)
        {
            string own = head.Words[1];
            // Effects and bursts share one set of names, and a clash is thrown before any of the
            // book's dictionaries change.
            if (book.Effects.ContainsKey(own) || book.Bursts.ContainsKey(own)) throw new FormatException("this name is taken");
            book.Files[name] = [.. book.Files.GetValueOrDefault(name, []), own];
            return kind[own] = effect;
        }
    }
}
