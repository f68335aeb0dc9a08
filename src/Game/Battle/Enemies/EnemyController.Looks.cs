using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Enemies;

// Its figure, and the body that is fitted to it.
public partial class EnemyController
{
    public const int AttackTrack = 1;
    protected const int HitTrack = 5;
    protected const string HitClip = "hitted";

    const float BodyPerSize = 0.38f, WidestBody = 1.3f, ElbowsPerBody = 0.9f;
    const float EliteMass = 6, BossMass = 40;

    static readonly Color s_FrozenTint = Color.Parse("#9fd8ff");

    [Child] public Figure m_SkeletonAnim = null!;

    /// <summary>The figure and whatever is mirrored and hidden with it.</summary>
    [Child] public SceneObject m_AnimationHolder = null!;

    /// <summary>The middle of its body: what the hero aims at.</summary>
    [Child] public SceneObject m_HitBox = null!;

    /// <summary>Keeps enemies apart.</summary>
    [Child] public Collider? m_InternalPhysicsCollider;

    /// <summary>Whether its round colliders and its hit box take their size and place from the figure.</summary>
    public bool m_FitsFigure = true;

    public bool FLIP_ANIM = true;

    /// <summary>Whether it plays its figure's entrance before it joins the battle.</summary>
    public bool m_AppearAnim;

    public string m_AnimAppearName = "appear";
    public MoveDirect m_TowardDirect = MoveDirect.Right;

    Action? m_EndEntrance, m_EndFlinch;

    public Vector2 Middle => m_HitBox.Position;

    /// <summary>The height of its figure, before the object's own scale.</summary>
    public float Height => Outline.Height;

    /// <summary>Figures that only walk and die call their two clips "Normal" and "Die".</summary>
    protected string DieClip => m_SkeletonAnim.HasClip("Die") ? "Die" : "die";

    protected virtual float FlashStrength => 0.85f;

    protected virtual float FlashSeconds => 0.12f;

    protected virtual string FlinchClip => HitClip;

    string LivingClip => m_SkeletonAnim.HasClip("Normal") ? "Normal" : "run";

    // The rabble dresses for the land where it lives: its figures have skins of that name.
    static string? Land => InGameManager.Battle?.m_MissionController?.m_MapController?.Theme;

    Area Outline => m_SkeletonAnim.Data?.Bounds ?? Area.Around(Vector2.UnitY / 2, Vector2.One);

    public override Vector2 GetTextFXPosition() => Object.ToWorldPoint(new Vector2(0, Outline.Max.Y));

    public bool IsExistAnim(string animName) => m_SkeletonAnim.HasClip(animName);

    public bool IsPlayingAnim(string animName, int trackIndex = 0) => m_SkeletonAnim.Current(trackIndex).Name == animName;

    public void ShowShadow() => m_SkeletonAnim.Shadow = true;

    public void HideShadow() => m_SkeletonAnim.Shadow = false;

    public void PhysicsColliderOn() => m_InternalPhysicsCollider?.Enabled = true;

    public void PhysicsColliderOff() => m_InternalPhysicsCollider?.Enabled = false;

    public void SetDirectToward(MoveDirect direct)
    {
        if (IS_SLEEPING) return;
        m_TowardDirect = direct == MoveDirect.None ? MoveDirect.Right : direct;
        if (FLIP_ANIM) m_AnimationHolder.LocalScale = new Vector2((int)m_TowardDirect, 1);
    }

    /// <summary>Looks to the side that a direction points to.</summary>
    public void Face(Vector2 direction)
    {
        var side = direction.X > 0 ? MoveDirect.Right : MoveDirect.Left;
        if (side != m_TowardDirect) SetDirectToward(side);
    }

    protected void SetColliders(bool on)
    {
        m_Collider.Enabled = on;
        m_InternalPhysicsCollider?.Enabled = on;
    }

