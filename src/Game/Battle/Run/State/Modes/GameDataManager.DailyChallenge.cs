using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The challenge of the day.
public sealed partial class GameDataManager
{
    public DailyChallengeAdvantage m_DailyChallengeAdvantage;
    public DailyChallengeDisadvantage m_DailyChallengeDisadvantage;
}
