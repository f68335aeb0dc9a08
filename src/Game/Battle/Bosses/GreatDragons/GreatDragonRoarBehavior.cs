using Gildrun.Battle.Run;

namespace Gildrun.Battle.Bosses;

/// <summary>The dragon fills its lungs and roars, so that the ground shakes.</summary>
public sealed class GreatDragonRoarBehavior(BossController boss, string animationName, float roarTime)
    : WaitAndDoStuffBehavior(boss, animationName, roarTime)
{
    protected override IEnumerator<Wait> IActivity()
    {
        BossSounds.Roar();
        InGameManager.ShakeCamBig();
        return base.IActivity();
    }
}
