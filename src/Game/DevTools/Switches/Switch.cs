namespace Gildrun.DevTools;

/// <summary>
/// A job of the program for people who work on it. It prints one line of JSON last and ends with 0 only when nothing failed.
/// </summary>
public abstract class Switch
{
    const int Failed = 1;
    const int Misused = 2;

    /// <summary>How it is called; the first word is its name.</summary>
    protected abstract string Usage { get; }

    string Name => Usage.Split(' ')[0];

    /// <summary>Runs the switch that the first word names.</summary>
    public static int Run(Arguments arguments)
    {
        var all = typeof(Switch).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Switch)) && !type.IsAbstract)
            .Select(type => (Switch)Activator.CreateInstance(type)!)
            .OrderBy(known => known.Name)
            .ToList();
        try
        {
            var asked = all.Find(known => known.Name == arguments.Word(0))
                ?? throw new UsageException($"There is no switch \"{arguments.Word(0)}\"");
            return asked.RunAndReport(arguments);
        }
        catch (UsageException misuse)
        {
            Console.Error.WriteLine($"{misuse.Message}. The switches, each also with --data DIR:");
            all.ForEach(known => Console.Error.WriteLine($"  {known.Usage}"));
            Console.WriteLine(Json.Write(new { error = misuse.Message }));
            return Misused;
        }
    }

    protected abstract Outcome Do(Arguments arguments);

    int RunAndReport(Arguments arguments)
    {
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
}

/// <summary>Whether a switch did its job, and the record that it prints as its last line.</summary>
public readonly record struct Outcome(bool Succeeded, object Report);

/// <summary>The command line asks for something that cannot be.</summary>
public sealed class UsageException(string message) : Exception(message);
