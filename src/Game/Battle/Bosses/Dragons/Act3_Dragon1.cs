namespace Gildrun.Battle.Bosses;

/// <summary>A dragon that also runs across the field, firing to both sides.</summary>
public sealed class Act3_Dragon1 : DragonBoss
{
    protected override BossRotation BuildRotation() =>
        RotationOf(new DragonShootRunning(this, FastClip, 2.5f) { OnShoot = SpawnSideBullets }, chargePace: 2.5f);
}
