/*
 * Runs a Monkey inside a Session and turns what its Watchdog has seen into the report. The monkey
 * steps its own frames, so the whole script runs in one synchronous call and its task is complete
 * when it returns. The switch succeeds only if the list of faults is empty.
 */
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>Lets the rough player loose, without a window, and fails at the first thing that breaks.</summary>
public sealed class MonkeySwitch : Switch
{
    protected override string Usage => "monkey --fast [--minutes M] [--gear LEVEL] [--stay] [--tester]";
    protected override string Purpose => "a rough player clicks, quits and crashes at random; nothing may break";
    protected override string SharedOptions => Session.Options;

    protected override Outcome Do(Arguments arguments)
    {
        // In a window the script would run inside the Opened callback and hold up the window's
        // frames until the monkey was done.
        if (!arguments.Has("fast")) throw new UsageException("The monkey plays his own frames: say --fast");

        var session = new Session(arguments);
        return session.Play(() =>
        {
            var monkey = new Monkey(arguments.Number("seed", 1))
            {
                Gear = arguments.Number("gear", 0),
                Restarts = !arguments.Has("stay"),
                IsTester = arguments.Has("tester"),
            };
            monkey.Wrecked = () => session.Shoot(Tour.Place);
            monkey.Play(arguments.Number("minutes", 10f));
            session.Shoot("end");

            var seen = monkey.Watchdog;
            string loads = string.Join(' ', seen.Loads);
            var report = new { faults = seen.Faults, world = UserData.GetBestWorld(), places = seen.Places, loads };
            return Task.FromResult(new Outcome(seen.Faults.Count == 0, report));
        });
    }
}
