using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.Config;

namespace Gildrun.Battle.Bosses;

/// <summary>The great dragon of fire. Its rage opens with meteors, and its ultimate is a mark that burns the hero.</summary>
public sealed class GreatFireDragon_BossSlayer : GreatDragonBoss
{
    const float MarkSeconds = 5;

    public int m_RageMetorBatch = 3;

    public override void LoadPrefabs()
    {
        base.LoadPrefabs();
        Assets.PreloadArtOf([GamePrefabManager.getInstance().m_FixedDmgFireEffect]);
    }

    protected override BossBehavior[] BuildRageCycle() => [Meteors(m_RageMetorBatch), .. RageVolleys("great_fire_dragon_rage")];

    protected override void DoUltimate()
    {
        if (InGameManager.Hero is not { IS_ALIVE: true, IS_ACTIVE: true } hero) return;
        hero.AddBuff(AlignmentStatus.FixedDmg_75HP, MarkSeconds);
        BossSounds.Roar();
    }
}
