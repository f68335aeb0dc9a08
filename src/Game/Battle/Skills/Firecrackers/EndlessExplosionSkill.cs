namespace Gildrun.Battle.Skills;

/// <summary>The firecracker whose splinters split once more, into smaller and weaker ones.</summary>
public sealed class EndlessExplosionSkill : FirecrackerSkill
{
    protected override Splinters SecondSplit =>
        new((int)Named("smaller_bullet_num"), Named("smaller_bullet_scale"), Named("smaller_bullet_dmg"));
}
