using System.Text.RegularExpressions;

namespace Gildrun.DevTools;

/// <summary>
/// A job of the program for people who work on it. It prints one line of JSON last and ends with 0 only when nothing failed.
/// </summary>
public abstract partial class Switch
{
    const int Failed = 1;
    const int Misused = 2;
    const string CommonOptions = "[--data DIR] [--date \"2031-03-12 10:00\"] [--link URL] [--verbose]";

    /// <summary>
    /// How it is called. It begins with its name, as "tour", "bench crowd" or "play story:WORLD" do, and any option
    /// that neither this nor <see cref="SharedOptions"/> names is refused.
    /// </summary>
    protected abstract string Usage { get; }

    /// <summary>What it does, in the few words that --help has room for.</summary>
    protected abstract string Purpose { get; }

    /// <summary>Further options, which --help tells once for all the switches that have the same.</summary>
    protected virtual string SharedOptions => "";

    string[] Name => NameInUsage().Match(Usage).Value.Split(' ');

    /// <summary>Runs the switch that the first words name, or without any the game itself.</summary>
    public static int Run(Arguments arguments, Action game)
    {
        if (arguments.Has("help"))
        {
            Explain(All(), Console.Out);
            return 0;
        }

        List<Switch> meant = [];

        try
        {
            if (arguments.Word(0) is null)
            {
                Open(arguments, options: "");
                game();
                return 0;
            }

            meant = ByClassName(arguments.Word(0)) is { } own ? [own] : All();
            Narrow(meant, 0, arguments.Word(0));
            if (meant[0].Name.Length > 1) Narrow(meant, 1, arguments.Word(1)?.Split(':')[0]);
            Open(arguments, $"{meant[0].Usage} {meant[0].SharedOptions}");
            return meant[0].RunAndReport(arguments);
        }
        catch (UsageException misuse)
        {
            Console.Error.WriteLine($"{misuse.Message}.");
            Explain(meant is [] ? All() : meant, Console.Error);
            Console.WriteLine(Json.Write(new { error = misuse.Message }));
            return Misused;
        }
    }

    protected abstract Outcome Do(Arguments arguments);

    /// <summary>Has another switch do its job as a part of this one's.</summary>
    protected static Outcome Perform(Switch other, Arguments arguments) => other.Do(arguments);

    static List<Switch> All() => [.. Kinds.Of<Switch>().OrderBy(known => known.Usage, StringComparer.Ordinal)];

    /// <summary>
    /// StartSwitch for "start", without a look at all classes: that takes a tenth of a second, which the game itself does not spend either.
    /// </summary>
    static Switch? ByClassName(string? word) =>
        typeof(Switch).Assembly.GetType($"{typeof(Switch).Namespace}.{word}{nameof(Switch)}", throwOnError: false, ignoreCase: true) is
        { IsAbstract: false } type ? (Switch?)Activator.CreateInstance(type) : null;

    /// <summary>Keeps the switches whose name has this word at that place; when there is none, all stay for the usage lines.</summary>
    static void Narrow(List<Switch> meant, int place, string? word)
    {
        if (!meant.Exists(known => known.Name[place] == word)) throw new UsageException($"There is no such switch: \"{word}\"");
        meant.RemoveAll(known => known.Name[place] != word);
    }

    static void Explain(List<Switch> switches, TextWriter output)
    {
        output.WriteLine($"Gildrun {CommonOptions}");
        output.WriteLine("    starts the game; with one of these switches the program does another job:");
        foreach (var family in switches.GroupBy(known => known.SharedOptions))
        {
            output.WriteLine();
            foreach (var known in family) output.WriteLine($"{known.Usage}\n    {known.Purpose}");
            if (family.Key != "") output.WriteLine($"and with {(family.Count() > 1 ? "each of these" : "it")}\n    {family.Key}");
        }
    }

    static void Open(Arguments arguments, string options)
    {
        var known = OptionInUsage().Matches($"{options} {CommonOptions}").Select(option => option.Value);
        if (arguments.Options.Except(known).FirstOrDefault() is { } unknown)
            throw new UsageException($"There is no option {unknown}");

        if (arguments.Has("data")) Folders.Data = Path.GetFullPath(arguments.Required("data"));
        if (arguments.Text("link") is { } link) Platform.ReceiveLink(link);
        App.FirstMoment = arguments.Date("date");
        App.Open();
    }

    int RunAndReport(Arguments arguments)
    {
        Translation.MissingIsError = true;
        bool errorWasLogged = false;
        Log.Written += (level, line) =>
        {
            errorWasLogged |= level == LogLevel.Error;
            if (level != LogLevel.Info || arguments.Has("verbose")) Console.Error.WriteLine(line);
        };
        var outcome = Do(arguments);
        Console.WriteLine(Json.Write(outcome.Report));
        return outcome.Succeeded && !errorWasLogged ? 0 : Failed;
    }

    // A second word belongs to the name when it is a small one that offers no choice.
    [GeneratedRegex("^[a-z]+( [a-z]+(?=[: ]|$))?")]
    private static partial Regex NameInUsage();

    [GeneratedRegex("--[a-z-]+")]
    private static partial Regex OptionInUsage();
}

/// <summary>Whether a switch did its job, and the record that it prints as its last line.</summary>
public readonly record struct Outcome(bool Succeeded, object Report);

/// <summary>The fields of a switch's last line, to which several may add.</summary>
public sealed class LastLine : Dictionary<string, object>;

/// <summary>The command line asks for something that cannot be.</summary>
public sealed class UsageException(string message) : Exception(message);
