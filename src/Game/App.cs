using System.Globalization;
using Gildrun.Core;
using Gildrun.Startup;

namespace Gildrun;

/// <summary>The game as a whole: made ready once in a process, and put back to that state for the next start.</summary>
public static class App
{
    public const string Title = "Gildrun";
    public const string Icon = "Images/ui/app";
    public const string Pattern = "Images/ui/twinkles";

    /// <summary>The moment at which runs that must repeat exactly begin: a Monday at noon.</summary>
    public static readonly DateTime RepeatableStart = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>The moment from which the calendar runs on, when it is not to be the machine's.</summary>
    public static DateTime? FirstMoment { get; set; }

    /// <summary>Makes this thread the game's, and the game's classes known to templates.</summary>
    public static void Open()
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        ComponentTypes.Include(typeof(App).Assembly);
        Translation.Find = LanguageUtils.FindTerm;
        Translation.Numbers = () => LanguageUtils.Numbers;
        if (FirstMoment is { } moment) Clock.Fake(moment);
        Stage.Open();
        ApplicationManager.Open();
    }

    /// <summary>From now on all chance follows the seed and every clock the frames, so that the same input gives the same game.</summary>
    public static void MakeRepeatable(int seed, DateTime? utcNow = null)
    {
        Dice.Seed(seed);
        Clock.Fake(utcNow ?? FirstMoment ?? RepeatableStart);
        Workers.InOrder = true;
    }

    /// <summary>Forgets everything that is not in a file, as the end of the process would.</summary>
    public static void Reset()
    {
        Stage.Clear();
        Statics.Reset(typeof(App).Assembly);
        Stage.Reset();
        Open();
    }
}
