using System.Numerics;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.UI;
using static Gildrun.Meta.MiniEvents.BouncewickGameConstants;

namespace Gildrun.Meta.MiniEvents;

/// <summary>
/// The world of the ball game: its board, its rounds and its phases. It lies far from all other worlds and is seen through a
/// <see cref="TextureCamera"/>. A play ends with its reward, whichever way it ends, and nothing of it is stored.
/// </summary>
public sealed partial class BouncewickGameController : Component
{
    const int Balls = 15;

    /// <summary>Balls that find no way home by themselves are called.</summary>
    const float LongestVolley = 20;

    static readonly Vector2 s_Place = new(1000, 0);

    public float shakeCamIntensity = 0.25f, shakeCamSpeed = 2;
    public int shakeCamCount = 8;
    public Template? bouncewickEnemyPref;

    readonly Action m_ReportDone;
    Routine? m_Phase;
    int m_Awaited;
    bool m_HasToldToShoot;
    int playerCurrentCombo;
    Vector2? collectBulletPosition;

    public BouncewickGameController() => m_ReportDone = () => m_Awaited--;

    [Child] public TextureCamera gameCamera = null!;
    [Child] public CameraControl cameraControl = null!;
    [Child] public BouncewickPlayerController playerController = null!;
    [Child] public SceneObject enemyGroup = null!;
    [Child] public SceneObject bulletGroup = null!;

    /// <summary>The page's part of the game. Set before the world is first shown.</summary>
    public UIBouncewick UIBouncewick { get; set; } = null!;

    /// <summary>From the press of Play to the reward.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The round, from 1; one past the last while a beaten boss is paid for.</summary>
    public int Level { get; internal set; } = 1;

    public BouncewickGameState CurrentState { get; private set; }

    public int PlayerBulletCount { get; private set; } = Balls;
    public int PlayerStartShootingBulletCount { get; private set; }
    public int BulletCollected { get; private set; }
    public int totalMobKills { get; private set; }

    /// <summary>How long the volleys of this play have taken, for those who watch over it.</summary>
    public float LongestVolleySeconds { get; private set; }

    // Asked in every frame of a wait.
    bool HasDying => bouncewickBoss is { IsDying: true } || bouncewickMiniBoss is { IsDying: true }
        || Array.Exists(gameBoard, static enemy => enemy is { IsDying: true });

    bool IsBossBeaten => Level >= BOSS_ROUND && bouncewickBoss is null;

    /// <summary>Makes the world for a page.</summary>
    public static BouncewickGameController Make(UIBouncewick page)
    {
        var world = Template.Load("BouncewickWorld")?.InstantiateHidden()
            ?? throw new InvalidOperationException("The ball game has no world");
        world.Position = s_Place;
        var game = world.Get<BouncewickGameController>()!;
        game.UIBouncewick = page;
        return game;
    }

    /// <summary>The one way from phase to phase. What comes late, from a play that has ended, is ignored.</summary>
    public void UpdatePhase(BouncewickGameState state)
    {
        if (state == CurrentState
            || (CurrentState == BouncewickGameState.Ready && state != BouncewickGameState.StartGame)
            || (CurrentState == BouncewickGameState.EndGame && state != BouncewickGameState.Ready))
            return;

        CurrentState = state;
        m_Phase?.Stop();
        m_Phase = state switch
        {
            BouncewickGameState.StartGame => Run(IEStartGame()),
            BouncewickGameState.SpawnPhase => Run(IESpawnEnemy()),
            BouncewickGameState.BattlePhase => Run(IBattle()),
            BouncewickGameState.EnemyAttackPhase => Run(IEEnemyAttack()),
            BouncewickGameState.EnemyMovePhase => Run(IEEnemyMove()),
            _ => null,
        };
        if (state == BouncewickGameState.Ready) GetReady();
        if (state == BouncewickGameState.AimPhase) BeginAim();
        if (state == BouncewickGameState.EndGame) EndGame();
    }

