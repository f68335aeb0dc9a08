using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Bosses;

/// <summary>
/// The beam that a clip draws on a boss's figure. It follows the target until the clip's event and then stands still;
/// it hurts while the clip has it thick, as far and as wide as it is seen.
/// </summary>
public sealed class BossBeam : Component
{
    const string Bone = "beam", AimBone = "Aim_Target";

    /// <summary>One stretch of it as it is painted, in the units of the art.</summary>
    const float PaintedLength = 100, PaintedRadius = 10;

    /// <summary>In world units: a line that is thinner only warns.</summary>
    const float ThickRadius = 0.06f;

    /// <summary>Nearer than this the target would stand behind the staff or the jaws, which could not point at it.</summary>
    const float NearestAim = 2.5f;

    const float AimBoneDistance = 30, RimPerRadius = 3.4f;
    const int AimPasses = 3;

    /// <summary>The sound swells for a second, and must catch when the beam does.</summary>
    const float SoundDelay = 0.3f;

    public string m_Clip = "", m_LockEvent = "";

    /// <summary>The way in which its bone's picture points.</summary>
    public Vector2 m_Way = Vector2.UnitY;

    public DamEffectModel m_DmgEffect;

    /// <summary>The red line that follows the target, the lane of a beam that stands, and the edge of one that burns.</summary>
    [Child] Line m_Seeker = null!;
    [Child] Line m_Lane = null!;
    [Child] Line m_Rim = null!;

    ClipPlay m_Play;
    Vector2 m_AimPoint;

    public bool isLockAim { get; private set; }
    public bool IsBurning { get; private set; }

    /// <summary>Whether it is shown, thin or thick; it then runs between <see cref="From"/> and <see cref="To"/>.</summary>
    public bool IsShown => m_Seeker.Object.Active || m_Lane.Object.Active || IsBurning;

    public Vector2 From { get; private set; }
    public Vector2 To { get; private set; }

    BossController Boss => field ??= Object.GetInParent<BossController>()!;

    Figure Figure => Boss.m_SkeletonAnim;

    /// <summary>Plays the clip once over whatever the lower tracks play. Whoever stops this routine must call <see cref="Stop"/>.</summary>
    public IEnumerator<Wait> IShoot(int track)
    {
        isLockAim = false;
        m_AimPoint = Boss.Middle + new Vector2((int)Boss.m_TowardDirect * NearestAim, 0);
        m_Play = Figure.Play(m_Clip, track: track).OnEvent(OnClipEvent);
        m_Seeker.Show();
        Follow();
        yield return Wait.Seconds(SoundDelay);
        BossSounds.Laser();
        yield return Wait.Seconds(m_Play.Seconds - SoundDelay);
        Stop();
    }

    public void Stop()
    {
        if (m_Play.Exists) Figure.ClearTrack(m_Play.Track);
        m_Play = default;
        IsBurning = false;
        Figure.ReleaseBone(AimBone);
        foreach (var line in Object.Children) line.Hide();
    }

    // After the figure has moved, so that what hurts is what is drawn.
    protected override void OnLateFrame()
    {
        if (!m_Play.Exists) return;
        Follow();
        if (IsBurning && !InGameManager.IS_PAUSE) Burn();
    }

    protected override IEnumerable<string> Check() =>
        Figure.HasBone(Bone) && Figure.HasBone(AimBone)
            ? Boss.Needs(m_Clip, m_LockEvent)
            : [$"a beam needs the bones \"{Bone}\" and \"{AimBone}\""];

    float Radius => Vector2.Distance(Figure.BonePoint(Bone, m_Way.Rotated(90) * PaintedRadius), From);

    void OnClipEvent(string name)
    {
        if (name != m_LockEvent) return;
        isLockAim = true;
        m_Seeker.Hide();
        m_Lane.Show();
    }

    void Follow()
    {
        if (!isLockAim) Seek();
        UpdateAim();
        IsBurning = isLockAim && Figure.Shows(Bone) && Radius >= ThickRadius;
        if (IsBurning) m_Lane.Hide();

        m_Seeker.Connect(From, From + (m_AimPoint - From).Normalized() * Vector2.Distance(From, To));
        m_Lane.Connect(From, To);
        m_Rim.Connect(From, To);
        m_Rim.Width = Radius * RimPerRadius;
        m_Rim.SetActive(IsBurning);
    }

    void Seek()
    {
        Boss.UpdateFindTargetAttack(force: true);
        if (Boss.LiveTarget is not { } target) return;
        float distance = MathF.Max(NearestAim, Vector2.Distance(Boss.Middle, target.Position));
        m_AimPoint = Boss.Middle + Boss.enemyDirection * distance;
    }

    // The aim bone only turns an arm or a head, which the clips move as well. So it is put where the beam's error is made up for.
    void UpdateAim()
    {
        float angle = (m_AimPoint - Boss.Middle).Angle();
        for (int pass = 0; pass <= AimPasses; pass++)
        {
            Figure.PlaceBone(AimBone, Boss.Middle + Maths.Direction(angle) * AimBoneDistance);
            From = Figure.BonePosition(Bone);
            To = Figure.BonePoint(Bone, m_Way * PaintedLength);

            // While the staff is still being raised, the beam does not obey yet.
            if (!Figure.Shows(Bone)) return;
            float reach = Vector2.Distance(From, m_AimPoint) / Vector2.Distance(Boss.Middle, m_AimPoint);
            angle += Maths.DeltaAngle((To - From).Angle(), (m_AimPoint - From).Angle()) * MathF.Min(1, reach);
        }
    }

    void Burn()
    {
        var way = To - From;
        var hit = new DamModel { m_Dam = Boss.m_DMGShoot, m_DamType = DamType.Laser, m_DamEffect = m_DmgEffect, m_Source = Object };
        foreach (var struck in Physics.CircleCastAll(From, Radius, way.Normalized(), way.Length(), Layer.HeroHitBox))
            Victims.Strike(struck.Collider, hit, Boss);
    }
}
