using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The yard of the thieves: a match from its countdown until its prize has been seen.</summary>
public sealed partial class MoleHolePlayField : Component
{
    public const int MOLE_HOLE_AMOUNT = 9;
    public const float GAME_LENGTH = 15;

    const string Countdown = "countdown", TimeUp = "time_up";
    const int CountedSeconds = 3;
    const float SecondLevelFrom = 5, LastLevelFrom = 10, LastSeconds = 5;

    static readonly Color s_Urgent = Color.FromHex(0xff5a4a);

    [Child] MoleHole[] moleHoles = [];
    [Child] PlayHold m_Yard = null!;
    [Child] Figure animCountDown = null!;
    [Child] SceneObject coolDownHolder = null!;
    [Child] Label txtTimeRemain = null!;
    [Child] SceneObject txtSpecialMoleAppear = null!;
    [Child] WhackAMoleRewardShower whackAMoleRewardShower = null!;

    MoleTable? m_Table;
    double whackAMoleGameTimer, spawnTimer;
    int matchesPerSpecialMole;
    bool m_IsOwed;

    /// <summary>Told when a match is over and its prize has been seen.</summary>
    public event Action<MoleMatch>? onGameOver;

    /// <summary>From the countdown until the prize has been seen. The page stays as it is for as long.</summary>
    public bool isPlaying { get; private set; }

    /// <summary>Whether the hammer is the player's: after the countdown, and until time is up.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Whether a match is over and waits for the player to take its prize.</summary>
    public bool IsShowingPrize => whackAMoleRewardShower.IsLive;

    public IReadOnlyList<MoleHole> Holes => moleHoles;

    /// <summary>Whether the table makes a game; else the page does without.</summary>
    public bool IsReady => m_Table is not null;

    // The first match of a run has none, and after that each so many.
    bool HasSpecialMole => DBHelper.State.mini_event_whackamole_data.total_play_time is > 1 and var matches
        && matchesPerSpecialMole > 0 && (matches - 1) % matchesPerSpecialMole == 0;

    /// <summary>Begins a match, which has been paid.</summary>
    public void OnClickStartGame()
    {
        if (isPlaying || m_Table is not { } table) return;

        ResetGame();
        isPlaying = m_IsOwed = true;
        Focus.Game = m_Yard.Get<Rect>();
        Run(IMatch(table));
    }

    public int GetCurrentLevel() => whackAMoleGameTimer switch { >= LastLevelFrom => 2, >= SecondLevelFrom => 1, _ => 0 };

    protected override IEnumerable<string> Check() => animCountDown.Lacks(Countdown, TimeUp).Concat(animHammer.Lacks(SmashDown));

    protected override void OnCreate()
    {
        m_Table = MoleTable.Read();
        matchesPerSpecialMole = DBHelper.GetConfigInt("matches_per_special_mole", 20);
        GamePrefabManager.CreateRecyleBinPersist(PointText, MostPointTexts);
        m_Yard.IsPlaying = () => isPlaying && !IsShowingPrize;
        foreach (var hole in moleHoles) hole.Died += GetMoleReward;
        animHammer.Happened += OnHammerSmashDown;
    }

    protected override void OnEnable()
    {
        ResetGame();
        Platform.Quitting += EndUnseen;
    }

    // A page that goes with its scene takes the match along.
    protected override void OnDisable()
    {
        Platform.Quitting -= EndUnseen;
        isPlaying = IsOpen = false;
        Focus.Game = null;
    }

    IEnumerator<Wait> IMatch(MoleTable table)
    {
        txtSpecialMoleAppear.SetActive(HasSpecialMole);
        coolDownHolder.Show();
        animCountDown.Play(Countdown, blend: 0);
        for (int second = 0; second < CountedSeconds; second++)
        {
            SoundConfig.getInstance().PlaySoundCountdownSeconds();
            yield return Wait.Seconds(1);
        }
        SoundConfig.getInstance().PlaySoundCountdownStart();
        yield return Wait.Until(() => !animCountDown.IsRunning);
        coolDownHolder.Hide();
        txtSpecialMoleAppear.Hide();

        IsOpen = true;
        for (bool mayHaveSpecial = HasSpecialMole; whackAMoleGameTimer <= GAME_LENGTH;)
        {
            whackAMoleGameTimer += Clock.Delta;
            spawnTimer += Clock.Delta;
            UpdateTime();
            if (spawnTimer >= table.SecondsBetween(GetCurrentLevel())) mayHaveSpecial &= !SpawnMole(table, mayHaveSpecial);
            yield return Wait.NextFrame;
        }
        IsOpen = false;
        yield return Wait.For(WhackAMoleGameOver());
    }

