using System.Numerics;

namespace Gildrun.Battle.Skills;

/// <summary>A staff's blast. With the right gear its first impact sends further blasts flying, which do not split again.</summary>
public sealed class MagicStaffBlast : BurstingShot
{
    bool m_CanSplit;

    protected override float BurstRadius => m_AOERange * (1 + Gear.m_StaffAOE);

    public void StartMove(Vector2 direction, float speed, bool canSplit)
    {
        m_CanSplit = canSplit;
        StartMove(direction, speed);
    }

    protected override void OnFirstImpact()
    {
        for (int split = 0; m_CanSplit && split < Gear.m_StaffSplitBlast; split++)
            Leave<MagicStaffBlast>(Object.Template, m_DmgRatio, Object.LocalScale.X)?.StartMove(Dice.Direction, m_Speed, canSplit: false);
    }
}
