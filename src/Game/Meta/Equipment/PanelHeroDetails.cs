using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Equipment;

/// <summary>A hero's name and level, and his attack and health with all that he wears.</summary>
public sealed class PanelHeroDetails : Component
{
    [Child] Label txtName = null!;
    [Child] Label txtLevel = null!;
    [Child] Label txtAttack = null!;
    [Child] Label txtHP = null!;

    public void SetHero(HeroModel hero)
    {
        var stats = hero.CalcStats();
        txtName.Text = hero.GetName();
        txtLevel.SetTerm("Common/level_of", hero.m_Level, DBHelper.CurrentGameData.level);
        txtAttack.Text = NumberHelper.Stat(stats.m_Dmg);
        txtHP.Text = NumberHelper.Stat(stats.m_HP);
    }

    public void Open() => Object.Show();
}
