using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.MiniEvents;

/// <summary>What a skill sends out. It flies through everything until it has left the board, or bursts at the first enemy.</summary>
public sealed class BouncewickSkillProjectile : Component, BouncewickProjectile
{
    const float Away = 10;
    const int MostVictims = 10;

    /// <summary>The row of the game's values that replaces its damage.</summary>
    public string damageKey = "";
    public float skillDamage = 200;

    /// <summary>How far around it a burst reaches; 0 for one that flies on.</summary>
    public float explodeRadius;

    /// <summary>Whether its art points where it flies.</summary>
    public bool facesWay;

    BouncewickSkill m_Skill = null!;
    BouncewickPlayerController m_Player = null!;

    Body Body => field ??= Object.GetOrAdd<Body>();

    public float GetDamage() => skillDamage;

    public void StartMove(Vector2 velocity, BouncewickSkill skill, BouncewickPlayerController player)
    {
        m_Skill = skill;
        m_Player = player;
        if (DBHelper.GetConfigFloat(damageKey, -1) is > 0 and var damage) skillDamage = damage;
        Body.Velocity = velocity;
        if (facesWay) Object.Rotation = velocity.Angle();
    }

    public void DeSpawn()
    {
        TrashMan.despawn(Object);
        m_Skill.Forget(this);
    }

    protected override void OnPhysicsStep()
    {
        float height = Position.Y - m_Player.Position.Y;
        if (Body.GravityScale == 0 ? height >= Away : height <= -Away) DeSpawn();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Tag != BouncewickBulletController.EnemyTag) return;
        if (explodeRadius <= 0)
        {
            other.Get<BouncewickEnemyController>()?.Hit(this);
            return;
        }
        foreach (var near in Physics.OverlapCircle(Position, explodeRadius, Layer.Enemy, MostVictims))
            near.Get<BouncewickEnemyController>()?.Hit(this);
        SoundConfig.getInstance().PlaySoundMagicBallImpact();
        m_Player.Game.ShowBurst(Position);
        DeSpawn();
    }
}
