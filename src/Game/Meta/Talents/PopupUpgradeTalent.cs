using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Talents;

/// <summary>Presents the talent that was drawn. After a skipped draw, the quick lesson may follow it.</summary>
public sealed class PopupUpgradeTalent : SingletonPopup<PopupUpgradeTalent>
{
    const float HintSeconds = 1.5f;

    [Child] TalentChange m_Change = null!;
    [Child] Label m_Title = null!;
    [Child] SceneObject m_LbTapToContinue = null!;

    bool m_WasSkipped;

    public void Show(DBPlayerUpgrade talent, bool skipBtnPressed)
    {
        Show();
        m_WasSkipped = skipBtnPressed;
        m_Title.Term = talent.level == 1 ? "Talent/talent_learned" : "Talent/talent_raised";
        m_Change.SetUpgrade(talent, talent.level - 1);
        m_LbTapToContinue.Grow(HintSeconds);
    }

    public void ClickContinue()
    {
        RemovePopup();
        if (m_WasSkipped) UpgradeUtils.CheckQuickUpgrade();
    }
}
