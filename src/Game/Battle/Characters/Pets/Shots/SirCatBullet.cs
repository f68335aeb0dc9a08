/*
 * Pools its small shots when created, and on bursting sends them out evenly spaced from a random
 * first angle.
 */
using Gildrun.Config;

namespace Gildrun.Battle.Characters;

/// <summary>A ball that bursts into a ring of smaller ones.</summary>
public sealed class SirCatBullet : PetAOEBullet
{
    const int SplinterBin = 20;

    public Template m_SmallBullet = null!;
    public PetSplinters m_Splinters;

    protected override void OnCreate()
    {
        base.OnCreate();
        GamePrefabManager.CreateRecyleBin(m_SmallBullet, SplinterBin);
    }

    protected override void OnBoom()
    {
        float first = Dice.Range(0f, 360f);
        // With 4 splinters and a first angle of 30, they fly at 30, -60, -150 and -240 degrees.
        for (int index = 0; index < m_Splinters.Count; index++)
            m_Splinters.Fly(m_SmallBullet, this, Maths.Direction(first - 360f / m_Splinters.Count * index));
    }
}