    /// <summary>Ends the play at once and pays for the round that was reached. Without a play there is nothing to end.</summary>
    /// <param name="onDone">Called when the player has seen his reward.</param>
    /// <param name="isWatched">Whether he sees it, as he does unless the page closes under him.</param>
    public void EndGame(Action? onDone = null, bool isWatched = true)
    {
        if (!IsPlaying) return;

        IsPlaying = false;
        NormalizeBoard();
        if (IsBossBeaten) Level = BOSS_ROUND + 1;
        PayOut(isWatched, onDone).Forget("The ball game's reward");
        CurrentState = BouncewickGameState.EndGame;
        UpdatePhase(BouncewickGameState.Ready);
    }

    /// <summary>A ball of the volley is back.</summary>
    public void AddBulletCollected() => BulletCollected++;

    public void SetBulletStartShootingBullet(int count) => PlayerStartShootingBulletCount = count;

    public void AddMobKills(int count) => totalMobKills += count;

    public void IncreasePlayerCombo(int count) => UIBouncewick.SetCombo(playerCurrentCombo += count);

    /// <summary>Where the balls of this volley gather; null until the first is back.</summary>
    public Vector2? GetCollectBulletPosition() => collectBulletPosition;

    /// <summary>The first ball that comes home says where the others, and the hero, go.</summary>
    public void SetCollectBulletPosition(Vector2 position)
    {
        collectBulletPosition = position;
        playerController.ShowCollecting();
    }

    /// <summary>A skill begins, or one of its projectiles is gone.</summary>
    public void SetUseSkill(bool isUsing)
    {
        if (CurrentState != BouncewickGameState.AimPhase || (!isUsing && playerController.HasFlyingSkill)) return;

        playerController.isUsingSkill = true;
        UIBouncewick.SetSkillReady(false);
        if (isUsing) return;
        m_Phase?.Stop();
        m_Phase = Run(IEndSkill());
    }

    /// <summary>Shakes the view, whatever the player's setting says of battles.</summary>
    public void ShakeCam()
    {
        if (!cameraControl.IsShaking) cameraControl.Shake(shakeCamIntensity, shakeCamSpeed, shakeCamCount, force: true);
    }

    protected override void OnCreate()
    {
        GamePrefabManager.CreateRecyleBin(bouncewickEnemyPref, EnemyBin);
        PoolEffects();
        LoadEnemies();
    }

    // A page that opens again finds the board as a new one does; only an unfinished play would have left anything on it.
    protected override void OnEnable()
    {
        CurrentState = BouncewickGameState.None;
        UpdatePhase(BouncewickGameState.Ready);
    }

    protected override void OnDisable() => EndGame(isWatched: false);

    void GetReady()
    {
        ClearBoard();
        playerController.TakeBackAll();
        ZoomTo(ReadyZoom);
        Level = 1;
        totalMobKills = playerCurrentCombo = 0;
        playerController.SetReadyUI();
        UIBouncewick.UpdateUI();
        UIBouncewick.SetReadyUI();
    }

    IEnumerator<Wait> IEStartGame()
    {
        const float IntroSeconds = 1.5f;
        SimpleLog.Log("Mini Event Bouncewick: Start Game");
        IsPlaying = true;
        LongestVolleySeconds = 0;
        m_HasToldToShoot = false;
        UIBouncewick.FadeOutBanner();
        ZoomTo(BattleZoom);
        yield return Wait.Seconds(IntroSeconds);

        playerController.ResetPlayer();
        playerController.SetBattleUI();
        UIBouncewick.SetRound(Level);
        UIBouncewick.ResetCombo();
        UIBouncewick.SetBattleUI();
        UpdatePhase(BouncewickGameState.SpawnPhase);
    }

    void BeginAim()
    {
        SimpleLog.Log("Mini Event Bouncewick: Player Aiming");
        BulletCollected = 0;
        collectBulletPosition = null;
        playerController.ReloadPlayerBullet();
        UIBouncewick.SetSkillReady(true);
    }

