using Gildrun.Battle.Characters;
using Gildrun.Battle.Run;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// A round: banner, choice of perks, countdown, fight, score and curtain.
public sealed partial class SceneArenaMode
{
    const float BannerSeconds = 1, CountdownSeconds = 3;
    const float AfterglowSeconds = 3;
    const float CurtainFallSeconds = 0.5f, BehindCurtainSeconds = 1.5f, CurtainRiseSeconds = 0.1f;

    /// <summary>The steps of a match follow one another, so one of them runs at a time, and the end of the match stops it.</summary>
    Routine? m_Step;

    HeroController[] Fighters => Manager is { m_Hero: { } own, m_OpponentHero: { } other } ? [own, other] : [];

    /// <summary>Both heroes in their corners, and nobody moves until the countdown has run.</summary>
    public void PrepareNewRound()
    {
        IsBetweenFights = true;
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = false;
        SetTimer(0);
        m_ArenaGameUI.ShowClock(false);
        ToCorners();
        m_View.Cut();
        InGameManager.PauseGame();
        GoOn(DoPrepareNewRound());
    }

    public void StartRoundFight()
    {
        IsBetweenFights = false;
        InGameManager.IS_ENDED_PVP_ROUND = false;
        m_ArenaGameUI.LoadListActivatedPerks();
        m_ArenaGameUI.ShowClock(true);
        m_Hero.StartMission(startControl: true);
        Opponent.StartMission(startControl: true);
        SetUpon(m_Hero, Opponent);
        foreach (var pet in Pets)
        {
            pet.Revive();
            pet.Activate();
        }
        SetUpon(Opponent, m_Hero);
    }

    /// <summary>The time is up: whoever has kept the larger share of his health wins, and of two equals the rival.</summary>
    public void TimeOut() => SetEndRound(m_Hero.GetHeroHPRatio() > Opponent.GetHeroHPRatio() ? Opponent : m_Hero);

    /// <summary>Gives the other side a point. Whatever else ends the same round comes too late.</summary>
    public void SetEndRound(HeroController heroLose)
    {
        if (IS_ENDED_GAME || InGameManager.IS_ENDED_PVP_ROUND) return;
        InGameManager.IS_ENDED_PVP_ROUND = true;
        foreach (var fighter in Fighters) Calm(fighter);
        InGameManager.RestoreSpeed();

        bool isWon = heroLose.m_PlayTeam == PlayTeam.Team_B;
        if (isWon) score_team_A++;
        else score_Team_B++;
        m_ArenaGameUI.ShowScores(score_team_A, score_Team_B);
        Celebrate(isWon ? m_Hero : Opponent, isWon);

        if (Mission.IsLastRound || Math.Abs(score_team_A - score_Team_B) > 1)
        {
            EndArenaMatch(score_team_A > score_Team_B);
            return;
        }
        Mission.FinishRound();
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = true;
        GoOn(TransitionToNewRound());
    }

    /// <summary>Both heroes stop, and so does all that they have left on the field.</summary>
    public override void StopHeroSkill()
    {
        foreach (var fighter in Fighters) fighter.m_SkillsController.DeactiveSkill();
        base.StopHeroSkill();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (ClockRuns && m_Timer > m_TotalMapTime) TimeOut();
    }

    protected override void ShowTimer() => m_ArenaGameUI.ShowTime(GetLevelTimeRemaining());

    protected override void OnHeroDie(HeroController hero)
    {
        if (IS_ENDED_GAME || InGameManager.IS_ENDED_PVP_ROUND) return;
        var stats = hero.m_HeroData;
        int allowed = stats.m_FreeRevive + (stats.m_AutoReviveFullATK || stats.m_AutoRevive50 || stats.m_AutoReviveFull ? 1 : 0);
        if (DriverOf(hero).m_RevivedTime >= allowed) SetEndRound(hero);
        else Revive(hero, DriverOf(hero).m_RevivedTime++);
    }

    protected override void OnHeroRespawn() { }

    static AIHeroController DriverOf(HeroController hero) => hero.Get<AIHeroController>()!;

    static void SetUpon(HeroController hero, HeroController target)
    {
        var driver = DriverOf(hero);
        driver.m_Target = target;
        driver.SetDesiredRange();
        driver.Deploy();
    }

    static void Calm(HeroController fighter)
    {
        DriverOf(fighter).StopActivity();
        fighter.StopControl();

        // Nor does a burn from the fight bring the winner down afterwards.
        fighter.RemoveListDamFX();
    }

