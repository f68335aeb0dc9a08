using Gildrun.Data;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>The equipment scene's two ways for a hero to grow, each in a tab: levels and stars.</summary>
public sealed class PanelHeroUpgrade : Component
{
    const int LevelTab = 0, StarTab = 1;

    [Child] ButtonTabHolder m_Tabs = null!;
    [Child] HeroUpgradeInfo heroUpgradeInfo = null!;
    [Child] HeroEvolveInfo heroEvolveInfo = null!;

    public void Open(HeroModel hero)
    {
        Object.Show();
        m_Tabs.OnClickTab(LevelTab);
        UpdateHero(hero);
    }

    /// <summary>Does nothing while the panel is hidden.</summary>
    public void UpdateHero(HeroModel hero)
    {
        if (!IsLive) return;

        heroUpgradeInfo.LoadData(hero);
        heroEvolveInfo.LoadData(hero);
        m_Tabs[LevelTab].Badge.SetCalling(OfflineLogic.CheckLevelUpStatus(hero).can_upgrade);
        m_Tabs[StarTab].Badge.SetCalling(OfflineLogic.CheckEvolveStatus(hero).can_evolve);
    }
}
