using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Goes a new player's way through the whole game, and fails when a place does not open or close.</summary>
public sealed class TourSwitch : Switch
{
    protected override string Usage => "tour --bot [--fast] [--seed N] [--shots DIR] [--width W --height H] [--language en|pt]";

    protected override Outcome Do(Arguments arguments)
    {
        if (!arguments.Has("bot")) throw new UsageException("The tour is the bot's: say --bot");

        var session = new Session(arguments);
        return session.Play(async () =>
        {
            if (arguments.Text("language") is { } language) LanguageUtils.SetLanguage(language);
            var tour = new Tour(session.Shoot);
            await tour.Go();
            return new Outcome(tour.Failed.Count == 0, new { places = tour.Places, failed = tour.Failed });
        });
    }
}
