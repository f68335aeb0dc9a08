using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Meta.MiniEvents;

/// <summary>A skill of the ball game: it sends its projectiles from the hero, and ends when the last of them is gone.</summary>
public abstract class BouncewickSkill : Component
{
    protected const float Impulse = 10;

    public Template? projectile;

    /// <summary>How many projectiles wait in the pool.</summary>
    public int bin = 2;

    readonly List<BouncewickSkillProjectile> m_Flying = [];

    public bool IsFlying => m_Flying.Count > 0;

    protected BouncewickPlayerController player => field ??= Object.GetInParent<BouncewickPlayerController>()!;

    public abstract void CastSkill();

    /// <summary>Removes what still flies.</summary>
    public void Despawn()
    {
        while (m_Flying is [.., var last]) last.DeSpawn();
    }

    internal void Forget(BouncewickSkillProjectile gone)
    {
        m_Flying.Remove(gone);
        player.OnSkillProjectileGone();
    }

    protected override void OnCreate() => GamePrefabManager.CreateRecyleBin(projectile, bin);

    protected void Send(Vector2 velocity)
    {
        if (TrashMan.spawn<BouncewickSkillProjectile>(projectile, player.Middle, parent: player.Game.bulletGroup) is not { } sent) return;
        m_Flying.Add(sent);
        sent.StartMove(velocity, this, player);
    }
}

/// <summary>Three balls of magic in a fan; each bursts at the first enemy.</summary>
public sealed class BouncewickSkill_MagicBall : BouncewickSkill
{
    static readonly float[] s_Angles = [120, 90, 60];

    public override void CastSkill()
    {
        foreach (float degrees in s_Angles) Send(Maths.Direction(degrees) * Impulse);
        SoundConfig.getInstance().PlaySoundMagicBall();
    }
}

/// <summary>An arrow that goes through all who stand above the hero.</summary>
public sealed class BouncewickSkill_PiercingArrow : BouncewickSkill
{
    public override void CastSkill()
    {
        SoundConfig.getInstance().PlaySoundMysticalArrow();
        Send(Vector2.UnitY * Impulse);
    }
}

/// <summary>An axe, thrown high over the board's middle, that cuts all on its way up and down.</summary>
public sealed class BouncewickSkill_ThrowAxe : BouncewickSkill
{
    /// <summary>The height of the arc's top, where the hero's own place is measured.</summary>
    public float parabolPeek = 4;

    public override void CastSkill()
    {
        SoundConfig.getInstance().PlaySoundAxe();
        var from = player.Object.LocalPosition;
        float gravity = Physics.Gravity.Y;
        float up = MathF.Sqrt(2 * -gravity * (parabolPeek - from.Y));
        Send(new Vector2(from.X * gravity / up, up));
    }
}
