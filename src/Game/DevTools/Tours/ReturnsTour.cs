using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.DevTools;

/// <summary>What lies between a new player's battles and his next starts: the answers that the home asks of him, and what opens there.</summary>
public sealed class ReturnsTour : TourArea
{
    const int UsualRuns = 5, MostOpened = 2;

    readonly List<LastLine> m_Returns = [];
    List<string> m_Known = [];

    public override string Name => "returns";

    public override async Task Go(Tour tour)
    {
        tour.Line["returns"] = m_Returns;
        await ToStart(tour);
        for (int left = tour.Arguments.Number("runs", UsualRuns) - 1; left > 0 && Tour.CanStart; left--)
        {
            Wardrobe.Prepare();
            await tour.Press(Tour.StartButton);
            await tour.LetBotPlay("a battle's end", () => UIMissionComplete.IsOpen);
            await tour.SettleAtHome();
            await ToStart(tour);
        }
    }

    async Task ToStart(Tour tour)
    {
        await tour.ToBattleTab();
        await tour.SettleAtHome();
        List<string> open = [.. DBHelper.State.list_features_unlock.Keys], opened = [.. open.Except(m_Known)];
        m_Returns.Add(new LastLine
        {
            ["level"] = DBHelper.CurrentGameData.level,
            ["world"] = UserData.GetBestWorld(),
            ["presses"] = tour.AnsweredAtHome.Count,
            ["answered"] = tour.AnsweredAtHome.CountBy(name => name).ToDictionary(),
            ["opened"] = opened,
        });

        // The word of comfort after the first defeat opens nothing.
        tour.Expect(opened.Count(name => name != $"{GameFeature.PlayStory}") <= MostOpened, $"{MostOpened} new features at most");
        m_Known = open;
        tour.AnsweredAtHome.Clear();
    }
}
