using Gildrun.Meta.ArenaEndless;
using Gildrun.Net;
using Gildrun.Rules;

namespace Gildrun.Meta.Home;

// The two sides of the battle tab: the story's world, and on the back of its card the challenge of the day.
public sealed partial class SceneHome
{
    /// <summary>What the start button starts.</summary>
    public enum BattleSubScreen { MainChapter, DailyChallenge }

    const float TurnSeconds = 0.35f, BackAngle = 180;

    [Child] CardTurn m_Card = null!;
    [Child] DailyChallengeUI m_DailyChallengePanel = null!;
    [Child] Button btnStart = null!;
    [Child] SceneObject m_StartPicture = null!;
    [Child] Label txtStart = null!;
    [Child] Label txtStamina = null!;
    [Child] SceneObject m_StartNotice = null!;
    [Child] SceneObject m_ToMainStoryBtn = null!;

    public BattleSubScreen m_CurBattleSubScreen { get; private set; }

    /// <summary>Whether the player sees the world's card, with the doors on it.</summary>
    public bool ShowsWorld => m_CurHomeSubScreen == HomeSubScreen.Battle && !ShowsChallenge;

    bool ShowsChallenge => m_CurBattleSubScreen == BattleSubScreen.DailyChallenge;

    /// <summary>What the daily challenge's door does; its gate has been asked by then.</summary>
    public void OnClickDailyChallenge() => TurnTo(BattleSubScreen.DailyChallenge);

    public void OnClickToMainStory() => TurnTo(BattleSubScreen.MainChapter);

    void TurnTo(BattleSubScreen side)
    {
        OpenTab(HomeSubScreen.Battle);
        if (side == m_CurBattleSubScreen) return;

        m_CurBattleSubScreen = side;
        Tween.KillAll(m_Card.Object);
        m_Card.TurnTo(ShowsChallenge ? BackAngle : 0, TurnSeconds);
        CheckGameFeaturesStatus();
        if (ShowsChallenge) m_DailyChallengePanel.Show();
    }

    void ShowSide()
    {
        // The way back takes the place of the challenge's door.
        m_ToMainStoryBtn.SetActive(ShowsChallenge);
        if (ShowsChallenge)
        {
            panelBattle.Object.FindBelow("m_ToDailyChallengeBtn")?.Hide();
            m_DailyChallengePanel.UpdateUI();
        }

        int price = ShowsChallenge ? APIHelper.DailyChallengeStamina : APIHelper.MissionStamina;
        bool canPay = OfflineLogic.CheckStaminaStory(price).success > 0;
        bool isUsedUp = ShowsChallenge && !DailyChallengeUtils.CanPlayDailyChallenge();
        m_StartNotice.SetActive(ShowsChallenge && DailyChallengeUtils.IsUnwon());
        btnStart.Look = isUsedUp ? "off" : canPay ? "go" : "claim";
        m_StartPicture.SetActive(canPay && !isUsedUp);
        txtStart.Term = canPay || isUsedUp ? "Common/start" : "Home/start_needs_stamina";
        txtStamina.SetNumber(price);
        txtStamina.Object.SetActive(canPay);
    }
}
