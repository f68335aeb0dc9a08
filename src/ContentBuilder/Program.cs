/*
 * Runs one command of the content builder, chosen by the first argument from a table of help texts
 * and actions. The content folder comes next, and what remains goes to the action as names. The
 * help text is also a rule: its first letter tells NeedsName whether a name is required. The exit
 * code is 0 on success and 1 after wrong usage or mistakes in the content.
 */
using Gildrun.ContentBuilder.Bake;
using Gildrun.ContentBuilder.Check;
using Gildrun.ContentBuilder.Look;
using Gildrun.ContentBuilder.Packs;
using Gildrun.ContentBuilder.Synth;
using Gildrun.ContentBuilder.Text;

// All commands take the content folder first. The build runs bake and check; most others draw pictures for people, into out/.
var commands = new Dictionary<string, (string Help, Action<string, string[]> Run)>
{
    // names[0] can be read without a check because this help starts with a capital, so a call
    // without names is refused before it gets here. Keep that in mind when rewording a help text.
    ["bake"] = ("OUT: all that the game loads", (content, names) => new Baker(content, names[0]).All()),
    ["bundle"] = ("FOLDER OUT: a source folder as one file that players can download, without CONTENT",
        (content, names) => new BundleBaker(content, names[0]).Write(names[1])),
    ["check"] = ("OUT: what code and tables ask for and the bake lacks", (content, names) => new NameCheck(content, names[0]).Run()),
    ["idle"] = ("OUT: what neither asked.txt nor a table names",
        (content, names) => Array.ForEach(new NameCheck(content, names[0]).Idle(), Console.WriteLine)),
    ["listen"] = ("what a listener would object to", (content, _) => ContentException.ThrowIfAny(new Studio(content).Faults())),
    ["sheet"] = ("[KIND...]: game size with names, and black silhouettes", (content, names) => View(content).Sheet(names)),
    ["strip"] = ("FIGURE [CLIP...]: the frames of clips side by side", (content, names) => View(content).Strip(names)),
    ["zoom"] = ("FIGURE...: large", (content, names) => View(content).Zoom(names)),
    ["faces"] = ("FIGURE...: every mood", (content, names) => View(content).Faces(names)),
    ["bones"] = ("FIGURE...: joints and places by name", (content, names) => View(content).Bones(names)),
    ["scene"] = ("[KIND...]: a crowd in the game's view", (content, names) => View(content).Scene(names)),
    ["maps"] = ("[MAP...]: a battle on each map", (content, names) => Fields(content).Maps(names)),
    ["props"] = ("[THEME...]: what stands on the maps", (content, names) => Fields(content).Props(names)),
    ["walls"] = ("an arena of every theme", (content, _) => Fields(content).Walls()),
    ["crowded"] = ("MAP...: a late battle", (content, names) => Fields(content).Crowded(names)),
    ["effects"] = ("[FILE...]: the frames of effects",
        (content, names) => new EffectPreview(Library.Load(content).Effects).Effects(names)),
};

// A bundle's own folder takes the place of the content, which it lies in or is beside.
if (args is ["bundle", var folder, var file]) args = ["bundle", BundleBaker.ContentAround(folder), folder, file];

// The order counts: the length is tested before args[0] is read, and the lookup fills command
// before its help is used. "zoom CONTENT" ends here for want of a figure, while "sheet CONTENT"
// goes on, as its help starts with a bracket.
if (args.Length < 2 || !commands.TryGetValue(args[0], out var command) || args.Length < 3 && NeedsName(command.Help))
{
    foreach (var (name, (help, _)) in commands) Console.WriteLine($"{name,-8} CONTENT {help}");
    return 1;
}
try
{
    // With nothing after the content folder, names is an empty array, not null.
    command.Run(args[1], args[2..]);
    return 0;
}
catch (Exception failure) when (Mistakes(failure).All(one => one is ContentException))
{
    // Reached only if all the mistakes are ContentExceptions; a single one of another type leaves
    // the whole failure uncaught. A message that several mistakes share is printed once.
    foreach (var message in Mistakes(failure).Select(one => one.Message).Distinct()) Console.Error.WriteLine(message);
    return 1;
}

// Nested aggregates are flattened, so the filter and the printing see single mistakes; any other
// exception becomes a list of one.
static IEnumerable<Exception> Mistakes(Exception failure) =>
    failure is AggregateException all ? all.Flatten().InnerExceptions : [failure];

// In a help text, words in capitals must be given, unless they stand in brackets.
static bool NeedsName(string help) => char.IsUpper(help[0]);

static Preview View(string content) => new(Library.Load(content).Art);

static MapPreview Fields(string content)
{
    // Loaded once, so that maps, effects and art come from the same library.
    var library = Library.Load(content);
    return new(library.Maps, library.Effects, library.Art);
}
