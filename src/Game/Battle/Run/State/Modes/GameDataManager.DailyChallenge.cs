using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The challenge of the day.
public sealed partial class GameDataManager
{
    /// <summary>The day with which it ends.</summary>
    public DateTime m_DailyChallengeDay;

    public DailyChallengeAdvantage m_DailyChallengeAdvantage;
    public DailyChallengeDisadvantage m_DailyChallengeDisadvantage;
}