    /// <summary>Has somebody look out of a free hole, or tries again in the next frame. Answers whether it was the rare one.</summary>
    bool SpawnMole(MoleTable table, bool mayBeSpecial)
    {
        int level = GetCurrentLevel();
        var hole = Dice.Pick(moleHoles);
        if (hole.isShowing) return false;

        bool isSpecial = mayBeSpecial && level == table.LastLevel;
        hole.Show(isSpecial ? table[MoleHoleType.Special] : table.GetRandomMoleByLevel(level), level);
        spawnTimer = 0;
        return isSpecial;
    }

    /// <summary>Pays at the very moment that time is up, and then takes its time to say so.</summary>
    IEnumerator<Wait> WhackAMoleGameOver()
    {
        var (score, answer) = Pay();

        foreach (var hole in moleHoles) hole.Hide();
        coolDownHolder.Show();
        animCountDown.Play(TimeUp, blend: 0);
        SoundConfig.getInstance().PlaySoundTimeUp();
        yield return Wait.Until(() => !animCountDown.IsRunning);
        Tween.CompleteAll(PointFlights);
        coolDownHolder.Hide();
        hammer.SetActive(false);
        Focus.Game = null;

        if (answer.success > 0)
        {
            var seen = whackAMoleRewardShower.ShowShowAnimRevealAsync(score, currentMoleKill, answer.GetReward());
            Messages.Post(GameEvent.EVENT_UPDATE_MINI_EVENT);
            yield return Wait.For(seen);
        }
        else ErrorMgr.ShowErrorCode(answer.error_code);
        isPlaying = false;
        onGameOver?.Invoke(new MoleMatch(score, currentMoleKill, smashDownCount));
    }

    (int Score, BaseRewardResponse Answer) Pay()
    {
        m_IsOwed = false;
        int score = MiniEventUtils.IsBoughtX2MiniEventOffer(MiniEventType.WhackAMole) ? Amounts.Add(currentScore, currentScore) : currentScore;
        return (score, OfflineLogic.GetSmashPointReward(score, currentMoleKill, smashDownCount));
    }

    /// <summary>Whoever closes the window in the middle of a match is paid as if its time were up.</summary>
    void EndUnseen()
    {
        if (m_IsOwed) Pay();
    }

    void ResetGame()
    {
        m_IsOwed = false;
        whackAMoleGameTimer = spawnTimer = 0;
        currentScore = animScore = currentMoleKill = smashDownCount = 0;
        foreach (var hole in moleHoles) hole.Clear();
        coolDownHolder.Hide();
        hammer.SetActive(false);
        txtSpecialMoleAppear.Hide();
        itemRewardPref.SetActive(false);
        txtScore.SetNumber(0);
        ShowTime(0);
        txtTimeRemain.Color = Color.White;
    }

    void UpdateTime()
    {
        double left = Math.Max(0, GAME_LENGTH - whackAMoleGameTimer);
        ShowTime(left);
        txtTimeRemain.Color = left <= LastSeconds ? s_Urgent : Color.White;
    }

    void ShowTime(double seconds)
    {
        Span<char> digits = stackalloc char[8];
        seconds.TryFormat(digits, out int length, "0.00", LanguageUtils.Numbers);
        txtTimeRemain.SetText(digits[..length]);
    }
}

/// <summary>How a match against the thieves has ended.</summary>
/// <param name="Score">What was paid for, doubled if the player has bought that.</param>
public sealed record MoleMatch(int Score, int Kills, int Strikes);
