using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The guarding of a target, in whichever mode.
public sealed partial class GameDataManager
{
    public float m_DefenseAddRadius;
    public float m_DefendTargetHPRatio;

    public bool IsDefense => m_GameplayType == PlayType.Defense;
}
