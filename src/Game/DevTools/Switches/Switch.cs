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
    /// that it does not name is refused.
    /// </summary>
    protected abstract string Usage { get; }

    string[] Name => NameInUsage().Match(Usage).Value.Split(' ');

    /// <summary>Runs the switch that the first words name, or without any the game itself.</summary>
    public static int Run(Arguments arguments, Action game)
    {
        var meant = Kinds.Of<Switch>().OrderBy(known => known.Usage, StringComparer.Ordinal).ToList();
        try
        {
            if (arguments.Word(0) is null)
            {
                Open(arguments, usage: "");
                game();
                return 0;
            }

            Narrow(meant, 0, arguments.Word(0));
            if (meant[0].Name.Length > 1) Narrow(meant, 1, arguments.Word(1)?.Split(':')[0]);
            Open(arguments, meant[0].Usage);
            return meant[0].RunAndReport(arguments);
        }
        catch (UsageException misuse)
        {
            Console.Error.WriteLine($"{misuse.Message}. Usage, always also with {CommonOptions}:");
            meant.ForEach(known => Console.Error.WriteLine($"  {known.Usage}"));
            Console.WriteLine(Json.Write(new { error = misuse.Message }));
            return Misused;
        }
    }

    protected abstract Outcome Do(Arguments arguments);

    /// <summary>Has another switch do its job as a part of this one's.</summary>
    protected static Outcome Perform(Switch other, Arguments arguments) => other.Do(arguments);

    /// <summary>Keeps the switches whose name has this word at that place; when there is none, all stay for the usage lines.</summary>
    static void Narrow(List<Switch> meant, int place, string? word)
    {
        if (!meant.Exists(known => known.Name[place] == word)) throw new UsageException($"There is no such switch: \"{word}\"");
        meant.RemoveAll(known => known.Name[place] != word);
    }

    static void Open(Arguments arguments, string usage)
    {
        var known = OptionInUsage().Matches($"{usage} {CommonOptions}").Select(option => option.Value);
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
