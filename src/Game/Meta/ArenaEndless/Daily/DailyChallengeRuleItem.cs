using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>One rule of the day, by name and in a sentence.</summary>
public sealed class DailyChallengeRuleItem : Component
{
    [Child] Label m_TxtTitle = null!;
    [Child] Label m_TxtDescription = null!;

    /// <summary>Without a rule it stays away.</summary>
    public void ShowRule(DailyChallengeAdvantage rule)
    {
        SetActive(rule != DailyChallengeAdvantage.None);
        if (Object.ActiveSelf) GetTextTranslation(rule, GameUtils.GetAdvantageText(rule));
    }

    /// <inheritdoc cref="ShowRule(DailyChallengeAdvantage)"/>
    public void ShowRule(DailyChallengeDisadvantage rule)
    {
        SetActive(rule != DailyChallengeDisadvantage.None);
        if (Object.ActiveSelf) GetTextTranslation(rule, GameUtils.GetDisadvantageText(rule));
    }

    /// <summary>Fills both labels.</summary>
    void GetTextTranslation(Enum rule, string description)
    {
        m_TxtTitle.Term = $"DailyChallenge/{rule}_Title";
        m_TxtDescription.Text = description;
    }
}
