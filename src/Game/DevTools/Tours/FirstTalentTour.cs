using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>The first mission opens the talents, and on the way home the bot has followed their tutorial to the first one.</summary>
public sealed class FirstTalentTour : TourArea
{
    public override string Name => "talent";

    public override async Task Go(Tour tour)
    {
        int learned = UserData.GetUpgradeNumber() + 1;
        tour.Line["talents"] = learned;
        tour.Expect(learned > 0 || !GameFeaturesUtils.IsUnlockedFeature(GameFeature.Talent), "the tutorial to end in a talent");
        await tour.Press("BtnBattle");
    }
}