    /// <summary>The clip that it plays for as long as it lives, begun anywhere so that a crowd does not march in step.</summary>
    protected virtual void PlayLiving()
    {
        m_SkeletonAnim.Rest();
        var play = m_SkeletonAnim.Play(LivingClip, loop: true, blend: 0);
        play.From(Dice.Value * play.Seconds);
    }

    /// <summary>Flashes and flinches, each unless it still does.</summary>
    void ShowHit()
    {
        if (m_SkeletonAnim.Flash <= 0) m_SkeletonAnim.Flash = FlashStrength;
        SoundConfig.getInstance().PlaySoundEnemyHit();
        DoHittedAnim();
    }

    void DoHittedAnim()
    {
        if (m_SkeletonAnim.Current(HitTrack).Exists) return;
        m_SkeletonAnim.Play(FlinchClip, track: HitTrack).OnCompleted(m_EndFlinch ??= EndFlinch);
    }

    /// <summary>What is wrong when the figure lacks a clip, or the clip an event.</summary>
    protected IEnumerable<string> CheckClip(string clip, string? eventName = null)
    {
        if (m_SkeletonAnim?.Data is not { } figure) yield break;
        if (figure.FindClip(clip) is not { } found) yield return $"{figure} has no clip \"{clip}\"";
        else if (eventName is not null && found.TimeOf(eventName) is null)
            yield return $"\"{clip}\" of {figure} never tells \"{eventName}\"";
    }

    void SetUpBody()
    {
        // What sweeps across the field from beyond its walls passes over scenery and through the crowd.
        Object.Tag = GameTag.ENEMY;
        Object.Layer = m_ZombieData.m_SpawnOutsideBound ? Layer.FlyEnemy : Layer.Enemy;
        if (m_ZombieData.m_SpawnOutsideBound)
        {
            PhysicsColliderOff();
            m_InternalPhysicsCollider = null;
        }
        m_RigidBody.FreezeRotation = true;
        m_RigidBody.Mass = m_ZombieData.m_EnemyRank switch { EnemyRank.Elite => EliteMass, EnemyRank.Boss => BossMass, _ => 1 };
        m_HPShield?.Surround(Outline.Max.Y);
        m_ImmortalShieldEffect?.Surround(Outline.Max.Y);
        if (!m_FitsFigure) return;

        // Wings, tails and weapons make a figure wider than its body.
        float radius = BodyPerSize * (Outline.Height + MathF.Min(Outline.Width, Outline.Height * WidestBody)) / 2;
        var middle = m_HitBox.LocalPosition = new Vector2(0, Outline.Min.Y + Outline.Height * 0.45f);
        if (m_Collider is CircleCollider body)
        {
            body.Radius = radius;
            body.Offset = middle;
        }
        if (m_InternalPhysicsCollider is not CircleCollider elbows) return;
        elbows.Radius = radius * ElbowsPerBody;
        elbows.Offset = middle - elbows.Object.LocalPosition;
    }

    void ResetLooks()
    {
        Object.LocalScale = Vector2.One;
        m_HitBox.Show();
        m_SkeletonAnim.Rest();
        m_SkeletonAnim.Flash = 0;
        m_SkeletonAnim.Order = Orders.Standing;
        if (IsMob) m_SkeletonAnim.Skin = Land ?? FigureData.UsualSkin;
    }

    bool PlayEntrance()
    {
        if (!m_AppearAnim || !IsExistAnim(m_AnimAppearName)) return false;
        m_SkeletonAnim.Rest();
        m_SkeletonAnim.Play(m_AnimAppearName, blend: 0).OnCompleted(m_EndEntrance ??= TriggerAnimAppearFinish);
        return true;
    }

    void EndFlinch() => m_SkeletonAnim.ClearTrack(HitTrack);

    void FadeFlash()
    {
        if (m_SkeletonAnim.Flash <= 0) return;
        m_SkeletonAnim.Flash = MathF.Max(0, m_SkeletonAnim.Flash - FlashStrength * Clock.Delta / FlashSeconds);
    }
}
