using Gildrun.Battle.Modes;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The first missions bring a piece and open the talents, and on the way home the bot has followed both tutorials.</summary>
public sealed class FirstTalentTour : TourArea
{
    const int MostMissions = 3;

    public override string Name => "talent";

    public override async Task Go(Tour tour)
    {
        // A first mission that ends early gives too little experience.
        for (int count = 0; count < MostMissions && !GameFeaturesUtils.IsUnlockedFeature(GameFeature.Talent); count++)
        {
            await tour.ToBattleTab();
            await tour.Press(Tour.StartButton);
            await tour.LetBotPlay("another result", () => UIMissionComplete.IsOpen);
            await tour.SettleAtHome();
        }

        int learned = UserData.GetUpgradeNumber() + 1;
        tour.Line["talents"] = learned;
        tour.Expect(learned > 0, "the tutorial to end in a talent");
        tour.Expect(HeroUtils.GetListEquipedEquipments().Count > 0, "the tutorial to end in a piece that is worn");
        await tour.ToBattleTab();
    }
}
