namespace Gildrun.Battle.Enemies;

/// <summary>An enemy that charges after each cooldown, still following its target.</summary>
[Requires(typeof(DashDrive))]
public class E_Dash : E_Mover
{
    public DashDrive Dash => field ??= Object.GetOrAdd<DashDrive>();

    protected override float Pace => Dash.Pace;

    public override void DoAttack()
    {
        if (BeginAttack()) Dash.Begin(m_SkeletonAnim);
    }

    protected override void UpdateAI()
    {
        base.UpdateAI();
        if (!Dash.m_IsDashing) AIUpdateAttack();
    }
}
