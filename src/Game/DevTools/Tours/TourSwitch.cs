/*
 * Turns the command line into a tour: it chooses the areas, plays them inside a Session and passes
 * only if the tour has noted no failure. The areas found by their base class serve both the usage
 * line and the choice, so a new TourArea needs no entry here.
 */
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>Goes a player's way through the game or one area of it, and fails when a place does not open or close.</summary>
public sealed class TourSwitch : Switch
{
    readonly List<TourArea> m_Areas = Kinds.Of<TourArea>();

    protected override string Usage =>
        $"tour --bot [--only {string.Join('|', m_Areas.Select(area => area.Name))}] [--language en|pt] {Hand.Option}"
        + string.Concat(m_Areas.Select(area => $" {area.Options}".TrimEnd()));
    protected override string Purpose => "the bot goes a player's way through the game, by the real buttons";
    protected override string SharedOptions => Session.Options;

    protected override Outcome Do(Arguments arguments)
    {
        if (!arguments.Has("bot")) throw new UsageException("The tour is the bot's: say --bot");

        var areas = m_Areas.FindAll(area => area.IsAsked(arguments));
        if (areas.Count == 0 && arguments.Has("only")) throw new UsageException($"There is no area \"{arguments.Text("only")}\"");
        // Reached only without --only, since an unknown name has thrown above. These five then run
        // in this order.
        if (areas.Count == 0) areas = [new FirstTalentTour(), new FirstChestTour(), new HomeTour(), new WorldsTour(), new BattleTour()];

        var session = new Session(arguments);
        return session.Play(async () =>
        {
            Hand.Take(arguments);
            // Set before the tour starts, so the splash already loads in that language.
            if (arguments.Text("language") is { } language) LanguageUtils.SetLanguage(language);
            var tour = new Tour(arguments, session.Shoot);
            await tour.Go(areas);
            return new Outcome(tour.Failed.Count == 0, tour.Line);
        });
    }
}
