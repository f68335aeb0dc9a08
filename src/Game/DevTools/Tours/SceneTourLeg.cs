/*
 * Looks at the chest catalogue, then walks through the equipment scene's hero pages and back to
 * its list, waiting for each page before the next press.
 */
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The catalogue, and the equipment scene by the way that a letter takes.</summary>
public sealed class SceneTourLeg : GearTourLeg
{
    public override async Task Go(Tour tour)
    {
        PopupChestReview.Open();
        await tour.See<PopupChestReview>();
        await tour.Back();

        ActionUtils.DoGoTo("load_out");
        // The scene can be open while the loading screen still blocks it, so both are asked.
        await tour.Reach(nameof(SceneEquipment), () => SceneEquipment.IsOpen && !PopupLoading.IsBlocking);
        await tour.Press("btnLevelUpInfo");
        await tour.Reach(nameof(HeroUpgradeInfo), Tour.Shows<HeroUpgradeInfo>);
        await tour.Press("m_StarTab");
        await tour.Reach(nameof(HeroEvolveInfo), Tour.Shows<HeroEvolveInfo>);

        // Noted before leaving the hero's pages, to show that going back doesn't change who is
        // chosen.
        string? chosen = DBHelper.GetCurrentHero()?.m_NameCode;
        await tour.Press("m_BtnBack");
        await tour.Reach(nameof(PanelListEquipments), Tour.Shows<PanelListEquipments>);
        await tour.Back();
        tour.Expect(DBHelper.GetCurrentHero()?.m_NameCode == chosen, "the same hero");
    }
}
