using Gildrun.Data;

namespace Gildrun.Battle.Run;

// A story world under hardships.
public sealed partial class GameDataManager
{
    public ChallengeMissionModel? m_CurrentChallengeModel;
    public bool m_EnemyMoveFaster, m_StrongerEnemies, m_DualBosses;
}
