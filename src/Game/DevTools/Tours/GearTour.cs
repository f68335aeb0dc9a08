using Gildrun.Data;
using Gildrun.Meta.Equipment;

namespace Gildrun.DevTools;

/// <summary>One stretch of <c>tour --only gear</c>, found by this base class. It begins in the gear's tab, and may end anywhere.</summary>
public abstract class GearTourLeg
{
    public abstract Task Go(Tour tour);
}

/// <summary>All that makes the hero stronger, leg by leg, with his power, attack and health before and after.</summary>
public sealed class GearTour : TourArea
{
    public override string Name => "gear";

    public override async Task Go(Tour tour)
    {
        tour.Line["before"] = Strength();
        foreach (var leg in Kinds.Of<GearTourLeg>())
        {
            await tour.Press("BtnLoadout");
            await tour.Reach(nameof(UIEquipment), Tour.Shows<UIEquipment>);
            await leg.Go(tour);
            await tour.SettleAtHome();
        }
        tour.Line["after"] = Strength();
    }

    static object Strength()
    {
        var hero = DBHelper.GetCurrentHero()!.CalcStats();
        return new { power = (long)DBHelper.CurrentGameData.total_power, atk = (long)hero.m_Dmg, hp = (long)hero.m_HP };
    }
}
