using Gildrun.Core;
using Gildrun.Meta.Rewards;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>The rules and the prize of one trial, and its start. The caller sets the trial and its reward before showing it.</summary>
public sealed class PopupTrialsDetail : SingletonPopup<PopupTrialsDetail>
{
    public int challengeModeIndex;
    public int challengeModeChapter;

    /// <summary>Which of its chapter's trials it is, and so how many rules hold.</summary>
    public int challengeModeNumber;

    [Child] public ItemReward itemReward = null!;
    [Child] SceneObject[] m_Rules = [];
    [Child] Label m_TextChapter = null!;

    public override void Show()
    {
        base.Show();
        m_TextChapter.Text = $"{Texts.Of("Ingame/text_chapter")} {challengeModeChapter}";
        if (challengeModeNumber < 1 || challengeModeNumber > m_Rules.Length) return;

        foreach (var (index, rule) in m_Rules.Index()) rule.SetActive(index < challengeModeNumber);
    }

    public void OnClickPlay()
    {
        SceneHome.instance?.DoStartChallenge(challengeModeIndex);
        Hide();
    }
}
