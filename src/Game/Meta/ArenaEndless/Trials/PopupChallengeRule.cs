using Gildrun.Battle.Modes;
using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Tells the hardships of a trial before its first round: one for the easy, all three for the hard.</summary>
public sealed class PopupChallengeRule : RulesBriefing<PopupChallengeRule>
{
    [Child] SceneObject[] m_ListChallengeRule = [];

    public void Show(Action? onHide)
    {
        if (RunData.m_GameMode != GameMode.Challenge || !Begin(onHide)) return;

        int level = RunData.m_CurrentChallengeModel?.m_MissionNumber ?? 0;
        foreach (var (index, rule) in m_ListChallengeRule.Index()) rule.SetActive(index < level);
        Tell(m_ListChallengeRule.Take(level));
    }
}
