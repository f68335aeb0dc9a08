using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Bosses;

/// <summary>The boss lays a few eggs of one colour, the first right under itself, and stands until its time is up.</summary>
public sealed class EggLayingBehavior(BossController boss, Template? redEgg, Template? blueEgg) : BossBehavior(boss)
{
    const float Scatter = 1.5f;
    const int Bin = 5;

    public int m_MaxEggLaidPerTurn = 1;

    public override void Initialize()
    {
        GamePrefabManager.CreateRecyleBin(redEgg, Bin);
        GamePrefabManager.CreateRecyleBin(blueEgg, Bin);
    }

    protected override void Begin()
    {
        m_Boss.DoIdle(true);
        var colour = Dice.Chance(0.5f) ? blueEgg : redEgg;
        int count = Dice.Range(1, m_MaxEggLaidPerTurn + 1);
        for (int i = 0; i < count; i++)
            TrashMan.spawn<BugEgg>(colour, m_Boss.Position + (i == 0 ? Vector2.Zero : Dice.InDisc * Scatter))?.EggLaid(m_Boss);
    }
}
