using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Check;
using Gildrun.ContentBuilder.Look;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Synth;
using Gildrun.ContentBuilder.Text;

// All commands take the content folder first. The build runs bake and check; most others draw pictures for people, into out/.
var commands = new Dictionary<string, (string Help, Action<string, string[]> Run)>
{
    ["bake"] = ("OUT: all that the game loads", (content, a) => new Baker(content, a[0]).All()),
    ["check"] = ("OUT: what code and tables ask for and the bake lacks", (content, a) => new NameCheck(content, a[0]).Run()),
    ["idle"] = ("OUT: what nobody asks for", (content, a) => Array.ForEach(new NameCheck(content, a[0]).Idle(), Console.WriteLine)),
    ["listen"] = ("what a listener would object to", (content, _) => ContentException.ThrowIfAny([.. Studio.Check(content)])),
    ["sheet"] = ("[KIND...]: game size with names, and black silhouettes", (content, a) => View(content).Sheet(a)),
    ["strip"] = ("FIGURE [CLIP...]: the frames of clips side by side", (content, a) => View(content).Strip(a)),
    ["zoom"] = ("FIGURE...: large", (content, a) => View(content).Zoom(a)),
    ["faces"] = ("FIGURE...: every mood", (content, a) => View(content).Faces(a)),
    ["bones"] = ("FIGURE...: joints and places by name", (content, a) => View(content).Bones(a)),
    ["scene"] = ("[KIND...]: a crowd in the game's view", (content, a) => View(content).Scene(a)),
    ["maps"] = ("[MAP...]: a battle on each map", (content, a) => Fields(content).Maps(a)),
    ["props"] = ("[THEME...]: what stands on the maps", (content, a) => Fields(content).Props(a)),
    ["walls"] = ("an arena of every theme", (content, _) => Fields(content).Walls()),
    ["crowded"] = ("MAP...: a late battle", (content, a) => Fields(content).Crowded(a)),
    ["effects"] = ("[FILE...]: the frames of effects", (content, a) => new EffectPreview(Library.Load(content).Effects).Effects(a)),
};

if (args.Length < 2 || !commands.TryGetValue(args[0], out var command) || args.Length < 3 && NeedsName(command.Help))
{
    foreach (var (name, (help, _)) in commands) Console.WriteLine($"{name,-8} CONTENT {help}");
    return 1;
}
try
{
    command.Run(args[1], args[2..]);
    return 0;
}
catch (Exception e) when (Mistakes(e).All(m => m is ContentException))
{
    foreach (var message in Mistakes(e).Select(m => m.Message).Distinct()) Console.Error.WriteLine(message);
    return 1;
}

static IEnumerable<Exception> Mistakes(Exception e) => e is AggregateException all ? all.Flatten().InnerExceptions : [e];

// In a help text, words in capitals must be given, unless they stand in brackets.
static bool NeedsName(string help) => char.IsUpper(help[0]);

static Preview View(string content) => new(Library.Load(content).Art);

static MapPreview Fields(string content)
{
    var library = Library.Load(content);
    return new(library.Maps, library.Effects, library.Art);
}
