/*
 * Draws the state of a duel, which the code that runs the match pushes in; nothing here counts
 * rounds or time. Follow has to be called for each new pair of fighters, since it moves the health
 * subscriptions over to them, and the bars then move by those events. The round's number, its
 * result and the countdown stay up until HideRound or HideCountdown is called. Names and perks are
 * read from the stored data at the moment of the Load calls, so later changes need another call.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

/// <summary>What lies over a duel in place of the usual HUD: both sides, the score, the clock and the great words in the middle.</summary>
public sealed class ArenaGameUI : Component
{
    const float PopScale = 2, PopSeconds = 0.2f;

    /// <summary>The last seconds are red.</summary>
    const int LastSeconds = 10;

    /// <summary>
    /// s_Lost also colours the last seconds of the clock.
    /// </summary>
    static readonly Color s_Won = Color.Parse("#ffe27a"), s_Lost = Color.Parse("#ff9a9a");

    [Child] DuellistPlate m_Player = null!;
    [Child] DuellistPlate m_Enemy = null!;
    [Child] BloodBar m_PlayerHealth = null!;
    [Child] BloodBar m_EnemyHealth = null!;
    [Child] Label m_PlayerScore = null!;
    [Child] Label m_EnemyScore = null!;
    [Child] Label m_ArenaTimer = null!;
    [Child] SceneObject m_RoundTextPanel = null!;
    [Child] Label m_RoundText = null!;
    [Child] SceneObject m_RoundResult = null!;
    [Child] Label m_TxtRoundResult = null!;
    [Child] SceneObject m_WonRays = null!;
    [Child] SceneObject m_PlayerPerkPanel = null!;
    [Child] SceneObject m_EnemyPerkPanel = null!;
    [Child] ArenaPerkImage[] m_ListPlayerPerks = [];
    [Child] ArenaPerkImage[] m_ListEnemyPerks = [];
    [Child] SceneObject m_TimeWaitPanel = null!;
    [Child] Label m_TxtTimeWait = null!;

    /// <summary>
    /// Kept so that the next Follow can unsubscribe from them; null until the first one.
    /// </summary>
    HeroController? m_FollowedPlayer, m_FollowedEnemy;

    static GameDataManager RunData => GameDataManager.getInstance();

    public void LoadPlayerData() => m_Player.ShowPlayer();

    public void LoadEnemyData() => m_Enemy.ShowRival();

    /// <summary>The bars at the top belong to the fighters of this round.</summary>
    public void Follow(HeroController player, HeroController enemy)
    {
        // The old pair is let go first: otherwise a past fighter would still move the bars, and
        // one followed twice would report twice. Before the first round both are null and nothing
        // happens.
        m_FollowedPlayer?.m_OnUpdateHPBar -= ShowPlayerHealth;
        m_FollowedEnemy?.m_OnUpdateHPBar -= ShowEnemyHealth;
        (m_FollowedPlayer = player).m_OnUpdateHPBar += ShowPlayerHealth;
        (m_FollowedEnemy = enemy).m_OnUpdateHPBar += ShowEnemyHealth;
        // The events tell only of later changes, so the present share is set by hand.
        m_PlayerHealth.SetValue(player.GetHeroHPRatio(), subFX: false);
        m_EnemyHealth.SetValue(enemy.GetHeroHPRatio(), subFX: false);
    }

    public void ShowScores(int player, int enemy)
    {
        m_PlayerScore.SetNumber(player);
        m_EnemyScore.SetNumber(enemy);
    }

    /// <summary>Pops the score that has just risen.</summary>
    public void PopScore(bool isPlayers) => Pop((isPlayers ? m_PlayerScore : m_EnemyScore).Object);

    public void ShowClock(bool isShown)
    {
        m_ArenaTimer.SetActive(isShown);
        // Sets the time at once, so that the clock does not come up with an old number. Without a
        // battle it shows 0, in red.
        if (isShown) ShowTime(InGameManager.Battle?.GetLevelTimeRemaining() ?? 0);
    }

    public void ShowTime(float secondsLeft)
    {
        // The colour goes by the rounded number, and halves round to the even side: 10.6 shows a
        // white 11, while 10.5 already shows a red 10.
        int seconds = (int)MathF.Round(secondsLeft);
        m_ArenaTimer.SetNumber(seconds);
        m_ArenaTimer.Color = seconds <= LastSeconds ? s_Lost : Color.White;
    }

    public void LoadListActivatedPerks()
    {
        // The player's row comes from m_ListPerks and the enemy's from m_ListPassivePerks. A side
        // without perks loses its whole panel, not just its cells.
        m_PlayerPerkPanel.SetActive(RunData.m_ListPerks.Count > 0);
        m_EnemyPerkPanel.SetActive(RunData.m_ListPassivePerks.Count > 0);
        ArenaPerkImage.Fill(m_ListPlayerPerks, RunData.m_ListPerks);
        ArenaPerkImage.Fill(m_ListEnemyPerks, RunData.m_ListPassivePerks);
    }

    public void ShowRound(int number)
    {
        m_RoundText.Text = $"{Texts.Of("Common/round")} {number}";
        m_RoundTextPanel.Show();
        m_RoundTextPanel.Slam();
    }

    public void HideRound()
    {
        m_RoundTextPanel.Hide();
        m_RoundResult.Hide();
    }

    /// <summary>The moment in which a round is decided.</summary>
    public void ShowRoundResult(bool isWon)
    {
        // This moves the label but leaves its number alone; the new score has to come through
        // ShowScores.
        PopScore(isWon);
        m_WonRays.SetActive(isWon);
        m_TxtRoundResult.Term = isWon ? "Arena/round_won" : "Arena/round_lost";
        m_TxtRoundResult.Color = isWon ? s_Won : s_Lost;
        m_RoundResult.Show();
        m_RoundResult.Slam();
    }

    /// <summary>
    /// Shows a single number and pops it afresh; the caller counts down, one call for each second,
    /// and ends with HideCountdown.
    /// </summary>
    public void ShowCountdown(int seconds)
    {
        m_TimeWaitPanel.Show();
        m_TxtTimeWait.SetNumber(seconds);
        Pop(m_TxtTimeWait.Object);
    }

    public void HideCountdown() => m_TimeWaitPanel.Hide();

    public void OnClickPause() => InGameManager.Battle?.OnClickPause();

    /// <summary>
    /// A pop still under way is killed first, or two tweens would pull at the same scale. Real time
    /// lets it play while the game's time stands still.
    /// </summary>
    static void Pop(SceneObject words)
    {
        Tween.KillAll(words);
        words.LocalScale = new Vector2(PopScale);
        words.ScaleTo(1, PopSeconds).InRealTime();
    }

    void ShowPlayerHealth(float share) => m_PlayerHealth.SetValue(share);

    void ShowEnemyHealth(float share) => m_EnemyHealth.SetValue(share);
}
