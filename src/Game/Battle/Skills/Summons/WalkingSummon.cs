using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>A summon that walks after the nearest foe, and strikes whoever is in reach each time that its cooldown is over.</summary>
public abstract class WalkingSummon : Summon
{
    const float SteerEvery = 0.2f;
    const float RetargetEvery = 3;
    const float BlowSeconds = 0.22f;

    // From its chest to the outline of a body. A boss's feet can be out of reach while its back is not.
    const float ArmsLength = 0.7f;
    const float CloseEnough = 0.45f;

    public string m_MoveClip = "run";
    public float m_MoveSpeed = 2.5f;

    /// <summary>How far it looks for somebody to walk to.</summary>
    public float m_Sight = 20;

    /// <summary>How near, from feet to feet, a foe must be for a strike.</summary>
    public float m_AtkRange = 1.5f;

    /// <summary>How fast its strikes are played.</summary>
    public float m_AtkSpeed = 1;

    public float atkCooldown = 2;

    protected Body m_Rigidbody = null!;

    List<PetDmgBox> m_Boxes = [];
    PetDmgBox? m_OpenBox;
    float m_BoxClosesAt;
    Quarry m_TargetMove;
    Vector2 m_MoveDirection;
    float m_Cooldown;
    float m_SteersAt;
    float m_RetargetsAt;

    /// <summary>The box that the events of the clip now playing open.</summary>
    protected abstract PetDmgBox StrikeBox { get; }

    /// <summary>Arms all its boxes; the multiplier is on top of the row's damage.</summary>
    public void SetAttackProperty(ActivePerkStat row, float multiplier)
    {
        foreach (var box in m_Boxes)
        {
            box.SetSkill(m_Hero, row.dmgRatio, row.knockback);
            box.m_PerkType = m_PerkType;
            box.m_DmgMultiplier = multiplier;
        }
    }

    public override void Appear(Vector2 direction)
    {
        base.Appear(direction);
        CloseBox();
        m_Rigidbody.Simulated = true;
        m_TargetMove = default;
        m_Cooldown = 0;
        m_SteersAt = 0;
        m_RetargetsAt = 0;
    }

    public override void Die()
    {
        base.Die();
        CloseBox();
        m_Rigidbody.Simulated = false;
    }

    /// <summary>The clip of the strike that begins now.</summary>
    protected abstract string NextStrike();

    /// <summary>Whether it runs back to its hero instead of fighting.</summary>
    protected virtual bool HasStrayed => false;

    /// <summary>How fast it wants to go.</summary>
    protected virtual Vector2 Pace => m_CurrentState is PetState.Pursue or PetState.Follow ? m_MoveDirection * m_MoveSpeed : Vector2.Zero;

    protected sealed override void Think()
    {
        m_Cooldown -= Clock.Delta;
        if (Footing.IsFencedOut(Position)) Position = m_Hero.Position;
        if (HasStrayed)
        {
            Head((m_Hero.Position - Position).Normalized());
            Walk(PetState.Follow);
            return;
        }

        if (Clock.Time >= m_SteersAt) Steer();
        if (m_TargetMove.Foe is { IS_ALIVE: true } target && GapTo(target) > CloseEnough) Walk(PetState.Pursue);
        else ToIdle();

        if (m_Cooldown > 0) return;
        m_Cooldown = atkCooldown;
        if (FindVictim() is { } victim) Attack(victim);
    }

    /// <summary>Opens a box for a moment; all who are in it take a hit, also if it was open already.</summary>
    protected void Strike(PetDmgBox box)
    {
        CloseBox();
        m_OpenBox = box;
        m_BoxClosesAt = Clock.Time + BlowSeconds;
        box.Object.Show();
    }

    protected override void OnClipEvent(ClipPlay play, string name)
    {
        if (m_CurrentState == PetState.Attack) Strike(StrikeBox);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Rigidbody = Object.GetOrAdd<Body>();
        m_Boxes = Object.GetAllInChildren<PetDmgBox>(includeHidden: true);
    }

    protected override void OnPhysicsStep()
    {
        m_Rigidbody.Velocity = Pace;
        if (Clock.Time >= m_BoxClosesAt) CloseBox();
    }

    protected override IEnumerable<string> Check() => base.Check().Concat(m_Figure.Lacks(m_MoveClip));

    void Steer()
    {
        m_SteersAt = Clock.Time + SteerEvery;
        if (Clock.Time >= m_RetargetsAt || m_TargetMove.Foe is not { IS_ALIVE: true })
        {
            m_RetargetsAt = Clock.Time + RetargetEvery;
            m_TargetMove = new Quarry(GetClosestInRadius(InGameManager.IsPVP() ? float.MaxValue : m_Sight));
        }
        if (m_TargetMove.Foe is { } target) Head(DirectionTo(target));
    }

    void Head(Vector2 direction)
    {
        m_MoveDirection = direction;
        Face(direction);
    }

    void Walk(PetState state)
    {
        if (m_CurrentState is not (PetState.Pursue or PetState.Follow)) m_Figure.Play(m_MoveClip, loop: true);
        m_CurrentState = state;
    }

    // In the arena it strikes toward the opponent wherever he is.
    CharacterBase? FindVictim()
    {
        if (GetClosestInRadius(InGameManager.IsPVP() ? float.MaxValue : m_AtkRange) is { } near) return near;
        return m_TargetMove.Foe is { } target && target.CanHitted() && GapTo(target) <= ArmsLength ? target : null;
    }

    void Attack(CharacterBase victim)
    {
        m_TargetMove = new Quarry(victim);
        Head(DirectionTo(victim));
        m_AttackPos.Rotation = m_MoveDirection.Angle();
        m_AttackPos.LocalScale = new Vector2(1, m_MoveDirection.X < 0 ? -1 : 1);
        m_CurrentState = PetState.Attack;
        m_Figure.Play(NextStrike()).AtSpeed(m_AtkSpeed);
    }

    float GapTo(CharacterBase foe)
    {
        var chest = m_AttackPos.Position;
        return Vector2.Distance(chest, foe is EnemyController enemy ? enemy.m_Collider.ClosestPoint(chest) : Foes.MiddleOf(foe));
    }

    void CloseBox()
    {
        if (m_OpenBox != null) m_OpenBox.Object.Hide();
        m_OpenBox = null;
    }
}
