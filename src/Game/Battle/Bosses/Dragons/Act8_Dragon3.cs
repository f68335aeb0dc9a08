namespace Gildrun.Battle.Bosses;

/// <summary>A dragon whose charges are very fast, and which also spits a great fireball that sheds embers.</summary>
public sealed class Act8_Dragon3 : DragonBoss
{
    const string MegaGun = "dragon3_mega";

    protected override BossRotation BuildRotation() =>
        RotationOf(new DragonShoot(this, FastClip) { OnShootProjectile = MegaShot(MegaGun) }.For(1.5f), chargePace: 10);
}