    /// <summary>A volley, from the shot to the moment when all balls are home and all who fell are gone.</summary>
    IEnumerator<Wait> IBattle()
    {
        const float Rest = 0.5f;
        SimpleLog.Log("Mini Event Bouncewick: Battling");
        UIBouncewick.SetSkillReady(false);
        float began = Clock.Time;
        while (BulletCollected < PlayerStartShootingBulletCount)
        {
            if (Clock.Time - began > LongestVolley) playerController.CallBallsHome();
            yield return Wait.NextFrame;
        }
        LongestVolleySeconds = MathF.Max(LongestVolleySeconds, Clock.Time - began);
        yield return Wait.Seconds(Rest);
        yield return Wait.Until(() => !HasDying);

        NormalizeBoard();
        UpdatePhase(IsBossBeaten ? BouncewickGameState.EndGame : BouncewickGameState.EnemyAttackPhase);
    }

    /// <summary>Once the last projectile of a skill is gone, and all who fell to it.</summary>
    IEnumerator<Wait> IEndSkill()
    {
        const float Rest = 0.2f, ToastSeconds = 2.5f;
        yield return Wait.Seconds(Rest);
        yield return Wait.Until(() => !HasDying);

        NormalizeBoard();
        playerController.isUsingSkill = false;
        UIBouncewick.SetSkillReady(true);
        if (IsBossBeaten) UpdatePhase(BouncewickGameState.EndGame);
        else if (playerController.CurrentPlayerBullet == 0) UpdatePhase(BouncewickGameState.EnemyAttackPhase);
        else if (!Enemies.Any()) UpdatePhase(BouncewickGameState.SpawnPhase);
        else if (!m_HasToldToShoot)
        {
            // It covers a part of the board, so one time a play is enough.
            m_HasToldToShoot = true;
            Toast.Show(Texts.Of("MiniEvent/your_turn_to_shoot"), ToastSeconds);
        }
    }

    IEnumerator<Wait> IEEnemyAttack()
    {
        const float Apart = 0.02f, Rest = 0.5f;
        SimpleLog.Log("Mini Event Bouncewick: EnemyAttacking");
        UIBouncewick.ResetCombo();
        playerController.HideCollecting();
        NormalizeBoard();
        m_Awaited = 0;
        for (int cell = BOARD_SIZE - 1; cell >= 0; cell--)
        {
            if (gameBoard[cell] is not { } enemy) continue;
            yield return Wait.Seconds(Apart);
            Send(enemy);
        }
        yield return Wait.Until(() => m_Awaited == 0);
        yield return Wait.Seconds(Rest);

        NormalizeBoard();
        if (bouncewickMiniBoss is not null) Send(bouncewickMiniBoss);
        yield return Wait.Until(() => m_Awaited == 0);
        if (bouncewickBoss is not null)
        {
            Send(bouncewickBoss);
            yield return Wait.Until(() => m_Awaited == 0);
            yield return Wait.Seconds(Rest);
        }
        NormalizeBoard();
        if (!playerController.isDead) UpdatePhase(BouncewickGameState.EnemyMovePhase);

        void Send(BouncewickEnemyController enemy)
        {
            m_Awaited++;
            enemy.Attack(m_ReportDone);
        }
    }

    IEnumerator<Wait> IEEnemyMove()
    {
        const float Rest = 0.2f;
        SimpleLog.Log("Mini Event Bounce Wick: Enemy Move Forward");
        NormalizeBoard();
        bouncewickBoss?.MoveForward(null);
        bouncewickMiniBoss?.MoveForward(null);

        m_Awaited = 0;
        var blocked = GetBossOccupiedIndexes().Append(CellOfMiniBoss).ToArray();
        for (int cell = BOARD_SIZE - MAX_COLLUMN - 1; cell >= 0; cell--)
        {
            int below = cell + MAX_COLLUMN;
            if (gameBoard[cell] is not { } enemy || gameBoard[below] is not null || blocked.Contains(below)) continue;
            m_Awaited++;
            enemy.MoveForward(m_ReportDone);

            // At once, so that the one behind can follow.
            NormalizeBoard();
        }
        yield return Wait.Until(() => m_Awaited == 0);
        yield return Wait.Seconds(Rest);

        NormalizeBoard();
        if (Level < BOSS_ROUND) Level++;
        playerCurrentCombo = 0;
        UIBouncewick.SetRound(Level);
        UpdatePhase(BouncewickGameState.SpawnPhase);
    }
}
