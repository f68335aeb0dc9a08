using Gildrun.Battle.Modes;

namespace Gildrun.Battle.Run;

// A level-up: the hero's moment, and then his choice of a perk.
public abstract partial class InGameBase
{
    /// <summary>How long the hero shines before his choice comes up.</summary>
    protected virtual float LevelUpSeconds => 0.5f;

    void OnLevelUp(int level) => RunData.EnqueueOrder(PopupPerkType.PerkLevelUp);

    void DoLevelUp()
    {
        m_Hero.DoLevelUpFX();
        float heal = m_Hero.m_HeroDataCurrent.m_Stat_HealLevelUp;
        if (heal > 0) m_Hero.HealHeroRatio(heal, showText: true);
        RunData.OpenAfter(LevelUpSeconds, DoShowPopupPerkLevelUp);
    }

    // Once the run is decided there is nothing left to choose for.
    void DoShowPopupPerkLevelUp()
    {
        if (!IS_ENDED_GAME) PopupPerkLevelUp.getInstance().Show(onHide: FinishLevelUp);
    }

    void FinishLevelUp()
    {
        RunData.DoLevelUp();
        mainGameUI.ShowBlessings(BlessingsAvailable);
        RunData.CheckLevelUp();
        RunData.DequeueOrder();
    }
}
