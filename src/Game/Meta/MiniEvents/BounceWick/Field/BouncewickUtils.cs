/*
 * Looks up an enemy's figure and bullet by name code; an unknown figure falls back to a fixed one,
 * while a bullet has no such substitute.
 */
using Gildrun.Config;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Finds what an enemy of the ball game looks like and shoots with.</summary>
public static class BouncewickUtils
{
    const string Fallback = "crab1";
    const int BulletBin = 10;

    public static FigureData? LoadBouncewickEnemySkeletonData(string nameCode) =>
        Assets.Find<FigureData>($"Figures/{nameCode}") ?? Assets.Find<FigureData>($"Figures/{Fallback}");

    public static Template? LoadBouncewickEnemyBulletByNameCode(string nameCode)
    {
        var bullet = Template.Load($"Prefabs/MiniEvent/Bouncewick/EnemyBullet/e_bouncewick_bullet_{nameCode}");
        // Pooled at lookup, so the bin is set up before the caller has the template.
        GamePrefabManager.CreateRecyleBin(bullet, BulletBin);
        return bullet;
    }
}
