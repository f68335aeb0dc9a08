/*
 * Checks that the pictures held after a world stay within fixed limits and do not pile up from
 * world to world. Do sits twice, once through all the worlds in one session and once with only the
 * last, and compares what that world held in each. Sit goes home between worlds, while Play puts
 * together a command line for StoryPlay and reads the figures from its report.
 */
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>
/// The bot plays several worlds in one sitting, and then the last of them in a sitting of its own: what the graphics card holds
/// at the end must not hang on the worlds before.
/// </summary>
public sealed class PicturesBench : Switch
{
    const string UsualWorlds = "4,9,14,19,22,28,33,36,40,42";
    /// <summary>
    /// Both are megabytes. The second is the margin for the last world: if it holds 60 alone, it
    /// may hold up to 63 after the others.
    /// </summary>
    const double MostMegabytes = 85, OtherPerks = 3;
    const int MostPages = 6;

    protected override string Usage => $"bench pictures [--only WORLD,...] [--pictures DIR] {Outfit.Options}";
    protected override string Purpose => "how much of the graphics card's memory the worlds' pictures take";
    protected override string SharedOptions => Session.Options;

    protected override Outcome Do(Arguments arguments)
    {
        // A word that is no whole number throws here, before any world is played.
        int[] worlds = [.. (arguments.Text("only") ?? UsualWorlds).Split(',').Select(int.Parse)];
        var sitting = Sit(arguments, worlds);
        var alone = Sit(arguments, [worlds[^1]])[0];
        // A single run that did not succeed fails the bench, however little it held.
        bool fits = sitting.TrueForAll(held => held is { Ended: true, Megabytes: <= MostMegabytes, Pages: <= MostPages });
        bool isLean = sitting[^1].Megabytes <= alone.Megabytes + OtherPerks;
        return new Outcome(fits && isLean, new
        {
            worlds = worlds.Length,
            picture_mb_most = sitting.Max(held => held.Megabytes),
            pages_most = sitting.Max(held => held.Pages),
            last = sitting[^1].Megabytes,
            last_alone = alone.Megabytes,
        });
    }

    static List<Held> Sit(Arguments arguments, int[] worlds)
    {
        List<Held> found = [];
        // The reach is the highest world wherever it stands in the list, so 4,42,9 gives 42.
        var session = new Session(arguments) { IsFast = true, IsDrawn = true, UsualReach = worlds.Max() };
        session.Play(async () =>
        {
            await StartUp.MakeReady();
            foreach (int world in worlds)
            {
                // The third of the ten usual worlds writes to 10-3-world14.txt, and the last one
                // alone to 1-1-world42.txt, so the two sittings keep separate lists.
                found.Add(await Play(session, arguments, world, $"{worlds.Length}-{found.Count + 1}-world{world}.txt"));
                await new Tour(arguments, _ => { }).SettleAtHome();
            }
            return new Outcome(true, found);
        });
        return found;
    }

    static async Task<Held> Play(Session session, Arguments arguments, int world, string listName)
    {
        string list = arguments.Text("pictures") is { } folder ? $"--pictures {Path.Combine(folder, listName)}" : "";
        string dress = string.Join(' ', new[] { "hero", "weapon", "wear" }
            .Where(arguments.Has).Select(option => $"--{option} {arguments.Text(option)}"));
        string command = $"play story:{world} --bot --immortal --load --every 2 {dress} {list}";
        // An empty dress or list leaves spaces in a row, which would otherwise become empty
        // arguments.
        var outcome = await new StoryPlay().PlayIn(session, new Arguments(command.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
        var line = (LastLine)outcome.Report;
        var held = new Held(world, outcome.Succeeded, (double)line["picture_mb"], (int)line["pages"]);
        // Printed as each world ends, so the earlier figures are already out if a later world
        // fails.
        Console.WriteLine(Json.Write(held));
        return held;
    }

    sealed record Held(int World, bool Ended, double Megabytes, int Pages);
}
