/*
 * Fills an open field with enemies, shots and drops, and refills it at the end of each frame.
 * OnLateFrame compares five counts with Load and spawns what is missing from TrashMan's pools,
 * handing itself to each enemy, shot and drop. These report back through the On... methods when
 * they die, end, take off or are collected, and that lowers or moves a count, so the next
 * OnLateFrame replaces them. A thing that left without its report would never be replaced.
 */
using System.Numerics;
using Gildrun.Core;

namespace Gildrun.DevTools;

/// <summary>A battle without rules, which tops its crowd up every frame: what the engine is measured by.</summary>
public sealed class Meadow : MyScene
{
    public const string SceneName = "Meadow";

    const float EntryDistance = 8;
    const float FieldRadius = 30;
    const int PoolSize = 500;

    public Template[] Enemies = [];
    public Template? Bullet;
    public Template? Arrow;
    public Template? Drop;
    public Template? Number;
    public Template? Death;

    [Child] MeadowHero m_Hero = null!;
    [Child] Camera m_Camera = null!;

    /// <summary>
    /// Raising it is made good in the next OnLateFrame. Lowering it removes nothing: the crowd
    /// merely isn't refilled until it has shrunk below the new numbers.
    /// </summary>
    public CrowdLoad Load { get; set; } = CrowdLoad.Small;
    public MeadowHero Hero => m_Hero;

    public int EnemyCount { get; private set; }
    public int BulletCount { get; private set; }
    public int ArrowCount { get; private set; }
    public int LyingCount { get; private set; }
    public int FlyingCount { get; private set; }

    /// <summary>
    /// The amount is random and has no bearing on HitsToKill.
    /// </summary>
    public void ShowHit(Vector2 at) => TrashMan.spawn<MeadowNumber>(Number, at)?.Rise(Dice.Range(8, 120));

    public void OnEnemyDied(MeadowEnemy enemy)
    {
        EnemyCount--;
        TrashMan.despawnAfterDelay(TrashMan.spawn(Death, enemy.Position), 0.6f);
        // Deaths add drops beyond Load.DropsLying, but only up to the full load's 2500.
        if (LyingCount < CrowdLoad.Full.DropsLying) LayDrop(enemy.Position);
    }

    public void OnShotEnded(MeadowShot shot)
    {
        // Tells the kinds apart by template alone: whatever isn't the arrow's counts as a bullet.
        if (shot.Object.Template == Arrow) ArrowCount--;
        else BulletCount--;
    }

    public void OnDropTookOff()
    {
        LyingCount = LyingCount - 1;
        FlyingCount = FlyingCount + 1;
    }

    public void OnDropCollected()
    {
        FlyingCount--;
        SoundConfig.getInstance().PlaySoundCoinCollect();
    }

    protected override void OnCreate()
    {
        // OfType leaves out templates that are null, so these get no pool.
        foreach (var template in Enemies.Concat([Bullet, Arrow, Drop, Number, Death]).OfType<Template>())
            TrashMan.manageRecycleBin(new TrashManRecycleBin(template) { instancesToPreallocate = PoolSize });
        SoundConfig.getInstance().PlayMusicInGame();
    }

    protected override void OnLateFrame()
    {
        m_Camera.Position = m_Hero.DrawnPosition;
        for (; EnemyCount < Load.Enemies; EnemyCount++) TrashMan.spawn<MeadowEnemy>(Dice.Pick(Enemies), AtTheEdge())?.Enter(this);
        for (; BulletCount < Load.Bullets; BulletCount++) Shoot(Bullet, AtTheEdge(), m_Hero.Position + Dice.InDisc * 6);
        // Only the arrows spawned at counts 0 and 1 are aimed. With Load.Arrows at 2 that is both;
        // at 200, one that replaces a spent arrow while 199 are counted scatters.
        for (; ArrowCount < Load.Arrows; ArrowCount++) Shoot(Arrow, m_Hero.Muzzle, m_Hero.Aim(scatter: ArrowCount > 1));
        while (LyingCount < Load.DropsLying) LayDrop(Dice.InDisc * FieldRadius);
        while (FlyingCount < Load.DropsFlying && LayDrop(AtTheEdge()) is { } drop) drop.TakeOff();
    }

    /// <summary>
    /// The direction is multiplied by 8 to 12.
    /// </summary>
    Vector2 AtTheEdge() => m_Hero.Position + Dice.Direction * EntryDistance * Dice.Range(1f, 1.5f);

    void Shoot(Template? template, Vector2 from, Vector2 at) => TrashMan.spawn<MeadowShot>(template, from)?.Fly(this, at - from);

    MeadowDrop? LayDrop(Vector2 at)
    {
        // Counted as lying even if it flies at once, as TakeOff moves one from lying to flying: 0
        // lying becomes 1, then 0 again.
        LyingCount++;
        var drop = TrashMan.spawn<MeadowDrop>(Drop, at);
        drop?.Lay(this);
        return drop;
    }
}
