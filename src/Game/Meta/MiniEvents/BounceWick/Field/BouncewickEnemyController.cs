using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Hud;
using Gildrun.Core;
using Gildrun.Data;
using static Gildrun.Meta.MiniEvents.BouncewickGameConstants;

namespace Gildrun.Meta.MiniEvents;

/// <summary>
/// An enemy on the ball game's board. Whatever it is asked to do, it reports the end of it exactly once, also when it dies over it.
/// </summary>
public sealed partial class BouncewickEnemyController : Component
{
    const string RUN_ANIMATION_NAME = "run", IDLE_ANIMATION_NAME = "idle", HIT_ANIMATION_NAME = "hitted", ATTACK_ANIMATION_NAME = "attack";
    const float GunnerHaste = 4;

    /// <summary>The falling take hits for this long.</summary>
    const float DeathDelay = 0.2f;

    public float appearDuration = 0.5f, moveSpeed = 10, attackMoveSpeed = 20;

    /// <summary>The middle of the figure's feet, and how large it is.</summary>
    public float feetY = -0.42f, baseScale = 1;

    readonly Action m_Die, m_Land, m_RestAndReport;
    readonly Action<string> m_Strike;

    [Child] Figure skeletonAnimation = null!;
    [Child] SceneObject animHolder = null!;
    [Child] SceneObject bossIcon = null!;
    [Child] SceneObject textDamHolder = null!;
    [Child] BouncewickBloodBar bloodBar = null!;

    BouncewickGameController bouncewickGameController = null!;
    DBBouncewickEnemy dbBouncewickEnemy = null!;
    Template? enemyBullet;
    Action? m_OnDone;

    public BouncewickEnemyController()
    {
        m_Die = Die;
        m_Land = Land;
        m_RestAndReport = RestAndReport;
        m_Strike = _ => Strike();
    }

    public BouncewickEnemyAttackType AttackType { get; private set; }
    public EnemyRank EnemyRank { get; private set; }
    public float Heath { get; private set; }
    public float ATK { get; private set; }

    /// <summary>Where it belongs on the board, from the first moment of a move on.</summary>
    public Vector2 realPosition { get; private set; }

    /// <summary>Beaten, but still to be seen.</summary>
    public bool IsDying { get; private set; }

    public bool IsOnBoard => realPosition != ENEMY_DEATH_ZONE;

    bool IsInLastRow => bouncewickGameController.GetCoordinatesByPosition(realPosition).Row == MAX_ROW - 1;

    /// <summary>Becomes the enemy of a row, with full health.</summary>
    public void SetEnemy(DBBouncewickEnemy row, BouncewickGameController game)
    {
        const float BossScale = 2;
        bouncewickGameController = game;
        dbBouncewickEnemy = row;
        enemyBullet = null;
        Heath = row.hp;
        ATK = row.atk;
        IsDying = false;
        AttackType = Enums.Named<BouncewickEnemyAttackType>(row.atk_type);
        EnemyRank = Enums.Named<EnemyRank>(row.enemy_rank);

        // A boss stands in the lower two of its four cells.
        bool isBoss = EnemyRank == EnemyRank.Boss;
        Object.LocalScale = new Vector2(isBoss ? BossScale : 1);
        Object.GetOrAdd<BoxCollider>().Offset = new Vector2(0, isBoss ? 0.5f / BossScale : 0);
        animHolder.LocalScale = new Vector2(baseScale * row.data.animScale);
        animHolder.LocalPosition = new Vector2(0, feetY / (isBoss ? BossScale : 1) + row.data.positionOffset);
        bossIcon.SetActive(EnemyRank != EnemyRank.Mob);

        bloodBar.Show();
        bloodBar.SetColor(PlayTeam.Team_B);
        bloodBar.SetValue(1, subFX: false);
        UpdateUI();
        skeletonAnimation.Data = BouncewickUtils.LoadBouncewickEnemySkeletonData(row.name_code);
        skeletonAnimation.Rest();
        Rest(GunnerHaste);
    }

