/*
 * Runs the hero through a play: his balls, walk, skills, health and death. Shoot starts a routine
 * that lets the balls go one by one and moves the game to its battle phase; the first ball to come
 * down calls MovePlayer, whose routine waits until the last has left. The flags isShooting,
 * isUsingSkill, m_IsWalking and isDead keep these actions apart, and aiming is possible only while
 * he neither walks nor uses a skill. SetBattleUI draws the health that ResetPlayer has filled, so
 * the reset has to come first for a full bar.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Hud;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The player's own hero below the board: he aims, throws his balls, spends them on skills, and takes the blows.</summary>
public sealed partial class BouncewickPlayerController : Component
{
    const string REST = "idle_no_weapon", WALK = "run_no_weapon";
    const float MaxHealth = 5000;
    const int BallBin = 20;

    public float moveSpeed = 5;
    public Template? bounceWickBulletPref;

    /// <summary>
    /// Kept as fields so that a blow or a death makes no new delegate.
    /// </summary>
    readonly Action m_Stand, m_EndLife;

    BouncewickGameController bouncewickGameController => field ??= Object.GetInParent<BouncewickGameController>()!;
    [Child] Figure skeletonAnimation = null!;
    [Child] BouncewickBloodBar bloodBar = null!;
    [Child] SceneObject textDamHolder = null!;
    [Child] SceneObject collectingBallIcon = null!;
    [Child] WorldText txtBullet = null!;
    [Child] SceneObject m_Count = null!;

    BouncewickSkill[] bouncewickSkills = [];
    float currentHealth;
    /// <summary>
    /// True from the call to walk on, so also while he still waits for his last ball to leave.
    /// </summary>
    bool m_IsWalking;

    public BouncewickPlayerController()
    {
        m_Stand = Stand;
        m_EndLife = EndLife;
    }

    public BouncewickGameController Game => bouncewickGameController;

    public bool isShooting { get; private set; }
    public bool isDead { get; private set; }
    public bool isUsingSkill { get; set; }

    public float CurrentHealth
    {
        get => currentHealth;
        // A blow larger than what is left ends at 0, which is what Hit tests for.
        private set => currentHealth = Math.Clamp(value, 0, MaxHealth);
    }

    public int CurrentPlayerBullet
    {
        get;
        private set
        {
            // A negative count is ignored and the old one stays, in the field as on the label.
            if (value < 0) return;
            field = value;
            txtBullet.SetNumber(value, before: "×");
        }
    }

    /// <summary>What is thrown at him goes here.</summary>
    public Vector2 Middle => textDamHolder.Position;

    public bool HasFlyingSkill => Array.Exists(bouncewickSkills, skill => skill.IsFlying);

    public void ResetPlayer()
    {
        // isDead has to be cleared before Stand, which gives a dead hero no resting animation.
        isUsingSkill = isShooting = isDead = m_IsWalking = false;
        currentHealth = MaxHealth;
        // Back to the middle of the board; only his height is kept.
        Object.LocalPosition = new Vector2(0, Object.LocalPosition.Y);
        Stand();
    }

    public void SetReadyUI()
    {
        SetCanShoot(false);
        Object.Hide();
    }

    public void SetBattleUI()
    {
        var data = DBHelper.GetCurrentHero() is { } hero ? GameUtils.LoadHeroSkeletonDataAsset(hero) : null;
        // Without a current hero or his data, the figure keeps what it already shows.
        if (data is not null) skeletonAnimation.Data = data;
        Object.Show();
        Stand();
        bloodBar.Show();
        bloodBar.SetColor(PlayTeam.Team_A);
        ShowHealth(trails: false);
        ReloadPlayerBullet();
    }

    public void ReloadPlayerBullet()
    {
        // The count comes from the game, not from what was left here, so balls spent on a skill
        // are back after a reload.
        CurrentPlayerBullet = bouncewickGameController.PlayerBulletCount;
        m_Count.Show();
        HideCollecting();
    }

    /// <summary>While balls come back, their sign stands in for their number.</summary>
    public void ShowCollecting()
    {
        m_Count.Hide();
        collectingBallIcon.Show();
    }

    public void HideCollecting() => collectingBallIcon.Hide();

    /// <summary>Goes to where the first ball has come down, once the last one has left.</summary>
    public void MovePlayer(Vector2 place) => Run(IEMovePlayer(Object.Parent!.ToLocal(place).X));

    public void CallBallsHome()
    {
        // Skill projectiles fly in the same group but carry no ball component, so they are passed
        // over.
        foreach (var flying in bouncewickGameController.bulletGroup.Children) flying.Get<BouncewickBulletController>()?.Collect();
    }

    /// <summary>Ends every flight, of balls, skills and shots at him.</summary>
    public void TakeBackAll()
    {
        // The routines stop first, or the shooting one would go on adding balls to the emptied
        // board. Stopped midway it never reaches its last line, so isShooting is cleared by hand.
        StopRoutines();
        isShooting = false;
        // Skills go before the rest because their own Despawn also takes each projectile off their
        // list; despawned only through the group, they would still count as flying.
        foreach (var skill in bouncewickSkills) skill.Despawn();
        // Works on a copy, since despawning can change the group's children during the loop.
        foreach (var flying in bouncewickGameController.bulletGroup.Children.ToArray()) TrashMan.despawn(flying);
    }

    /// <summary>Throws all balls that he has.</summary>
    public void Shoot()
    {
        SetCanShoot(false);
        // The game has to learn the number before the routine starts to count it down.
        bouncewickGameController.SetBulletStartShootingBullet(CurrentPlayerBullet);
        Run(IEShootBalls());
        bouncewickGameController.UpdatePhase(BouncewickGameState.BattlePhase);
    }

    /// <summary>Spends balls on one of three skills, by chance.</summary>
    public void CastSkill()
    {
        const float ToastSeconds = 2.5f;
        // Balls can be spent only while aiming, so never during a volley or while another skill is
        // under way.
        if (isUsingSkill || isShooting || bouncewickGameController.CurrentState != BouncewickGameState.AimPhase) return;

        if (CurrentPlayerBullet < SkillCost)
        {
            Toast.Show(Texts.Of("MiniEvent/bouncewick_bullet_not_enough_to_use_skill"), ToastSeconds);
            return;
        }
        SetCanShoot(false);
        // With 10 balls and a cost of 6, 4 are left for the next shot.
        CurrentPlayerBullet -= SkillCost;
        bouncewickGameController.SetUseSkill(true);
        Dice.Pick(bouncewickSkills).CastSkill();
    }

    /// <summary>One of a skill's projectiles has left the board.</summary>
    public void OnSkillProjectileGone() => bouncewickGameController.SetUseSkill(false);

    /// <summary>
    /// Read from the config on each use; 6 holds where it has no such value.
    /// </summary>
    public static int SkillCost => DBHelper.GetConfigInt("bouncewick_skill_cost", 6);

    /// <summary>Takes a blow or a shot.</summary>
    public void Hit(float damage)
    {
        if (isDead || !bouncewickGameController.IsPlaying) return;

        CurrentHealth -= damage;
        ShowHealth(trails: true);
        SoundConfig.getInstance().PlaySoundEnemyHit();
        TextDMGEffect.Spawn(textDamHolder.Position, -damage, isSkill: true);
        bouncewickGameController.ShakeCam();
        // The blow plays on track 1, over the resting animation, and Stand clears that track when
        // it is done.
        if (CurrentHealth <= 0) Die();
        else skeletonAnimation.Play("hitted", track: 1).OnCompleted(m_Stand);
    }

    protected override void OnCreate()
    {
        GamePrefabManager.CreateRecyleBin(bounceWickBulletPref, BallBin);
        bouncewickSkills = [.. Object.GetAllInChildren<BouncewickSkill>()];
        MakeDots();
    }

    void Stand()
    {
        skeletonAnimation.ClearTrack(1);
        // A blow's animation may end after his death; the test keeps it from replacing the dying
        // one.
        if (!isDead) skeletonAnimation.Play(REST, loop: true);
    }

    void Die()
    {
        isDead = true;
        skeletonAnimation.ClearTrack(1);
        // The game ends only once this animation has run through, so the death is seen.
        skeletonAnimation.Play("die").OnCompleted(m_EndLife);
    }

    void EndLife() => bouncewickGameController.UpdatePhase(BouncewickGameState.EndGame);

    void ShowHealth(bool trails)
    {
        // The bar takes a share and the number the points: 2500 of 5000 fills it by half.
        bloodBar.SetValue(CurrentHealth / MaxHealth, trails);
        bloodBar.SetHpValue(CurrentHealth);
    }

    IEnumerator<Wait> IEShootBalls()
    {
        const float Apart = 0.05f;
        isShooting = true;
        // The direction is fixed once for the whole volley, so all balls follow one line. The 90
        // is added because an angle of 0 means straight up.
        var way = Maths.Direction(angle + 90);
        while (CurrentPlayerBullet > 0)
        {
            // Waits before each ball, the first included: 20 balls take about a second.
            yield return Wait.Seconds(Apart);
            TrashMan.spawn<BouncewickBulletController>(bounceWickBulletPref, shootPoint.Position, parent: bouncewickGameController.bulletGroup)
                ?.Shoot(way, bouncewickGameController);
            // Counts down even if no ball could be spawned, so the loop is sure to end.
            CurrentPlayerBullet--;
        }
        isShooting = false;
    }

    IEnumerator<Wait> IEMovePlayer(float destX)
    {
        const float Widest = 2.45f;
        m_IsWalking = true;
        yield return Wait.Until(() => !isShooting);

        // So that he and his balls stay in view beside a wall.
        destX = Math.Clamp(destX, -Widest, Widest);
        var destination = Object.LocalPosition with { X = destX };
        float distance = MathF.Abs(destX - Object.LocalPosition.X);
        skeletonAnimation.FacesLeft = destX < Object.LocalPosition.X;
        skeletonAnimation.Play(WALK, loop: true);
        // The time follows from the distance, so his pace stays the same: 2.45 at a speed of 5
        // takes 0.49 seconds.
        yield return Wait.For(Object.MoveLocalTo(destination, distance / moveSpeed).Eased(Ease.Linear));

        m_IsWalking = false;
        skeletonAnimation.FacesLeft = false;
        // Puts the number on the side towards the middle: left of him when he stands right of it,
        // otherwise right. Taking the absolute value first keeps repeated walks from flipping it
        // back.
        m_Count.LocalPosition = m_Count.LocalPosition with { X = MathF.Abs(m_Count.LocalPosition.X) * (destX > 0 ? -1 : 1) };
        Stand();
    }
}