    /// <param name="before">How often he has been raised in this round.</param>
    void Revive(HeroController hero, int before)
    {
        var stats = hero.m_HeroData;
        bool isEarly = before < 2;
        float share = Tuning.CF_SAVE_ME_HP_RATIO;
        if (stats.m_AutoReviveFull || isEarly && stats.m_AutoReviveFullATK) share = 1;
        else if (isEarly && stats.m_AutoRevive50) share = 0.5f;
        if (isEarly) hero.GrowByRevive();

        hero.m_HeroDataCurrent.m_HP = share * stats.m_HP;
        hero.ShowUIInfo(true);
        hero.DoRespawn(0, force: true, autoRevive: true);
    }

    /// <summary>Gives the opponent what a player could choose, at full strength.</summary>
    void SelectSkillsForEnemy()
    {
        foreach (var perk in GameDataManager.GetListRandomPerk_Arena(Opponent) ?? []) RunData.AddPerk(Opponent, perk.Clone(), maxLevel: true);
    }

    void GoOn(IEnumerator<Wait> step)
    {
        m_Step?.Stop();
        m_Step = Run(step);
    }

    IEnumerator<Wait> DoPrepareNewRound()
    {
        m_ArenaGameUI.ShowRound(RunData.m_CurRound + 1);
        Sounds.PlaySoundRoundStart();
        yield return Wait.RealSeconds(BannerSeconds);
        while (PopupManager.HoldsPause) yield return Wait.NextFrame;
        InGameManager.PauseGame();
        m_ArenaGameUI.HideRound();
        foreach (var fighter in Fighters) Manager.InitHeroWeaponSkillPerk(fighter, getMaxLevel: true, getEvolved: false);
        PopupPerkArena.getInstance().Show(() =>
        {
            SelectSkillsForEnemy();

            // A skill that is new strikes at once; all of them wait for the start.
            StopHeroSkill();
            player_perk.AddRange(RunData.m_ListPerks);
            enemy_perk.AddRange(RunData.m_ListPassivePerks);
            GoOn(ToStartRoundFight(CountdownSeconds));
        });
    }

    IEnumerator<Wait> ToStartRoundFight(float timeWait)
    {
        InGameManager.PauseGame();
        for (float left = timeWait; left > 0; left--)
        {
            m_ArenaGameUI.ShowCountdown((int)left);
            Sounds.PlaySoundCountdown();
            yield return Wait.RealSeconds(1);
            while (PopupManager.HoldsPause) yield return Wait.NextFrame;
        }
        m_ArenaGameUI.HideCountdown();
        Sounds.PlaySoundCountdownEnd();
        InGameManager.ResumeGame();
        StartRoundFight();
    }

    /// <summary>The next two take the field behind a curtain.</summary>
    IEnumerator<Wait> TransitionToNewRound()
    {
        yield return Wait.Seconds(AfterglowSeconds);
        InGameManager.IS_ENDLESS_TRANSITIONING = true;
        m_TransitionScore.Text = $"{score_team_A} : {score_Team_B}";
        m_TransitionCanvas.Opacity = 0;
        m_TransitionCanvas.Show();
        m_TransitionCanvas.FadeTo(1, CurtainFallSeconds);
        yield return Wait.Seconds(CurtainFallSeconds + BehindCurtainSeconds);
        OntoNextRound();
        OnNextRound();
        yield return Wait.Seconds(BehindCurtainSeconds);
        m_TransitionCanvas.FadeTo(0, CurtainRiseSeconds);
        yield return Wait.Seconds(CurtainRiseSeconds);
        EndTransition();
        PrepareNewRound();
    }

    /// <summary>Takes the last round off the field, with all that it has left there.</summary>
    void OntoNextRound()
    {
        StopHeroSkill();
        ClearAllMapItems();
        foreach (var fighter in Fighters) fighter.Hide();
        foreach (var pet in Pets) pet.Deactivate();
        RunData.m_ListPerks.Clear();
        RunData.m_ListPassivePerks.Clear();
        m_ArenaGameUI.LoadListActivatedPerks();
        m_ArenaGameUI.HideRound();
    }

    void OnNextRound() => BringIn(RunData.m_CurRound);

    void EndTransition()
    {
        Tween.KillAll(m_TransitionCanvas.Object);
        m_TransitionCanvas.Hide();
        InGameManager.IS_ENDLESS_PREPARE_TRANSITIONING = InGameManager.IS_ENDLESS_TRANSITIONING = false;
    }

    void Celebrate(HeroController winner, bool isWon)
    {
        winner.DoWin();
        m_ArenaGameUI.ShowRoundResult(isWon);
        if (isWon) Sounds.PlaySoundRoundWon();
        else Sounds.PlaySoundRoundLost();
    }
}