    public void UpdateUI()
    {
        bloodBar.SetValue(Heath / dbBouncewickEnemy.hp);
        bloodBar.SetHpValue(Heath);
    }

    /// <summary>Drops in from above.</summary>
    public void Appear(Vector2 position, Action? onDone)
    {
        const float Height = 10;
        Begin(onDone);
        realPosition = position;
        Object.LocalPosition = position with { Y = Height };
        Object.MoveLocalTo(position, appearDuration).Eased(Ease.Linear).Then(m_Land);
    }

    /// <summary>Takes what a ball or a skill deals.</summary>
    public void Hit(BouncewickProjectile projectile)
    {
        if (!IsOnBoard) return;

        skeletonAnimation.Play(HIT_ANIMATION_NAME);
        skeletonAnimation.Queue(RestClip, loop: true);
        SoundConfig.getInstance().PlaySoundCrossbow();
        float damage = projectile.GetDamage();
        Heath = MathF.Max(0, Heath - damage);
        UpdateUI();
        TextDMGEffect.Spawn(textDamHolder.Position, -damage);
        if (Heath > 0 || IsDying) return;

        IsDying = true;
        After(nameof(Die), DeathDelay, m_Die);
    }

    public void Die()
    {
        bouncewickGameController.ShowFall(animHolder.Position, EnemyRank);
        Despawn();
        bouncewickGameController.AddMobKills(1);
    }

    /// <summary>Leaves the board, which is no kill.</summary>
    public void Despawn()
    {
        if (!IsOnBoard) return;

        realPosition = ENEMY_DEATH_ZONE;
        IsDying = false;
        Report();
        TrashMan.despawn(Object);
    }

    /// <summary>One row down. From the last row a mob leaves, and a boss comes down again somewhere else.</summary>
    public void MoveForward(Action? onDone)
    {
        Begin(onDone);
        if (!IsInLastRow)
        {
            realPosition -= Vector2.UnitY;
            MoveTo(realPosition, moveSpeed).Then(m_RestAndReport);
        }
        else if (EnemyRank == EnemyRank.Mob) Despawn();
        else MoveRandom(onDone);
    }

    void MoveRandom(Action? onDone)
    {
        var places = EnemyRank == EnemyRank.Boss
            ? bouncewickGameController.FreePlacesOfBoss()
            : bouncewickGameController.FreePlacesOfMiniBoss();
        m_OnDone = null;
        Appear(places.Count > 0 ? Dice.Pick(places) : realPosition, onDone);
    }

    /// <summary>Goes there in the same time whatever the distance; only its picture moves.</summary>
    Tween MoveTo(Vector2 position, float speed)
    {
        skeletonAnimation.Play(RUN_ANIMATION_NAME, loop: true);
        return Object.MoveLocalTo(position, 1 / speed).Eased(Ease.Linear);
    }

    void Begin(Action? onDone)
    {
        Report();
        m_OnDone = onDone;
    }

    void Report()
    {
        var told = m_OnDone;
        m_OnDone = null;
        told?.Invoke();
    }

    void RestAndReport()
    {
        // In front of the player it can hardly wait.
        Rest(IsInLastRow || AttackType == BouncewickEnemyAttackType.Gunner ? GunnerHaste : 1);
        Report();
    }

    void Land()
    {
        const float Squash = 0.18f, SquashSeconds = 0.25f;
        animHolder.PunchScale(Squash, SquashSeconds);
        Report();
    }

    string RestClip => AttackType == BouncewickEnemyAttackType.Gunner ? RUN_ANIMATION_NAME : IDLE_ANIMATION_NAME;

    void Rest(float speed) =>
        skeletonAnimation.Play(RestClip, loop: true).AtSpeed(AttackType == BouncewickEnemyAttackType.Gunner || IsInLastRow ? speed : 1);
}
