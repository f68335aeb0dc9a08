using Gildrun.Battle.Run;
using Gildrun.UI;

namespace Gildrun.Battle.Hud;

/// <summary>The HUD's way to a blessing, with the level that the run has of it.</summary>
public sealed class BlessingButton : Component
{
    public BlessingType m_BlessingType = BlessingType.None;

    [Child] SceneObject m_AdImg = null!;
    [Child] Label m_AdText = null!;

    /// <summary>A blessing without levels has no button.</summary>
    public void UpdateUI(bool isAvailable)
    {
        var run = GameDataManager.getInstance();
        int levels = run.GetBlessingStat(m_BlessingType)?.stats.Count ?? 0;
        int claimed = Math.Min(levels, run.m_Blessings.GetValueOrDefault(m_BlessingType));
        bool wasShown = Object.ActiveSelf;
        Object.SetActive(isAvailable && levels > 0);
        if (!wasShown && Object.ActiveSelf) Object.Grow();
        ShowLevel(claimed, levels);
        m_AdImg.SetActive(claimed < levels);
    }

    /// <summary>Before the first level, how long it would hold says more than a nought.</summary>
    void ShowLevel(int claimed, int levels)
    {
        if (claimed > 0) m_AdText.SetTerm("Common/level_of", claimed, levels);
        else m_AdText.SetTerm("Blessing/this_battle");
    }
}
